/*
 * Looks up a screen's asset folder by name; both editor screens share one, which lets
 * ResourceManager go from one to the other without loading.
 */
#include "app/loading/ResourceMapper.h"

#include "app/screens/ScreenNames.h"

std::string_view ResourceMapper::getPathByClassRef(std::string_view screenName) {
  if (screenName == ScreenNames::LEVEL_EDITOR || screenName == ScreenNames::LEVELS) return "/editor";
  if (screenName == ScreenNames::LEVEL_PACK) return "/levelMap";
  if (screenName == ScreenNames::MAIN_MENU) return "/main_menu";
  return "";
}
