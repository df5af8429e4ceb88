#pragma once
#include <vector>

#include "framework/Controller.h"
#include "rules/levels/Cell.h"

class ScoreShowView;
class StoneBase;
struct OneMatchData;

// Turns the records of a move into points and into progress on the dial of stars, and floats the points
// over the board. A record is scored while its stones are still on the grid.
class ScoreManager : public Controller {
 public:
  // The two stones are those of the player's swap.
  void addScore(const OneMatchData& matchData, const Ref<StoneBase>& firstTile = nullptr,
                const Ref<StoneBase>& secondTile = nullptr);
  int levelScore = 0;

  static int calculateScore(const OneMatchData& matchData);  // a tenth of its points
  static int calculateGrabCount(const OneMatchData& matchData);
  static Cell getScoreElementPosition(const OneMatchData& matchData,
                                      const Ref<StoneBase>& firstTile = nullptr,
                                      const Ref<StoneBase>& secondTile = nullptr);

 private:
  void showPoints(int points, Cell cell);
  void onShowEnd(Object* view);

  std::vector<Ref<ScoreShowView>> _soreContainer;  // the numbers that float now
};
