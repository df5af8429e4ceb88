/*
 * Takes single stones for a booster and hands them back to the action handler. hitStone() marks
 * the stone, has its record turned into an action, and then lets new stones appear for what was
 * collected in specSymbolArr.
 */
#include "actions/boosters/BoosterBaseAction.h"

#include "actions/matches/BackBreakableAction.h"
#include "actions/matches/Clearing.h"
#include "actions/matches/CreateSpecStonesAction.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/matches/MatchesManager.h"

bool BoosterBaseAction::tryRemStoneByBooster(const Ref<StoneBase>& stone) {
  if (!stone->canBoosterDeleteTile()) {
    handler().remCountersByBomb(stone);
    return false;
  }
  stone->isActivatedByBooster = true;
  // An egg that the list already contains isn't added again, so it leaves one chick.
  if (stone->type == TilesInfo::TILE_SPEC_ONE && !MatchesManager::isHaveInExtended(*stone, specSymbolArr))
    specSymbolArr.push_back({.col = stone->col,
                             .row = stone->row,
                             .type = TilesInfo::TILE_SPEC_FROM_ONE,
                             .isNeedAnimateAppearance = true,
                             .isDouble = true,
                             .doubleCounter = stone->tileCounter()});
  return true;
}

void BoosterBaseAction::crNewMatchDataForOneStone(const Ref<StoneBase>& stone, OneMatchData::Type typeMatch,
                                                  std::shared_ptr<CreateStonesData> someData) {
  OneMatchData match;
  match.type = typeMatch;
  match.coordinates = {stone->coordinats()};
  match.someData = std::move(someData);
  handler().parseMatchCreateActions(std::move(match));
}

void BoosterBaseAction::hitStone(const Ref<StoneBase>& stone) {
  if (!tryRemStoneByBooster(stone)) return;
  crNewMatchDataForOneStone(stone);
  // Runs after the stone's own action has started. The exchange empties the list, so the next hit
  // doesn't create these chicks again.
  if (!specSymbolArr.empty())
    make<CreateSpecStonesAction>(std::exchange(specSymbolArr, {}), Stones{stone})->doAction();
}

void BoosterBaseAction::useUpBooster(const Ref<StoneBase>& booster, bool breakBack) {
  clearStone(booster);
  // Reads the cell after the booster was cleared, and so relies on the stone still knowing its
  // column and row.
  if (breakBack) addAndStart(make<BackBreakableAction>(booster->col, booster->row));
}
