#pragma once
#include <string_view>

#include "platform/data/Value.h"

// The value of a key that a description must have; a missing one is an error that shows the record.
Value require(const Value& record, std::string_view key);
