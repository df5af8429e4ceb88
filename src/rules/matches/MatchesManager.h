#pragma once
#include "rules/grid/StoneInfo.h"
#include "rules/matches/MatchesNewData.h"

class Solver;

// Turns the board after one step of a move into typed records, and answers what a match creates and where.
class MatchesManager {
 public:
  explicit MatchesManager(Solver& solver) : solver_(solver) {}

  // The stones are those that the player swapped, or twice the same one for a second tap; none in a cascade.
  MatchesNewData getMatchesData(const Ref<StoneBase>& firstStone = nullptr,
                                const Ref<StoneBase>& secondStone = nullptr);
  // Records beside a sock go into the sock; their stones get marked until clearSockMarks().
  void formatMatchesBySock(std::vector<OneMatchData>& matches) const;
  // To be called when the actions of a step have ended: boosters may take all stones again.
  void clearSockMarks() const;

  // Finds the shape that decides which booster the match creates.
  void getMaxSimpleForm(OneMatchData& match) const;
  // Where a match creates its stone: the cell that was swapped into, in a cascade the second stone, else
  // the first one that can move. None if none can.
  std::optional<StoneInfo> getBoosterCreationInfo(const Stones& stones, const Ref<StoneBase>& firstStone,
                                                  const Ref<StoneBase>& secondStone,
                                                  const std::vector<StoneInfo>& toCreate,
                                                  int typeForCreate) const;
  static bool canCreateSomefingTileInThis(const Ref<StoneBase>& firstStone, const Ref<StoneBase>& secondStone,
                                          const Ref<StoneBase>& stone, int index, bool needCreate,
                                          const std::vector<StoneInfo>& toCreate, const Stones& stones);
  static OneMatchData::MegaBooster getTwoBoostersAction(const StoneBase& a, const StoneBase& b);

  static Stones getVecStonesByCoord(const std::vector<Cell>& cells);  // cells without a stone are left out
  static int getMatchCount(const Stones& stones);                     // weight: double stones count twice
  static bool isVerticalMatch(const Stones& stones);                  // by the first three
  static bool isHorizontalMatch(const Stones& stones);
  static bool isHaveTileInMatch(const Ref<StoneBase>& stone, const Stones& stones);
  static bool isHaveInExtended(const StoneBase& stone, const std::vector<StoneInfo>& toCreate);

 private:
  void formatMatchesByPlatform(std::vector<OneMatchData>& matches) const;

  Solver& solver_;
};
