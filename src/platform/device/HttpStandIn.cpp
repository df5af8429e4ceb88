/*
 * Answers requests from functions instead of a network. send() only records a request and stores
 * it; a later poll() looks up the reply and runs one of the two callbacks, or keeps the request
 * for another pass.
 */
#include "platform/device/HttpStandIn.h"

#include "platform/device/HttpEnd.h"

struct HttpStandIn::Open : HttpHandle {
  Open(HttpRequest request, const Callback& onSuccess, const Callback& onFailure)
      : request(std::move(request)), end(onSuccess, onFailure) {}
  void cancel() override { end.cancel(); }
  HttpRequest request;
  HttpEnd end;
};

Ref<HttpHandle> HttpStandIn::send(const HttpRequest& request, Callback onSuccess, Callback onFailure) {
  requests.push_back(request);
  open_.push_back(make<Open>(request, std::move(onSuccess), std::move(onFailure)));
  return open_.back();
}

HttpStandIn::Reply HttpStandIn::replyTo(const HttpRequest& request) const {
  if (request.ownServer) return ownReply ? ownReply(request) : request.ownServer(request);
  return reply ? reply(request) : HttpFailure{"No connection", {}};
}

void HttpStandIn::poll() {
  // The list is emptied before the loop, so a callback may send again: its request waits for the
  // next poll().
  for (const auto& open : std::exchange(open_, {})) {
    if (!open->end.isOpen()) continue;
    Reply answer = replyTo(open->request);
    if (std::holds_alternative<Later>(answer)) {
      open_.push_back(open);
      continue;
    }
    // Whole-number division takes 200 to 299 as success: 204 / 100 is 2, while 404 / 100 is 4 and
    // becomes a failure.
    if (const auto* refused = std::get_if<HttpAnswer>(&answer); refused && refused->status / 100 != 2)
      answer = HttpFailure{"Status " + std::to_string(refused->status), refused->status};
    guarded([&] {
      if (const auto* success = std::get_if<HttpAnswer>(&answer))
        open->end.succeed(*success);
      else
        open->end.fail(std::get<HttpFailure>(answer));
    });
  }
}

HttpAnswer HttpStandIn::json(std::string text, int status) { return {status, {text.begin(), text.end()}}; }
