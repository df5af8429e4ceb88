/*
 * Sweeps a wedge of cells beside the tapped booster, one cell at a time. Each stone found gets a
 * splash, and the hit itself follows when the splash reports back, so visiting and hitting
 * overlap. `isSweeping_` and `elemsCount_` together track what is still open, and the action ends
 * once the sweep is over and no splash is pending.
 */
#include "actions/tools/ForeBoosterAction.h"

#include "actions/effects/AnimationHelper.h"
#include "actions/effects/StonesAnimator.h"
#include "actions/effects/TileTrace.h"
#include "actions/tools/EffectTilesForeBooster.h"
#include "actions/tools/IceCreamWedge.h"
#include "basics/MMath.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr double FALL_TIME = 0.4, END_DELAY = 0.5;  // seconds

struct Crumb {
  const char* image;
  Point offset;  // design units from the middle of the tapped cell
  double degrees, scale;
};
constexpr Crumb CRUMBS[] = {
    {"waffles_e5", {-90, -260}, 72, 1.34},  {"waffles_e4", {106, -117}, 68, 1.18},
    {"waffles_e11", {-60, -78}, 0, 1.68},   {"waffles_e6", {-84, -34}, -90, 0.8},
    {"waffles_e10", {-114, -143}, -9.2, 1}, {"waffles_e11", {-90, -214}, 0, 1.42},
    {"waffles_e11", {24, -98}, -75, 1.42},  {"waffles_e11", {19, -33}, -45, 1.42},
    {"waffles_e4", {-16, 40}, -90, 0.9},    {"waffles_e6", {0, -113}, 30, 1.14},
    {"waffles_e4", {-33, -122}, 25, 1.01},  {"waffles_e6", {-30, 40}, -135, 1},
};

}  // namespace

void ForeBoosterAction::run() {
  const auto stone = Solver::getInstance().getStonePnt(setPoint_);
  // A booster made by CreateSpecStonesAction has this flag cleared, so it is refused here as long
  // as the flag stays so.
  if (!stone || !stone->isCanBoosterActivated) throw Error("Bobm can't be actived");
  stone->isActivatedByBooster = true;
  loc()->tilesAnim->createForceImpulse(GamePlayConfig::bombForce(), setPoint_.col, setPoint_.row);

  const int side = std::exchange(loc()->firstColorFromChange, -1);
  // Without a valid side only the tapped cell is hit, and no waffle falls.
  arrRem_ = {setPoint_};
  if (side == IceCreamWedge::LEFT || side == IceCreamWedge::RIGHT) {
    const auto wedge = IceCreamWedge::cells(setPoint_, side);
    arrRem_.assign(wedge.begin(), wedge.end());
    startSideFallEffect(side);
  }
  continueAfter(FALL_TIME, bind(this, &ForeBoosterAction::visitNext));
}

void ForeBoosterAction::startSideFallEffect(int side) {
  const Point foot = TileCreator::getInstance().getPosByColRowGlobNum(setPoint_);
  AnimationHelper::play(side == IceCreamWedge::LEFT ? "boosters_4_stan2_L" : "boosters_4_stan2_R", foot, {},
                        layers()->gameMenu);
  for (const auto& [image, offset, degrees, scale] : CRUMBS)
    engine()->addElement(make<TileTrace>(image,
                                         Point{foot.x + adaptSize(offset.x), foot.y + adaptSize(offset.y)},
                                         FallingPiece::Look{scale, scale, MMath::degToRad(degrees)}));
}

void ForeBoosterAction::visitNext() {
  // Reached one step after the last cell was visited; splashes may still be running then.
  if (delCntr_ == arrRem_.size()) {
    isSweeping_ = false;
    return finishWhenDone();
  }
  // An empty cell or a hole gets no splash but still takes its turn in the timing, which keeps the
  // sweep's pace even.
  if (const auto stone = Solver::getInstance().getStonePnt(arrRem_[delCntr_++]); stone && !stone->isHole()) {
    // Counted before the splash starts, so that the action cannot end between the two.
    ++elemsCount_;
    const auto hit = make<EffectTilesForeBooster>(stone);
    hit->removeEvent.addListener(bind(this, &ForeBoosterAction::onHitLanded));
    hit->init();
    engine()->addElement(hit);
  }
  continueAfter(GamePlayConfig::ARROW_FLY_WAITE_TIME, bind(this, &ForeBoosterAction::visitNext));
}

void ForeBoosterAction::onHitLanded(Object*, const Ref<StoneBase>& stone) {
  // A booster in the wedge may have taken the stone meanwhile.
  if (!stone->isCrushed && Solver::getInstance().getStonePnt(stone->coordinats()) == stone) {
    stone->isActivatedByBooster = true;
    hitStone(stone);
  }
  // Lowered even if the stone was gone, or the action would wait for ever.
  --elemsCount_;
  finishWhenDone();
}

void ForeBoosterAction::finishWhenDone() {
  handler().startActions();
  // Both tests are needed. The count can drop to 0 between two cells while the sweep goes on, and
  // the sweep can end with a splash still open, in which case the last onHitLanded() ends the
  // action.
  if (!isSweeping_ && elemsCount_ == 0) endAfter(END_DELAY);
}
