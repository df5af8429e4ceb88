/*
 * Cuts file names apart by searching for the last separator or dot; a name without one comes back
 * whole, or as an empty suffix.
 */
#include "animation/mold/Files.h"

#include "platform/data/Characters.h"

std::string Files::getDotSuffix(std::string_view name) {
  const auto dot = name.rfind('.');
  if (dot == std::string_view::npos) return "";
  const std::string_view suffix = name.substr(dot + 1);
  // "Common.PNG?v=3" gives "png".
  return characters::lower(suffix.substr(0, suffix.find('?', 1)));
}

std::string Files::stripDotSuffix(std::string_view name) {
  return std::string(name.substr(0, name.rfind('.')));
}

std::string Files::stripPath(std::string_view name, std::string_view separator) {
  const auto end = name.rfind(separator);
  return std::string(end == std::string_view::npos ? name : name.substr(end + separator.size()));
}

std::string Files::stripPathAndDotSuffix(std::string_view name, std::string_view separator) {
  // The path goes first, so a dot in a folder name can't be taken for the start of the suffix.
  return stripDotSuffix(stripPath(name, separator));
}
