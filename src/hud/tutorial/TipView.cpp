/*
 * Makes the speech panel of a tip: localized text on a background sized to fit it, and a looping
 * character beside it. The whole is put together in one container first, so that place() can align
 * and move it as a single piece.
 */
#include "hud/tutorial/TipView.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SingleSound.h"
#include "framework/text/TextUtil.h"
#include "hud/Shade.h"
#include "play/GameLocation.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"
#include "ui/frames/TipsBackRect.h"

namespace {
constexpr int TEXT_WIDTH = 1110;
constexpr double TEXT_SHIFT = 50;  // to the right, away from the character
constexpr double LEAST_WIDTH = 1004, LEAST_HEIGHT = 298, EXTRA_WIDTH = 242, EXTRA_HEIGHT = 120;
constexpr Point CHARACTER{0, 245};
constexpr double ABOVE_ROW = 300;  // from the panel's top edge to the row that it is placed by
}  // namespace

void TipView::create() {
  const auto text = TextUtil::createTxt(0, 0, Language::getText(_tipData->text), TextUtil::VIVAVIZER_COMMON,
                                        TextUtil::TXT_60, Align::center, TEXT_WIDTH);
  // The background grows with the text but has a least size. In design units, a text 700 wide
  // would need 942 and gets 1004, while one of 900 gets 1142.
  const auto back =
      make<TipsBackRect>(Scale9Lib::panel(*app()->menuAtlas),
                         std::max(text->width() + adaptSize(EXTRA_WIDTH), adaptSize(LEAST_WIDTH)),
                         std::max(text->height() + adaptSize(EXTRA_HEIGHT), adaptSize(LEAST_HEIGHT)));
  text->alignPivot();
  text->setPosition(back->width() / 2 + adaptSize(TEXT_SHIFT), back->height() / 2);
  const auto character = ImageUtil::createLoopPlayMovie("tipsChar_anim", app()->menuAnimLib, CHARACTER);

  const auto panel = make<Container>();
  panel->addChild(back);
  panel->addChild(text);
  panel->addChild(character);
  // Touches are not for the panel, so it does not block what lies under it.
  panel->setTouchable(false);
  place(*content->addChild(panel));
  mainClock().add(character);
  if (loc()) loc()->hintSnd->playSound();
}

// A yPosition other than 0 wins and sets the panel's bottom edge. Failing that, a positive row
// sets its top edge: row 5 with blocks of 100 gives 500 below the board's top, less the adapted
// 300. With neither, the panel stands on the board's top, or on 0 outside a level.
void TipView::place(Node& panel) const {
  const TipData& tip = *_tipData;
  const double boardTop = loc() ? Shade::board().top : 0;
  const bool isByRow = tip.yPosition == 0 && tip.topVerticalPosition > 0;
  panel.alignPivot(Align::center, isByRow ? Node::Vertical::top : Node::Vertical::bottom);
  panel.setX(Main::stageWidth / 2);
  if (isByRow)
    panel.setY(boardTop + tip.topVerticalPosition * config()->blockSize - adaptSize(ABOVE_ROW));
  else
    panel.setY(tip.yPosition != 0 ? adaptSize(tip.yPosition) : boardTop);
}
