/*
 * Sends requests to the backend and sorts each answer into success or error. The public functions
 * choose address, key and body, and call() adds the headers and reads the JSON.
 */
#include "cloud/Parse.h"

#include "cloud/VornCloud.h"
#include "platform/data/Json.h"

namespace {

Ref<HttpHandle> call(HttpRequest request, const std::string& key, Callback success, Callback error) {
  request.headers = {{"X-Parse-Application-Id", key}, {"Content-Type", "application/json"}};
  // The pointer is good only during the callback; a listener that needs the failure later must
  // copy it.
  const auto failed = [error](const HttpFailure& failure) { error(&failure); };
  const auto answered = [success, error, failed](const HttpAnswer& answer) {
    if (answer.bytes.empty()) {
      error(static_cast<const HttpFailure*>(nullptr));
      return;
    }
    Value value;
    try {
      value = parseJson(answer.text());
    } catch (const JsonError& unreadable) {
      failed({unreadable.what(), answer.status});
      return;
    }
    // Outside the try, so that a JsonError thrown by the listener is not taken for an unreadable
    // answer.
    success(value);
  };
  return http().send(request, answered, failed);
}

}  // namespace

Ref<HttpHandle> Parse::SilentConfig(const std::string& url, const std::string& key, Callback success,
                                    Callback error) {
  // The word is appended as it is, so the url must end in a slash.
  return call({.address = url + "config"}, key, std::move(success), std::move(error));
}

Ref<HttpHandle> Parse::Config(Callback success, Callback error) {
  // Throws when no client exists; SilentConfig is the way without one.
  const InitCloudData& client = VornCloud::instance()->startData();
  return SilentConfig(client.parseURL, client.parseSecretKey, std::move(success), std::move(error));
}

Ref<HttpHandle> Parse::Post(const std::string& className, const Value& params, Callback success,
                            Callback error) {
  const InitCloudData& client = VornCloud::instance()->startData();
  // The class name ends the path: "Victories" gives "classes/Victories" after parseURL.
  return call({.method = HttpRequest::Method::post,
               .address = client.parseURL + "classes/" + className,
               .body = HttpRequest::Text{writeJson(params)}},
              client.parseSecretKey, std::move(success), std::move(error));
}
