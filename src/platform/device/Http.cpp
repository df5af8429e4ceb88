/*
 * Keeps the process's one Http object: a CurlHttp, made at the first http() call unless setHttp()
 * put another there.
 */
#include "platform/device/Http.h"

#include "platform/device/CurlHttp.h"

namespace {
std::unique_ptr<Http>& chosen() {
  static std::unique_ptr<Http> http;
  return http;
}
}  // namespace

Http& http() {
  if (!chosen()) chosen() = std::make_unique<CurlHttp>();
  return *chosen();
}

void setHttp(std::unique_ptr<Http> replacement) { chosen() = std::move(replacement); }
