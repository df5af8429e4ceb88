/*
 * Turns each backend call into an HttpRequest and sends it with callbacks wrapped to read JSON.
 * The public functions fill in path, query or body; call() adds address and key from the running
 * cloud; send() puts the root in front, sets the headers and sorts the outcome into success or
 * error. SilentConfig() goes straight to send() with its own address and key, so it does not need
 * the cloud to exist.
 */
#include "cloud/backend/Parse.h"

#include "cloud/VornCloud.h"
#include "cloud/backend/LocalBackend.h"
#include "platform/data/Address.h"
#include "platform/data/Json.h"
#include "platform/data/Log.h"

namespace {

using Method = HttpRequest::Method;

constexpr double CONNECT_SECONDS = 4.5;  // the shortest wait overlay of a spend hands over after 7

// The log label is the address up to its second slash: "classes/Player/abc" is logged as
// "classes/Player". For "config" the inner find gives npos, npos + 1 wraps to 0, and the outer
// find gives npos again, so the whole word stays.
Ref<HttpHandle> send(const std::string& root, const std::string& key, HttpRequest request, Callback success,
                     Callback error) {
  // No address and no row's id goes into the log.
  const std::string what =
      request.address.substr(0, request.address.find('/', request.address.find('/') + 1));
  const auto failed = [error, what](const HttpFailure& failure) {
    logLine("IO_ERROR: " + what + ": " + failure.text);
    error(&failure);
  };
  const auto answered = [success, error, failed, what](const HttpAnswer& answer) {
    logStep("Complete: " + what);
    // An empty body has no failure to describe, so error gets a null pointer, which ParseDB reads
    // as refused.
    if (answer.bytes.empty()) {
      logLine("Error on complete: " + what);
      error(static_cast<const HttpFailure*>(nullptr));
      return;
    }
    Value value;
    try {
      value = parseJson(answer.text());
    } catch (const JsonError& unreadable) {
      // The status goes along, so that an unreadable page counts as a refusal and not as an
      // unreachable backend.
      failed({unreadable.what(), answer.status});
      return;
    }
    // Called outside the try block, so that a JsonError from the caller's own code is not taken
    // for an unreadable answer.
    success(value);
  };
  // Never in place of a backend that is merely away: its "no such player" would abandon the real one.
  if (root.empty()) request.ownServer = &LocalBackend::answer;
  // The root has to end in a slash, since the paths do not begin with one.
  request.address = (root.empty() ? LocalBackend::ROOT : root) + request.address;
  request.headers = {{"X-Parse-Application-Id", key}};
  if (request.body.index() == 0) request.headers.emplace_back("Content-Type", "application/json");
  request.connectSeconds = CONNECT_SECONDS;
  return http().send(request, answered, failed);
}

Ref<HttpHandle> call(HttpRequest request, Callback success, Callback error) {
  // instance() throws when there is no cloud, so these requests need a running one.
  const InitCloudData& client = VornCloud::instance()->startData();
  return send(client.parseURL, client.parseSecretKey, std::move(request), std::move(success),
              std::move(error));
}

void write(Method method, const std::string& path, const Value& params, Callback success, Callback error) {
  HttpRequest request{.method = method, .address = path};
  // A missing Value sends no body at all; Delete and getServerTime use this.
  if (!params.isMissing()) request.body = HttpRequest::Text{writeJson(params)};
  call(std::move(request), std::move(success), std::move(error));
}

}  // namespace

// The id is percent-encoded, while the class name goes in as it is.
std::string Parse::path(const std::string& className, const std::string& objectId) {
  return "classes/" + className + (objectId.empty() ? "" : "/" + percentEncode(objectId));
}

Ref<HttpHandle> Parse::SilentConfig(const std::string& url, const std::string& key, Callback success,
                                    Callback error) {
  return send(url, key, {.address = "config"}, std::move(success), std::move(error));
}

Ref<HttpHandle> Parse::Config(Callback success, Callback error) {
  return call({.address = "config"}, std::move(success), std::move(error));
}

void Parse::Get(const std::string& className, const Value& params, const Value& where, Callback success,
                Callback error) {
  HttpRequest request{.address = path(className)};
  for (const auto& [key, value] : params.fields())
    request.query.emplace_back(key, value.toText().value_or(""));
  if (!where.isMissing()) request.query.emplace_back("where", writeJson(where));
  call(std::move(request), std::move(success), std::move(error));
}

void Parse::Post(const std::string& className, const Value& params, Callback success, Callback error) {
  write(Method::post, path(className), params, std::move(success), std::move(error));
}

void Parse::Put(const std::string& className, const std::string& objectId, const Value& params,
                Callback success, Callback error) {
  write(Method::put, path(className, objectId), params, std::move(success), std::move(error));
}

void Parse::Delete(const std::string& className, const std::string& objectId, Callback success,
                   Callback error) {
  write(Method::remove, path(className, objectId), {}, std::move(success), std::move(error));
}

// Here success only says that the batch was answered; the outcomes of its single requests are in
// the value and are not looked at.
void Parse::Batch(const Value& requests, Callback success, Callback error) {
  write(Method::post, "batch", Value::object({{"requests", requests}}), std::move(success), std::move(error));
}

void Parse::sendVictFailStats(const Value& params, Callback success, Callback error) {
  // The backend inside the program has no functions and answers this with 404.
  write(Method::post, "functions/combineData", params, std::move(success), std::move(error));
}

void Parse::getServerTime(Callback success, Callback error) {
  write(Method::post, "functions/getServerTime", {}, std::move(success), std::move(error));
}

void Parse::sendErrorCombined(const Value& params, Callback success, Callback error) {
  write(Method::post, "functions/ErrorDataCombine", params, std::move(success), std::move(error));
}
