/*
 * Builds a still picture for a tile type and writes the count beside it with a plus sign. All is
 * done in build(); type and count are constant, so a change needs a new view.
 */
#include "flow/moves/BoosterButtonView.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr Point COUNT{16, 16};  // design units

int frameOf(int type) {
  switch (type) {
    case TilesInfo::TILE_NOCOLOR_VERT_ARROW:
      return 1;
    case TilesInfo::TILE_NOCOLOR_CROSS_ARROW:
      return 2;
    case TilesInfo::TILE_NOCOLOR_BOMB:
      return 3;
    // The horizontal arrow has no case of its own and lands here, as does any unlisted type: five
    // of them show frame 0 and "+5".
    default:
      return 0;
  }
}

}  // namespace

void BoosterButtonView::build() {
  createContent();
  const auto picture =
      ImageUtil::createOnePlayMovie("icon_boomb_predef", app()->menuAnimLib, std::nullopt, true);
  picture->goTo(frameOf(type_)).stop();
  content->addChild(picture);
  content->addChild(TextUtil::createTxt(COUNT.x, COUNT.y, "+" + std::to_string(count_),
                                        TextUtil::VIVAVIZER_COMMON_DIGIT, TextUtil::TXT_64, Align::left, -1,
                                        GamePlayConfig::WHITE_TEXT_COLOR));
}
