/*
 * Carries one HTTP request from its options to its answer or failure. build sets up the easy
 * handle, receive gathers the bytes, and finished decides between failure, redirect and answer
 * when the transfer stops. Redirects are followed here and not by curl, so that headers and
 * protocols can be limited at each hop. Each ending sets isOver_ at once, while the callbacks run
 * in a later turn that keeps the request alive.
 */
#include "platform/device/CurlRequest.h"

#include "platform/data/Address.h"
#include "platform/data/Characters.h"
#include "platform/device/Program.h"

namespace {

constexpr std::size_t LARGEST = 16 << 20;  // bytes of an answer
constexpr int REDIRECTS = 5;

// T must be the exact type that curl writes for this info, such as long for the response code: the
// variadic call can't convert it.
template <class T>
T ask(CURL* easy, CURLINFO info) {
  T value{};
  curl_easy_getinfo(easy, info, &value);
  return value;
}

// "https://host:port"
std::string origin(const std::string& address) {
  const std::size_t host = address.find("://");
  return host == std::string::npos
             ? ""
             : characters::lower(address.substr(0, address.find_first_of("/?#", host + 3)));
}

}  // namespace

CurlRequest::CurlRequest(HttpRequest request, const Callback& onSuccess, const Callback& onFailure)
    : request_(std::move(request)), end_(onSuccess, onFailure), easy_(curl_easy_init()) {}

CurlRequest::~CurlRequest() {
  curl_easy_cleanup(easy_);
  // curl uses the list without copying it, so it is freed after the handle.
  curl_slist_free_all(headers_);
}

void CurlRequest::build() {
  address_ = request_.address;
  if (!request_.query.empty())
    address_ += (address_.find('?') == std::string::npos ? "?" : "&") + encoded(request_.query);
  curl_easy_setopt(easy_, CURLOPT_URL, address_.c_str());
  curl_easy_setopt(easy_, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(easy_, CURLOPT_ACCEPT_ENCODING, "");  // all that the library can unpack
  curl_easy_setopt(easy_, CURLOPT_WRITEFUNCTION, &CurlRequest::receive);
  curl_easy_setopt(easy_, CURLOPT_WRITEDATA, this);
  curl_easy_setopt(easy_, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(easy_, CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request_.connectSeconds * 1000));
  // Else dropping a request would wait for the look-up of its host.
  curl_easy_setopt(easy_, CURLOPT_QUICK_EXIT, 1L);
  // Must come before setHeaders, as it adds the Content-Type to the headers of the request.
  setBody();
  setHeaders(request_.headers);
}

std::string CurlRequest::encoded(const HttpRequest::Fields& fields) const {
  std::string joined;
  for (const auto& [key, value] : fields)
    joined += (joined.empty() ? "" : "&") + percentEncode(key) + "=" + percentEncode(value);
  return joined;
}

void CurlRequest::setBody() {
  using Method = HttpRequest::Method;
  if (request_.method == Method::get) return;
  if (const auto* text = std::get_if<HttpRequest::Text>(&request_.body)) {
    body_ = text->content;
    request_.headers.emplace_back("Content-Type", text->type);
  } else if (const auto* form = std::get_if<HttpRequest::Fields>(&request_.body)) {
    body_ = encoded(*form);
    request_.headers.emplace_back("Content-Type", "application/x-www-form-urlencoded");
  } else {
    request_.headers.emplace_back("Content-Type", "");  // the library would name one
  }
  // With the size given, curl doesn't look for a closing zero, so a body may contain zero bytes.
  curl_easy_setopt(easy_, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body_.size()));
  // curl keeps only this pointer: body_ must not change while the transfer runs.
  curl_easy_setopt(easy_, CURLOPT_POSTFIELDS, body_.c_str());
  // POSTFIELDS has made this a POST; CUSTOMREQUEST replaces just the word and keeps the body.
  if (request_.method == Method::put) curl_easy_setopt(easy_, CURLOPT_CUSTOMREQUEST, "PUT");
  if (request_.method == Method::remove) curl_easy_setopt(easy_, CURLOPT_CUSTOMREQUEST, "DELETE");
}

void CurlRequest::setHeaders(const HttpRequest::Fields& headers) {
  curl_slist* list = curl_slist_append(nullptr, "Expect:");  // never ask before sending a long body
  for (const auto& [name, value] : headers) {
    // To the library "Name:" takes a header out and "Name;" sends an empty one.
    list = curl_slist_append(list, (name + (value.empty() ? ":" : ": ") + value).c_str());
  }
  curl_easy_setopt(easy_, CURLOPT_HTTPHEADER, list);
  // The old list is freed only now that the handle uses the new one.
  curl_slist_free_all(std::exchange(headers_, list));
}

void CurlRequest::cancel() {
  isOver_ = true;
  end_.cancel();
}

// Called by curl for each piece of the answer. Returning less than size makes curl stop the
// transfer with an error.
std::size_t CurlRequest::receive(char* data, std::size_t, std::size_t size, void* request) {
  auto& self = *static_cast<CurlRequest*>(request);
  Bytes& bytes = self.answer_.bytes;
  self.isTooMuch_ = bytes.size() + size > LARGEST;
  if (self.isTooMuch_) return 0;
  bytes.insert(bytes.end(), data, data + size);
  return size;
}

// Returns false only after a redirect that is to be followed; the handle must then be added again.
bool CurlRequest::finished(CURLcode result) {
  const auto status = static_cast<int>(ask<long>(easy_, CURLINFO_RESPONSE_CODE));
  const char* const next = ask<const char*>(easy_, CURLINFO_REDIRECT_URL);
  // Asked first, because the transfer stopped by receive also has a bad result, whose text would
  // hide the reason.
  if (isTooMuch_) {
    fail({"The answer is too long", std::nullopt});
  } else if (result != CURLE_OK) {
    // A redirect beyond the fifth, or one of a request that isn't a GET, goes to answered and
    // fails there with its 3xx status.
    fail({curl_easy_strerror(result), std::nullopt});
  } else if (next && request_.method == HttpRequest::Method::get && redirects_ < REDIRECTS) {
    follow(next);
    return false;
  } else {
    answered({status, std::move(answer_.bytes)});
  }
  return true;
}

void CurlRequest::answered(HttpAnswer answer) {
  // Integer division: 204 / 100 is 2 and passes, 304 / 100 is 3 and fails.
  if (answer.status / 100 != 2)
    return fail({"The server answered " + std::to_string(answer.status), answer.status});
  isOver_ = true;
  program().queueTurn([self = shared(this), answer = std::move(answer)] { self->end_.succeed(answer); });
}

void CurlRequest::follow(const std::string& next) {
  ++redirects_;
  // Drops the body that came with the redirect, else it would stand before the real answer.
  answer_.bytes.clear();
  // Once on https, a redirect to http fails. This and the next line need address_ to be still the
  // old one.
  if (origin(address_).starts_with("https:")) curl_easy_setopt(easy_, CURLOPT_PROTOCOLS_STR, "https");
  // The headers don't come back if a later redirect returns to the first server.
  if (origin(next) != origin(address_)) setHeaders({});  // the keys in them are for the server that was asked
  address_ = next;
  curl_easy_setopt(easy_, CURLOPT_URL, address_.c_str());
}

void CurlRequest::waited(double seconds) {
  const curl_off_t moved = ask<curl_off_t>(easy_, CURLINFO_SIZE_DOWNLOAD_T) +
                           ask<long>(easy_, CURLINFO_HEADER_SIZE) +
                           ask<curl_off_t>(easy_, CURLINFO_SIZE_UPLOAD_T);
  // Counts from the start, connecting included: each call in which the sum of bytes stays the same
  // adds its seconds, and a change sets it back to 0.
  silence_ = moved == std::exchange(moved_, moved) ? silence_ + seconds : 0;
  if (silence_ >= request_.idleSeconds) fail({"No data came for too long", std::nullopt});
}

void CurlRequest::fail(HttpFailure failure) {
  isOver_ = true;
  program().queueTurn([self = shared(this), failure = std::move(failure)] { self->end_.fail(failure); });
}
