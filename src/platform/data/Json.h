#pragma once
#include <stdexcept>
#include <string>
#include <string_view>

#include "platform/data/Value.h"

struct JsonError : std::runtime_error {
  JsonError(const std::string& message, std::size_t position)
      : std::runtime_error(message), position(position) {}
  std::size_t position;  // byte
};

// Throws JsonError. Of a repeated key the last counts.
Value parseJson(std::string_view text);
// Compact, keys in the order of adding, whole numbers without a point, not-a-number as null.
std::string writeJson(const Value& value);
