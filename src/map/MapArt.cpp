/*
 * Picks the pictures, movies and digit font for a stretch of the map by its atlas number, asking
 * the running application anew at each call.
 */
#include "map/MapArt.h"

#include "app/Application.h"
#include "framework/text/TextUtil.h"
#include "platform/device/AssetSet.h"

MapArt MapArt::of(int atlasId) {
  const auto game = Application::instance();
  switch (atlasId) {
    case 0:
      return {game->assets->atlas("levelMap"), game->animLevelMap, TextUtil::VIVAVIZER_DIGITS};
    case 1:
      return {game->assets->atlas("levelMap_01"), game->animLevelMap_01, TextUtil::VIVAVIZER_DIGITS_SEC};
    case 2:
      return {game->assets->atlas("levelMap_02"), game->animLevelMap_02, TextUtil::VIVAVIZER_DIGITS_THIRD};
    default:
      // Both Refs are null here, so callers must check them or pass a known number.
      return {};
  }
}
