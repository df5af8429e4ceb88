/*
 * Stones jump into the baskets below them in three timed stages. The start counts each accepted
 * stone for its basket, takes it off the grid and animates the jump. After the landing the stones
 * are destroyed and the list of baskets is cut down to those that have just become full. Only then
 * do these fly to the goal, and the action ends at once if no stone was taken or no basket filled.
 */
#include "actions/matches/PlatformDeleteAction.h"

#include "actions/flights/FlyToTasksAnimateAction.h"
#include "basics/MMath.h"
#include "board/objects/SpecialPlatformObject.h"
#include "board/stones/Stone.h"
#include "framework/sound/SingleSound.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "play/gravity/TileManagerSec.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

// The jump into a basket. The height above the basket's cell is cells and design units.
constexpr struct {
  // Each row is one phase, with its times in seconds from the start of the jump. The last one ends
  // at 0.69 + 0.1085 = 0.7985, which is JUMP_TIME.
  double start, seconds, scaleX, scaleY, degrees, cells, units;
} JUMP[] = {{0, 0.1585, 1.3, 1.3, 0, 1, 18},
            {0.1585, 0.1585, 1, 0.63, 0, 0, 24},
            {0.317, 0.0865, 1, 0.896, -11, 0, 56},
            {0.4035, 0.1865, 1, 1, -15, 0, 72},
            {0.69, 0.1085, 0.464, 0.464, -15, 0, 0}};
constexpr double JUMP_TIME = 0.7985, SETTLE_TIME = 0.2, CLOSE_TIME = 0.23;

void jump(const Stone& stone) {
  const Point target = TileCreator::getInstance().getPositionByColRow(stone.col, stone.row + 1);
  BaseAction::levelClock().removeTweens(stone.content);  // the end of a shake would cut the jump
  for (const auto& [start, seconds, scaleX, scaleY, degrees, cells, units] : JUMP) {
    BaseAction::levelClock().add(
        make<Tween>(stone.content, seconds)
            ->to(Prop::scaleX, scaleX)
            ->to(Prop::scaleY, scaleY)
            ->to(Prop::rotation, MMath::degToRad(degrees))
            ->to(Prop::x, target.x)
            ->to(Prop::y, target.y - cells * Controller::config()->blockSize - DeviceAdapt::adaptSize(units))
            ->delay(start));
  }
}

}  // namespace

void PlatformDeleteAction::run() {
  loc()->matchSound->playSound();
  for (const auto& stone : match_.getVecTilesFromCoords()) {
    const auto basket = loc()->_level->getPlatformByUpperStone(stone);
    // Asked anew for every stone, because an earlier stone of the same match may have filled the
    // basket. A stone that is refused stays on the grid.
    if (!basket || basket->isTasksFinished()) continue;
    // A stone that counts for two adds two.
    for (int i = 0; i < stone->tileCounter(); ++i) basket->addCounter(stone->type);
    loc()->tileManager->remTileByMatchFromMath(stone);
    const auto& picture = shown(stone)->content;
    GameLocation::checkChildIndex(loc()->layers->tile, picture, basket->content);
    jump(*shown(stone));
    basket->animateTakeStone();
    stones_.push_back(stone);
    baskets_.push_back(basket);
  }
  if (stones_.empty()) return onFinishDelay();
  continueAfter(JUMP_TIME + SETTLE_TIME, bind(this, &PlatformDeleteAction::onStonesTaken));
}

void PlatformDeleteAction::onStonesTaken() {
  loc()->fillBasketSound->playSound();
  for (const auto& stone : stones_) stone->destroy();
  for (const auto& basket : std::exchange(baskets_, {})) {
    // A basket is listed once for each stone it took. The exchange lets it pass the first time
    // only, so two stones in one basket still send one flight.
    if (!basket->isTasksFinished() || std::exchange(basket->isGotoTask, true)) continue;
    basket->animateDone();
    baskets_.push_back(basket);
  }
  // A full basket keeps the wave open until its goal has counted it: it may win the level.
  baskets_.empty() ? onFinishDelay()
                   : continueAfter(CLOSE_TIME, bind(this, &PlatformDeleteAction::sendBaskets));
}

void PlatformDeleteAction::sendBaskets() {
  for (const auto& basket : baskets_) {
    const Point middle = TileCreator::getInstance().getPositionByColRowGlobal(basket->col + 1, basket->row);
    addAndStart(make<FlyToTasksAnimateAction>(TilesInfo::TILE_SPEC_PLATF, 1, middle));
  }
  onFinishDelay();
}
