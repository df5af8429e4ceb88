#pragma once
#include <string>
#include <string_view>

// Text made safe to stand in an address as one segment of the path, or as one key or value.
std::string percentEncode(std::string_view text);
// In small letters, without user and port; empty for what is no http or https address.
std::string webHost(std::string_view address);
