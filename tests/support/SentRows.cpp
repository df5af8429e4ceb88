/*
 * Picks from the driver's recorded requests each post whose address ends with the class name, and
 * parses its text body, whatever answer it got.
 */
#include "support/SentRows.h"

#include "platform/data/Json.h"
#include "platform/device/Driver.h"

std::vector<Value> sentRows(Driver& driver, const std::string& className) {
  std::vector<Value> rows;
  for (const HttpRequest& request : driver.http().requests)
    if (request.method == HttpRequest::Method::post && request.address.ends_with("classes/" + className))
      rows.push_back(parseJson(std::get<HttpRequest::Text>(request.body).content));
  return rows;
}
