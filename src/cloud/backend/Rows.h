#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/data/Value.h"

// The backend's shapes, and careful reading of its rows: a field of another type counts as missing.
namespace Rows {

constexpr int LARGEST = 1'000'000'000;  // two of them still add up

Value pointer(const std::string& playerId);  // null for no player
Value increment();
Value list(const std::vector<std::string>& texts);
std::vector<std::string> texts(const Value& list);
Value joined(const Value& row, const Value& more);  // a new row with the fields of both

std::string text(const Value& row, std::string_view key);  // empty when missing
std::string id(const Value& row);
std::string playerOf(const Value& row);  // the id that its `playerId` points to
std::optional<int> count(const Value& row, std::string_view key, int largest = LARGEST);  // from 0
int maxDoneLevel(const Value& player);
int stars(const Value& result);

}  // namespace Rows
