#include "hud/tools/NotInvalid.h"

#include "framework/ImageUtil.h"
#include "platform/display/Tween.h"
#include "play/LevelLayers.h"

namespace {
constexpr double SHOW_TIME = 0.5, FADE_TIME = 0.5;  // seconds; they pass during a pause too
}

void NotInvalid::build() {
  createContent(layers()->effect, position_);
  content->addChild(ImageUtil::createImage(commonAtlas(), "stop_icon"))->alignPivot();
  freeClock().add(make<Tween>(content, FADE_TIME)
                      ->to(Prop::alpha, 0)
                      ->delay(SHOW_TIME)
                      ->onEnd(bind(this, &NotInvalid::onFaded)));
}

void NotInvalid::destroy() {
  freeClock().removeTweens(content);
  View::destroy();
}
