/*
 * Runs HTTP transfers side by side on one curl multi handle, without threads of its own. send adds
 * a request and poll, which must be called regularly, moves all of them on, takes the results and
 * counts the silence of the rest. A request stays in running_ until it is over, and its easy
 * handle leaves the multi handle before it is released.
 */
#include "platform/device/CurlHttp.h"

#include <curl/curl.h>

#include <algorithm>

#include "platform/device/CurlRequest.h"
#include "platform/device/Program.h"

CurlHttp::CurlHttp() : multi_(curl_multi_init()) {}

CurlHttp::~CurlHttp() {
  for (const auto& request : running_) {
    request->cancel();
    curl_multi_remove_handle(multi_, request->easy());
  }
  curl_multi_cleanup(multi_);
}

Ref<HttpHandle> CurlHttp::send(const HttpRequest& request, Callback onSuccess, Callback onFailure) {
  auto sent = make<CurlRequest>(request, std::move(onSuccess), std::move(onFailure));
  // A request with its own server never reaches the network; its answer still arrives in a later
  // turn.
  if (request.ownServer) {
    sent->answered(request.ownServer(request));
    return sent;
  }
  // poll doesn't touch lastPoll_ while nothing runs, so the idle time before would count as
  // silence of this request.
  if (running_.empty()) lastPoll_ = std::chrono::steady_clock::now();
  running_.push_back(sent);
  curl_multi_add_handle(multi_, sent->easy());
  return sent;
}

void CurlHttp::poll() {
  if (running_.empty()) return;
  removeFinished();  // cancelled since
  int left = 0;
  curl_multi_perform(multi_, &left);
  takeResults();

  // A second at most: when the program itself stood still, that is no silence of the server.
  const auto now = std::chrono::steady_clock::now();
  const double seconds = std::min(std::chrono::duration<double>(now - lastPoll_).count(), 1.0);
  lastPoll_ = now;
  for (const auto& request : running_)
    if (!request->isOver()) request->waited(seconds);
  removeFinished();
}

void CurlHttp::takeResults() {
  int waiting = 0;
  while (const CURLMsg* message = curl_multi_info_read(multi_, &waiting)) {
    CURL* const easy = message->easy_handle;
    // Copied first: the message is no longer valid once its handle is removed.
    const CURLcode result = message->data.result;
    const auto request = std::ranges::find(running_, easy, &CurlRequest::easy);
    curl_multi_remove_handle(multi_, easy);
    // Adding the handle again starts the transfer anew, at the address of the redirect.
    if (!(*request)->finished(result)) curl_multi_add_handle(multi_, easy);
  }
}

void CurlHttp::removeFinished() {
  std::erase_if(running_, [this](const Ref<CurlRequest>& request) {
    // takeResults may have removed the handle already; curl accepts a second removal.
    if (request->isOver()) curl_multi_remove_handle(multi_, request->easy());
    return request->isOver();
  });
}
