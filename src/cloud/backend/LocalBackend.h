#pragma once
#include "platform/device/Http.h"

// The backend inside the program, for a build without an address: it makes the game complete on one
// device. It speaks what the client speaks and no more; where the real one answers otherwise, that one is
// right.
namespace LocalBackend {

constexpr const char* ROOT = "local:/parse/";

HttpAnswer answer(const HttpRequest& request);  // what it changes is saved first

}  // namespace LocalBackend
