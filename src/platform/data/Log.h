#pragma once
#include <string_view>

// One line for developers, never shown to players; no keys, ids or addresses of the build.
void logLine(std::string_view line);
