// From the records of a step to their actions, and the actions that come from no record.
#include "play/waves/ActionHandlerNew.h"

#include "actions/CreateStonesData.h"
#include "actions/boosters/ColorKillerBombAction.h"
#include "actions/boosters/CrossBombAction.h"
#include "actions/boosters/HorizontalBombAction.h"
#include "actions/boosters/MegaBoosterAction.h"
#include "actions/boosters/SimpleBombAction.h"
#include "actions/boosters/VerticalBombAction.h"
#include "actions/flights/PrepTileToFlyAction.h"
#include "actions/level/ActivateBoosters.h"
#include "actions/level/EndLevelBoosterActivation.h"
#include "actions/level/TilesNewShuffleAction.h"
#include "actions/matches/BoosterCreationAction.h"
#include "actions/matches/CreateBottleJamTileAction.h"
#include "actions/matches/CreateChikkenAction.h"
#include "actions/matches/CreateDoubleTileAction.h"
#include "actions/matches/CreateSpecStonesAction.h"
#include "actions/matches/PlatformDeleteAction.h"
#include "actions/matches/SimpleMatchAction.h"
#include "actions/matches/SockNewAction.h"
#include "actions/obstacles/ColorChangePlatfAction.h"
#include "actions/obstacles/CreateZephyrAction.h"
#include "actions/obstacles/MoveRoadStonesAction.h"
#include "actions/obstacles/NutDropToTubeAction.h"
#include "actions/tools/ColorChangerAction.h"
#include "actions/tools/ForeBoosterAction.h"
#include "actions/tools/MBPlusAction.h"
#include "actions/tools/MBRombAction.h"
#include "actions/tools/MBTriangleAction.h"
#include "actions/tools/SecondBoosterAction.h"
#include "play/GameLocation.h"
#include "play/gravity/TileManagerSec.h"
#include "play/idle/ZephyrTilesManager.h"
#include "play/waves/MatchRules.h"
#include "rules/grid/Solver.h"

using M = OneMatchData;
using T = TilesInfo;

namespace {

// None if the record is not one cell with a booster on it.
Ref<BaseAction> firingOf(const M& match, const Ref<StoneBase>& first, const Ref<StoneBase>& second) {
  if (match.matchLen() != 1) return nullptr;
  switch (match.matchType) {
    case T::TILE_NOCOLOR_BOMB:
      return make<SimpleBombAction>(match);
    case T::TILE_NOCOLOR_VERT_ARROW:
      return make<VerticalBombAction>(match, first, second);
    case T::TILE_NOCOLOR_HOR_ARROW:
      return make<HorizontalBombAction>(match, first, second);
    case T::TILE_NOCOLOR_CROSS_ARROW:
      return make<CrossBombAction>(match, first, second);
    case T::TILE_COLOR_KILLER:
      return make<ColorKillerBombAction>(first, second, match);
    default:
      return nullptr;
  }
}

}  // namespace

void ActionHandlerNew::parseMatchCreateActions(MatchesNewData data) {
  // These refer to the function's own data, so the rules below may rewrite and drop records
  // freely.
  auto& [matches, first, second] = data;
  Solver::getInstance().matchesMan.formatMatchesBySock(matches);
  // This rule erases records and the next one moves them, so both have to finish before the loop
  // takes references into the list.
  MatchRules::formatMatchByJamBottle(matches);
  MatchRules::sortMatchesByPlatform(matches);
  for (M& match : matches) {
    // Goes by the type the record came with; the next two calls may turn it into a booster
    // creation or a mega booster.
    tryNeighbourAction(match, second);
    MatchRules::formatMatchesForBoosters(match, first, second);
    MatchRules::findTwoBoostersMatch(match, first, second);
    // actionFor() and firingOf() choose by this value, so it is filled in before they are asked.
    match.matchType = match.getElemType();
    loc()->addScore(match, first, second);
    // A record without an action has still been scored and has still hit its neighbours; it just
    // adds nothing to the wave.
    if (const auto action = actionFor(match, first, second)) addAction(action);
  }
  // Called after the whole loop, so that priority decides between the actions of all records and
  // not the order of the records.
  startActions();
}

void ActionHandlerNew::parseMatchCreateActions(M match) {
  MatchesNewData data;
  data.matches.push_back(std::move(match));
  parseMatchCreateActions(std::move(data));
}

void ActionHandlerNew::startWave(MatchesNewData data) {
  // Actions may end while they start, and the wave with them. If the count was 4 and is 5
  // afterwards, the end has been told already; if it is still 4 and nothing is listed, it has to
  // be told below.
  const int endedBefore = wavesEnded();
  parseMatchCreateActions(std::move(data));
  if (getActions() == 0 && wavesEnded() == endedBefore) endWave();
}

Ref<BaseAction> ActionHandlerNew::actionFor(const M& match, const Ref<StoneBase>& first,
                                            const Ref<StoneBase>& second) {
  // A tool from the panel acts on exactly one cell; with another number of cells the record gets
  // no action.
  if (match.isPanelBooster() && match.matchLen() != 1) return nullptr;
  switch (match.type) {
    case M::TYPE_SIMPLE:
      if (match.matchType == T::TILE_SPEC_ONE) return make<CreateChikkenAction>(first, second, match);
      return make<SimpleMatchAction>(match);
    case M::FOR_BOOSTER_CREATE:
      return make<BoosterCreationAction>(first, second, match);
    case M::TYPE_DOUBLE:
      return make<CreateDoubleTileAction>(first, second, match);
    case M::TYPE_BOTTLE:
      return make<CreateBottleJamTileAction>(first, second, match);
    case M::TYPE_PLATFORM:
      return make<PlatformDeleteAction>(match);
    case M::TYPE_SOCK:
      return make<SockNewAction>(match);
    case M::TYPE_DOWN:
      return make<NutDropToTubeAction>(match);

    case M::TYPE_BOOSTER:
      return firingOf(match, first, second);
    case M::TYPE_ACT_BY_BOOSTER:
      // A stone reached by a booster may be a booster itself and then fires in turn. Any other is
      // cleared like a plain match, while TYPE_BOOSTER has no such fallback.
      if (const auto firing = firingOf(match, first, second)) return firing;
      return make<SimpleMatchAction>(match);
    case M::TYPE_MEGA_BOOSTER:
      return make<MegaBoosterAction>(first, second, match);
    case M::TILE_AFTER_CK_CHANGE_BOOSTER:
      // The stones to create are described only in someData, so without it there is nothing to
      // build.
      if (!match.someData) return nullptr;
      return make<CreateSpecStonesAction>(match.someData->specSymbolArr, match.someData->delDouble,
                                          match.someData->isNeedCheckForTasks);
    case M::TYPE_END_LVL:
      return make<EndLevelBoosterActivation>(match);

    case M::TYPE_MB_ROMB:
      return make<MBRombAction>(match);
    case M::TYPE_MB_CROSS:
      return make<MBPlusAction>(match);
    case M::TYPE_MB_TRIANGLE:
      return make<MBTriangleAction>(match);
    case M::TILE_MB_SECOND_BOOSTER:
      // Reset before the action is made, so that its particles are counted from zero and the last
      // one can be told.
      _colorRemovedStones = 0;
      return make<SecondBoosterAction>(match);
    case M::TYPE_MB_COLOR_CHANGER:
      _colorChangedStones = 0;
      return make<ColorChangerAction>(match);
    case M::TYPE_MB_FORE_BOOSTER:
      return make<ForeBoosterAction>(match);
    default:
      return nullptr;
  }
}

void ActionHandlerNew::flyToTasksPrepare(const Ref<StoneBase>& stone) {
  // No listener is given, so the default one removes the action, and the wave stays open until the
  // preparation has ended.
  startInWave(make<PrepTileToFlyAction>(stone));
}

void ActionHandlerNew::startColorChangeAction(const Ref<StoneBase>& stone, const StoneInfo& info) {
  // Counted before the start, because the action may end inside startInWave(). Counting afterwards
  // would take the number to -1 and miss the signal.
  ++colorChangePlatforms_;
  startInWave(make<ColorChangePlatfAction>(stone, info), bind(this, &ActionHandlerNew::onOneColorChangeDone));
}

void ActionHandlerNew::onOneColorChangeDone(BaseAction* action) {
  // This listener replaces the default one, so it must take the action off the list itself. It
  // does not end the wave; whoever waits for the repainting listens to allColorsChanged.
  remAction(*action);
  if (--colorChangePlatforms_ == 0) allColorsChanged.dispatch();
}

void ActionHandlerNew::startCreateZephyr(const Ref<StoneBase>& target, const Ref<StoneBase>& parent) {
  // The new layer lies on the target's own cell. The parent serves only to find the direction of
  // the appearance.
  const StoneInfo zephyr{.col = target->col,
                         .row = target->row,
                         .type = T::BACK_ZEPHYR,
                         .isNeedAnimateAppearance = true,
                         .appearDir = ZephyrTilesManager::getCreationDir(*parent, *target),
                         .zephyrNum = 1};
  startInWave(make<CreateZephyrAction>(target, zephyr), bind(this, &ActionHandlerNew::zephyrActionDone));
}

void ActionHandlerNew::zephyrActionDone(BaseAction* action) {
  // Removed before the signal, so a listener that looks at the list or starts something new no
  // longer finds this action there.
  remAction(*action);
  zephyrShowEnded.dispatch();
}

void ActionHandlerNew::roadMoveAction(const Ref<RoadObject>& road, std::vector<MovedTile> moves,
                                      std::optional<MovedTile> endMove) {
  // Several roads may move side by side, and each is counted before it starts, in case it ends at
  // once.
  ++roadMoved_;
  startOutsideWave(make<MoveRoadStonesAction>(road, std::move(moves), std::move(endMove)),
                   bind(this, &ActionHandlerNew::endRoadMove));
}

void ActionHandlerNew::endRoadMove(BaseAction* action) {
  remAction(*action);
  // With three roads under way, the first two ends leave 2 and 1 and return here; the third
  // reaches 0 and lets the stones fall.
  if (--roadMoved_ > 0) return;
  // Lowered before the fall begins, so whatever the fall sets off finds the board no longer marked
  // as changing.
  loc()->isChangingProcess = false;
  loc()->tileManager->dropDownTiles();
}

void ActionHandlerNew::shuffleSecAction() {
  // Runs outside the wave: its end is told through the tile manager, and allActionsEnded stays
  // silent.
  startOutsideWave(make<TilesNewShuffleAction>(), bind(this, &ActionHandlerNew::onEndTilesShuffle));
}

void ActionHandlerNew::onEndTilesShuffle(BaseAction* action) {
  remAction(*action);
  // Uses the signal for finished tile moves, so its listeners go on after a shuffle as they do
  // after other moves.
  loc()->tileManager->onAllTileMovesDone.dispatch();
}

void ActionHandlerNew::createEndLevelActions() {
  startOutsideWave(make<ActivateBoosters>(), bind(this, &ActionHandlerNew::endBoostersAction));
}

// Needs no action as an argument, so it can also be called directly to complete the level without
// the bonus pass.
void ActionHandlerNew::endBoostersAction() { loc()->completeEvent.dispatch(); }

void ActionHandlerNew::destroy() {
  // A new EventSender of this class has to be added to this list; the base destroys its own
  // allActionsEnded.
  for (EventSender* signal :
       {&allColorsChanged, &zephyrShowEnded, &allColorsAreChanged, &allColorsAreRemoved}) {
    signal->destroy();
  }
  ActionHandlerBase::destroy();
}
