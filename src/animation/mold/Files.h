#pragma once
#include <string>
#include <string_view>

// Parts of file names.
class Files {
 public:
  // In lower case, without what follows a "?".
  static std::string getDotSuffix(std::string_view name);
  static std::string stripDotSuffix(std::string_view name);
  static std::string stripPath(std::string_view name, std::string_view separator = "/");
  static std::string stripPathAndDotSuffix(std::string_view name, std::string_view separator = "/");
};
