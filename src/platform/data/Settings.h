#pragma once
#include <string>
#include <string_view>

// Addresses, ids and keys of this build, from settings.ini. Empty means "not configured": callers
// treat that like a failed request. A name that settings.example.ini does not list is an error.
std::string setting(std::string_view name);
// Tests bring their own, in the form of the file; everything not named is empty.
void replaceSettings(std::string_view text);
void changeSetting(const std::string& name, const std::string& value);
void restoreSettings();
