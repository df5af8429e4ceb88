#pragma once
#include <string_view>

// The asset folder of a screen, by its name; empty for screens that load nothing of their own.
namespace ResourceMapper {
std::string_view getPathByClassRef(std::string_view screenName);
}
