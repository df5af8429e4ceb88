/*
 * Puts a star image at its place and makes it swell to 1.18 and settle at 1, half a second in all,
 * on the level's game clock. Nothing is on the stage until init is called.
 */
#include "hud/EffectStarAnimate.h"

#include "framework/ImageUtil.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"

namespace {
constexpr double POP_SCALE = 1.18, GROW_TIME = 0.15, SETTLE_TIME = 0.35;
}

void EffectStarAnimate::init() {
  createContent(_setTarget ? _setTarget : layers()->gameMenu, _startPos);
  const auto star = content->addChild(ImageUtil::createImage(commonAtlas(), "mm_star"));
  // Scaling works around the pivot, so it is aligned before the tween.
  star->alignPivot();
  loc()->gameJuggler->add(make<Tween>(star, GROW_TIME)
                              ->to(Prop::scale, POP_SCALE)
                              ->then(make<Tween>(star, SETTLE_TIME)->to(Prop::scale, 1)));
}
