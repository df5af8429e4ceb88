/*
 * Stretches a beam from one cell over its row or column during one period, then thins and fades it
 * during a second one and frees the effect. Both tweens go on the level clock at once; only the
 * delay of the second keeps them in order.
 */
#include "actions/effects/EffectLineOfCross.h"

#include "actions/BaseAction.h"
#include "basics/MMath.h"
#include "framework/ImageUtil.h"
#include "platform/display/Tween.h"
#include "play/LevelLayers.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
// Design units of a cell's art.
constexpr double BEAM_LENGTH = 2;
constexpr double UPRIGHT_X = 160, UPRIGHT_THIN_X = 100, LYING_X = 35, LYING_THIN_Y = 68;
constexpr double THIN = 0.1;
}  // namespace

void EffectLineOfCross::start() {
  constexpr double TIME = GamePlayConfig::EFF_ARROW_ANIM_TIME;
  const double scale = config()->blockScale, cell = config()->blockSize;
  createContent(layers()->effect, startPnt_, _sprite);
  const auto beam =
      ImageUtil::createImage(commonAtlas(), "Zuvovev.CommonBundle.eff_e9_1", std::nullopt, 1, scale);
  _sprite->addChild(beam);

  const auto grow = make<Tween>(beam, TIME);
  const auto fade = make<Tween>(beam, TIME)->delay(TIME)->to(Prop::scaleY, THIN)->to(Prop::alpha, 0);
  // The end points are middles of cells, so one cell is added for the two outer halves: nine cells
  // of 70 have their middles 560 apart and need 630.
  double length = cell;
  if (dir_ == PointDirData::Dir::vert) {
    beam->setRotation(MMath::degToRad(90));
    beam->setX(adaptSize(UPRIGHT_X) * scale);
    length += endBPnt_.y - endAPnt_.y;
    // The beam's place is relative to the sprite at startPnt_; half a cell leads from the first
    // middle to the outer edge.
    grow->to(Prop::y, endAPnt_.y - cell / 2 - startPnt_.y);
    fade->to(Prop::x, adaptSize(UPRIGHT_THIN_X) * scale);
  } else {
    beam->setX(adaptSize(LYING_X) * scale);
    length += endBPnt_.x - endAPnt_.x;
    grow->to(Prop::x, endAPnt_.x - cell / 2 - startPnt_.x);
    fade->to(Prop::y, adaptSize(LYING_THIN_Y) * scale);
  }
  BaseAction::levelClock().add(grow->to(Prop::scaleX, length / adaptSize(BEAM_LENGTH)));
  BaseAction::levelClock().add(fade->onEnd(bind(this, &EffectLineOfCross::free)));
}
