/*
 * Builds the field values that the backend expects and reads its rows with care: a missing text
 * comes out empty, a missing level or star count as 0.
 */
#include "cloud/backend/Rows.h"

#include <algorithm>
#include <cmath>

#include "rules/player/AppData.h"

Value Rows::pointer(const std::string& playerId) {
  if (playerId.empty()) return nullptr;
  return Value::object({{"__type", "Pointer"}, {"objectId", playerId}, {"className", "Player"}});
}

Value Rows::increment() { return Value::object({{"__op", "Increment"}, {"amount", 1}}); }

Value Rows::list(const std::vector<std::string>& texts) { return Value::list({texts.begin(), texts.end()}); }

std::vector<std::string> Rows::texts(const Value& list) {
  std::vector<std::string> found;
  for (const Value& item : list.items())
    if (item.kind() == Value::Kind::text) found.push_back(*item.toText());
  return found;
}

// Copies the fields of `row` and then sets those of `more`, so for a key in both the value from
// `more` is set last.
Value Rows::joined(const Value& row, const Value& more) {
  Value both = Value::object(row.fields());
  for (const auto& [key, value] : more.fields()) both.set(key, value);
  return both;
}

std::string Rows::text(const Value& row, std::string_view key) { return row.text(key).value_or(""); }

std::string Rows::id(const Value& row) { return text(row, "objectId"); }

std::string Rows::playerOf(const Value& row) { return id(row["playerId"]); }

std::optional<int> Rows::count(const Value& row, std::string_view key, int largest) {
  const auto number = row.number(key);
  // NaN has to go first: std::clamp would let it through, and its cast to int is undefined. The
  // clamp works on the double because 1e12 would not fit an int. With a largest of 3, 7 becomes 3,
  // -2 becomes 0 and 2.9 becomes 2.
  if (!number || std::isnan(*number)) return std::nullopt;
  return static_cast<int>(std::clamp<double>(*number, 0, largest));
}

int Rows::maxDoneLevel(const Value& player) {
  return count(player, "maxDoneLevel", AppData::LEVEL_COUNT).value_or(0);
}

int Rows::stars(const Value& result) { return count(result, "stars", 3).value_or(0); }
