#pragma once
#include <string>

#include "platform/data/Value.h"
#include "platform/device/Http.h"

// Requests to the cloud backend; without an address, to the one inside the program. `success` gets the
// parsed answer; `error` gets the HttpFailure, or none when the answer was empty. Nothing is sent twice.
namespace Parse {

// Before the cloud client exists: address and application id are given.
Ref<HttpHandle> SilentConfig(const std::string& url, const std::string& key, Callback success,
                             Callback error);

// These use those that the cloud client was started with. Missing values are not sent.
Ref<HttpHandle> Config(Callback success, Callback error);
void Get(const std::string& className, const Value& params, const Value& where, Callback success,
         Callback error);
void Post(const std::string& className, const Value& params, Callback success, Callback error);
void Put(const std::string& className, const std::string& objectId, const Value& params, Callback success,
         Callback error);
void Delete(const std::string& className, const std::string& objectId, Callback success, Callback error);
void Batch(const Value& requests, Callback success, Callback error);

// Functions that a backend may have.
void sendVictFailStats(const Value& params, Callback success, Callback error);
void getServerTime(Callback success, Callback error);
void sendErrorCombined(const Value& params, Callback success, Callback error);

// Below the server's root: of a class, or of one of its rows.
std::string path(const std::string& className, const std::string& objectId = "");

}  // namespace Parse
