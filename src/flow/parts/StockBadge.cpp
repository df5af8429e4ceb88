/*
 * Redraws the badge from nothing on each change, so either look can replace the other at any time.
 */
#include "flow/parts/StockBadge.h"

#include "framework/Controller.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
constexpr int TEXT_WIDTH = 56;  // design units
}

void StockBadge::show(const char* picture) {
  removeAll();
  addChild(ImageUtil::createImage(Controller::commonAtlas(), picture))->alignPivot();
}

void StockBadge::showCount(int count) {
  // The picture goes first, because show() empties the badge and would take the label with it.
  show("CounterIcon_res5");
  addChild(TextUtil::createLabel({0, 0}, std::to_string(count), TextUtil::TXT_48, TEXT_WIDTH,
                                 GamePlayConfig::WHITE_TEXT_COLOR))
      ->alignPivot();
}

void StockBadge::showPlus() { show("add_boosters"); }
