#pragma once
#include <curl/curl.h>

#include "platform/device/HttpEnd.h"

// One transfer. It belongs to the thread of the game; what it brings is delivered as a turn.
class CurlRequest : public HttpHandle {
 public:
  CurlRequest(HttpRequest request, const Callback& onSuccess, const Callback& onFailure);
  ~CurlRequest() override;
  void build() override;
  void cancel() override;

  CURL* easy() const { return easy_; }
  bool isOver() const { return isOver_; }
  // The transfer has stopped: false when it must go on at the address where it was sent.
  bool finished(CURLcode result);
  void answered(HttpAnswer answer);  // ends it, in a later turn
  // So much time has passed; too much without data ends it.
  void waited(double seconds);

 private:
  static std::size_t receive(char* data, std::size_t, std::size_t size, void* request);
  std::string encoded(const HttpRequest::Fields& fields) const;
  void setBody();
  void setHeaders(const HttpRequest::Fields& headers);
  void follow(const std::string& next);
  void fail(HttpFailure failure);

  HttpRequest request_;
  HttpEnd end_;
  CURL* easy_;
  curl_slist* headers_ = nullptr;
  std::string address_, body_;
  HttpAnswer answer_;
  int redirects_ = 0;
  double silence_ = 0;    // seconds
  curl_off_t moved_ = 0;  // bytes, both ways
  bool isTooMuch_ = false, isOver_ = false;
};
