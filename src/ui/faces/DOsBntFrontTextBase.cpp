/*
 * Gives button faces one way of being built and the helpers to draw with. build makes the content,
 * then initGraphics of the subclass fills it; each helper adds its part to the content at once, so
 * later parts lie over earlier ones.
 */
#include "ui/faces/DOsBntFrontTextBase.h"

#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"

void DOsBntFrontTextBase::build() {
  createContent();
  // Virtual, hence called from build: a base constructor would not reach the subclass's version.
  initGraphics();
}

Ref<VornTextField> DOsBntFrontTextBase::addText(int x, int y, const std::string& text, int size, Align align,
                                                int maxWidth) {
  const auto field = TextUtil::createVornTxt(x, y, text, TextUtil::VIVAVIZER_COMMON, size, align, maxWidth,
                                             GamePlayConfig::WHITE_TEXT_COLOR);
  content->addChild(field);
  return field;
}

Ref<Image> DOsBntFrontTextBase::addDiamond(int x, int y) {
  const auto diamond = ImageUtil::createImage(commonAtlas(), "icon_money", Point(x, y));
  content->addChild(diamond);
  return diamond;
}

Ref<VornTextField> DOsBntFrontTextBase::addReward(int x, int y) {
  constexpr int MAX_WIDTH = 99;
  return addText(x, y, "+" + std::to_string(GamePlayConfig::INVITE_COST), TextUtil::TXT_58, Align::left,
                 MAX_WIDTH);
}
