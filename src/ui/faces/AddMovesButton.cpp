/*
 * Sets a label, a diamond and a price in one row and centres the whole.
 */
#include "ui/faces/AddMovesButton.h"

#include "framework/text/TextUtil.h"
#include "platform/display/Image.h"
#include "rules/player/Language.h"

void AddMovesButton::initGraphics() {
  // Design units.
  constexpr int LABEL_WIDTH = 290, GAP = 16, DIAMOND_TO_PRICE = 96;
  const auto label =
      addText(0, 0, Language::getText(Language::BTN_Play_on_for), TextUtil::TXT_52, Align::left, LABEL_WIDTH);
  const auto diamond = addDiamond(0, 0);
  const auto price = addText(0, 0, std::to_string(currCost_), TextUtil::TXT_52, Align::left);
  // With pivots at the left and at half height, x is a part's left edge and all parts share one
  // centre line.
  for (const Ref<Node>& part : std::initializer_list<Ref<Node>>{label, diamond, price})
    part->alignPivot(Align::left, Node::Vertical::center);
  // The diamond goes first, because the price is placed from its x.
  diamond->setX(label->width() + adaptSize(GAP));
  price->setX(diamond->x() + adaptSize(DIAMOND_TO_PRICE));
  content->alignPivot();
}
