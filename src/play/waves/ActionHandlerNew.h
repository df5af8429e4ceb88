#pragma once
#include "play/waves/ActionHandlerBase.h"
#include "rules/grid/MovedTile.h"
#include "rules/matches/MatchesNewData.h"

struct RoadObject;
struct StoneInfo;

// Where every action of the played level begins.
class ActionHandlerNew : public ActionHandlerBase {
 public:
  // For each record: hits its neighbours, settles what it creates, scores it and lists its action. Then
  // starts the actions. They may call this again.
  void parseMatchCreateActions(MatchesNewData data);
  void parseMatchCreateActions(OneMatchData match);  // one record without swapped stones
  // The same for a step of a move, which always leads to allActionsEnded, even if it holds nothing to do.
  void startWave(MatchesNewData data);

  void remCountersFromNieghb(const Ref<StoneBase>& stone);  // one hit; only obstacles feel it
  void removeLockCounters(const Ref<StoneBase>& stone);     // one layer, if it has any
  void remCountersByBomb(const Ref<StoneBase>& stone);      // both, and starts what they listed
  void flyToTasksPrepare(const Ref<StoneBase>& stone);

  // What happens on a still board.
  void startColorChangeAction(const Ref<StoneBase>& stone, const StoneInfo& info);
  void startCreateZephyr(const Ref<StoneBase>& target, const Ref<StoneBase>& parent);
  // After the last road has moved, the stones fall.
  void roadMoveAction(const Ref<RoadObject>& road, std::vector<MovedTile> moves,
                      std::optional<MovedTile> endMove = std::nullopt);
  void shuffleSecAction();
  void createEndLevelActions();  // one pass of the bonus after a win
  void endBoostersAction();      // the level is complete

  void destroy() override;

  EventSender allColorsChanged{this};  // the last colour platform has repainted its stone
  EventSender zephyrShowEnded{this};

  // Particles of the painter and of the colour booster that are still flying. They count themselves, and
  // the last one tells.
  int _colorChangedStones = 0, _colorRemovedStones = 0;
  EventSender allColorsAreChanged{this}, allColorsAreRemoved{this};

 private:
  Ref<BaseAction> actionFor(const OneMatchData& match, const Ref<StoneBase>& first,
                            const Ref<StoneBase>& second);
  void tryNeighbourAction(const OneMatchData& match, const Ref<StoneBase>& second);
  void hitCookies(const Ref<StoneBase>& stone);
  void clearSpentObstacle(const Ref<StoneBase>& stone);

  void onOneColorChangeDone(BaseAction* action);
  void zephyrActionDone(BaseAction* action);
  void endRoadMove(BaseAction* action);
  void onEndTilesShuffle(BaseAction* action);

  int roadMoved_ = 0, colorChangePlatforms_ = 0;  // under way
};
