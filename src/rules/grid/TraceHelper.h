#pragma once
#include <string>

#include "rules/grid/StoneGrid.h"
#include "rules/levels/ElementTask.h"
#include "rules/matches/MatchList.h"

// The board in words, for the log and for tools.
class TraceHelper {
 public:
  static std::string traceStone(const StoneBase& stone);
  static std::string traceStoneFull(const StoneBase& stone);  // with its neighbours
  static std::string traceBackTile(const BackTileBase& tile);
  static std::string traceGrid(const StoneGrid& grid);
  static std::string traceArray(const CodeGrid& codes);
  static std::string traceForMatches(const MatchList& matches);
  static std::string elementTasks(const std::vector<ElementTask>& goals) { return tasksText(goals, true); }
};
