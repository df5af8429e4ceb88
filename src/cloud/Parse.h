#pragma once
#include <string>

#include "platform/data/Value.h"
#include "platform/device/Http.h"

// Requests to the cloud backend. `success` gets the parsed answer; `error` gets the HttpFailure, or
// none when the answer was empty.
namespace Parse {

// Before the cloud client exists: address and application id are given.
Ref<HttpHandle> SilentConfig(const std::string& url, const std::string& key, Callback success,
                             Callback error);
// These use those that the cloud client was started with.
Ref<HttpHandle> Config(Callback success, Callback error);
Ref<HttpHandle> Post(const std::string& className, const Value& params, Callback success, Callback error);

}  // namespace Parse
