/*
 * Draws a price face and makes the button that carries it. createButton passes on the same content
 * that initGraphics fills, so the face and the button share it.
 */
#include "ui/faces/BuyButton.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "platform/display/Image.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoDisplaysButton.h"

Ref<TouchButton> BuyButton::createButton(std::optional<Point> position, Callback onPressed) {
  const auto back = ImageUtil::createStaticMovie("BuyMovesBtnStatic", app()->menuAnimLib, std::nullopt, true);
  return ButtonUtil::createDisplayObjectsButton(back, content, position, std::move(onPressed));
}

void BuyButton::initGraphics() {
  // Design units.
  constexpr int LABEL_WIDTH = 290, GAP = 16, DIAMOND_TO_PRICE = 96;
  const auto label = addText(0, 0, Language::getText(label_), TextUtil::TXT_52, Align::left, LABEL_WIDTH);
  const auto diamond = addDiamond(0, 0);
  const auto price = addText(0, 0, std::to_string(price_), TextUtil::TXT_52, Align::left);
  // All parts hang by the middle of their left edge, so different heights still share a centre
  // line.
  for (const Ref<Node>& part : std::initializer_list<Ref<Node>>{label, diamond, price})
    part->alignPivot(Align::left, Node::Vertical::center);
  // The row follows the real width of the label: with one of 200 design units, the diamond stands
  // at 216 and the price at 312.
  diamond->setX(label->width() + adaptSize(GAP));
  price->setX(diamond->x() + adaptSize(DIAMOND_TO_PRICE));
  // Only after all parts are placed is the row's full width known, and with it the middle.
  content->alignPivot();
}
