/*
 * Answers lookups of named settings from two tables, each parsed from "name = value" text on first
 * use. The known table decides which names may be asked for, and the own table gives the values.
 * Replacing, changing and restoring touch only the own table.
 */
#include "platform/data/Settings.h"

#include <map>

#include "platform/base/Errors.h"
#include "settings.inc"

namespace {

using Values = std::map<std::string, std::string, std::less<>>;

std::string_view trimmed(std::string_view text) {
  const auto first = text.find_first_not_of(" \t\r"), last = text.find_last_not_of(" \t\r");
  return first == text.npos ? "" : text.substr(first, last - first + 1);
}

// Lines of "name = value"; # starts a comment line.
Values read(std::string_view text) {
  Values values;
  while (!text.empty()) {
    const auto end = text.find('\n');
    const std::string_view line = trimmed(text.substr(0, end));
    // A last line without a line break takes all that is left, which ends the loop.
    text.remove_prefix(end == text.npos ? text.size() : end + 1);
    const auto equals = line.find('=');
    if (line.starts_with('#') || equals == line.npos) continue;
    // Splits at the first "=", so "a = b=c" gives "b=c". A repeated name keeps its last value.
    values[std::string(trimmed(line.substr(0, equals)))] = trimmed(line.substr(equals + 1));
  }
  return values;
}

const Values& known() {
  static const Values values = read(SETTINGS_KNOWN);
  return values;
}

Values& own() {
  static Values values = read(SETTINGS_OWN);
  return values;
}

}  // namespace

std::string setting(std::string_view name) {
  if (!known().contains(name)) throw Error("No such setting '" + std::string(name) + "'");
  const auto place = own().find(name);
  return place == own().end() ? "" : place->second;
}

void replaceSettings(std::string_view text) { own() = read(text); }
void changeSetting(const std::string& name, const std::string& value) { own()[name] = value; }
void restoreSettings() { own() = read(SETTINGS_OWN); }
