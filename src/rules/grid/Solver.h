#pragma once
#include "rules/grid/RefillGrid.h"
#include "rules/grid/RoadObject.h"
#include "rules/levels/EditingLevelData.h"
#include "rules/matches/MatchList.h"
#include "rules/matches/MatchesManager.h"
#include "rules/matches/PossibleMatchInfo.h"

// The one board of the game. The played level, the level editor and previews set it up in turn.
class Solver : public RefillGrid {
 public:
  static Solver& getInstance();

  MatchesManager matchesMan{*this};
  Stones additionTilesToDelete;           // boosters that the end of a won level fires at the next step
  std::vector<Ref<RoadObject>> roadsVec;  // conveyors

  // Takes colours, rules and grids of a level; random cells are drawn, not yet dealt.
  void init(const EditingLevelData& data);
  void init(const CodeGrid& source, const CodeGrid& backTiles, const CodeGrid& specGrid,
            const std::vector<OtherTileData>& otherTiles = {});
  void destroyTiles();  // and lets go of every piece

  // Deals the random stones until there is no match and a possible move. `fixedColors`: types of the first
  // new stones, for a lesson.
  void setupGrid(const std::vector<SpecialElemsTask>& objects = {}, std::vector<int> fixedColors = {});
  // Deals the movable stones until there is no match and a possible move; a board that cannot be dealt ends
  // the level as lost.
  void makeTilesShuffle();
  void dealMovableStones();            // once, whatever comes of it
  Stones gridToRandomizedVec() const;  // the movable stones, mixed

  MatchList lookForMatches() const;
  bool lookForPossibles() const;
  // The neighbour with which this cell's stone would change places to make a line, or none.
  Ref<StoneBase> getStoneToTurnFromPos(int col, int row) const;
  Stones lookForPlatformTiles() const;                    // what stands on a basket that wants it
  bool isWantedByPlatform(const StoneBase& stone) const;  // by the basket right below

  // The move to show as a hint: one of the longest of the board, or the longest of one cell.
  std::optional<PossibleMatchInfo> getCombiation() const;
  std::optional<PossibleMatchInfo> getCombiation(int col, int row) const;

 private:
  Solver() = default;
};
