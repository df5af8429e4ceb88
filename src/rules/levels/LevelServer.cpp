/*
 * Builds the POST requests for the level server and turns its XML answers into a status, a message
 * and a root element that numbers are read from.
 */
#include "rules/levels/LevelServer.h"

#include "platform/data/Settings.h"
#include "platform/data/Value.h"

HttpRequest LevelServer::request(const std::string& operation, HttpRequest::Fields fields) {
  const std::string host = setting("levelServer");
  return {.method = HttpRequest::Method::post,
          .address = host + "/dev/index.php",
          .query = {{"action", "levels"}, {"type", operation}},
          .body = std::move(fields),
          .ownServer = host.empty() ? local : nullptr};
}

LevelServer::Reply::Reply(const HttpAnswer& answer) {
  try {
    root = XmlDocument::parse(answer.text()).root();
  } catch (const XmlError&) {
    // Leaves the defaults in place: an error with its ready message.
    return;
  }
  // A readable answer without a status counts as success.
  isError = root.attribute("status") == "error";
  message = root.attribute("msg").value_or("");
}

int LevelServer::Reply::number(std::string_view attribute) const {
  return Value(root.attribute(attribute).value_or("")).toInt();
}
