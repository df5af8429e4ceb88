#include "Bench.h"
#include "platform/base/Errors.h"
#include "platform/data/Numbers.h"
#include "platform/device/Driver.h"
#include "rules/grid/Solver.h"
#include "rules/matches/PossiblesSolver.h"

namespace {

// Microseconds of one of many calls, and how often one takes memory.
template <class F>
void measure(const std::string& name, int times, F&& call) {
  const std::function<void()> all = [&] {
    for (int i = 0; i < times; ++i) call();
  };
  const long before = Driver::allocations();
  const double time = milliseconds(all), taken = double(Driver::allocations() - before);
  figure(name, time * 1000 / times, "us");
  figure("heap allocations of " + name, taken / times, "allocations");
}

const Bench board("board", [] {
  seedRandom(1);
  EditingLevelData level;
  level.colors = {1, 2, 3, 4, 5};
  level.tilesArr = level.backTilesArr = level.specTilesArr = StoneGrid::createEmptyArr(9, 8);
  Solver& solver = Solver::getInstance();

  int found = 0;
  solver.init(level);  // only drawn, not dealt: it holds many matches
  measure("all matches", 100000, [&] { found += solver.lookForMatches().size(); });
  solver.setupGrid();
  measure("all possible moves", 100000, [&] {
    const BoardCells cells = solver.cells();
    const PossiblesSolver possibles(cells);
    for (int row = 0; row < solver.vertLen(); ++row) {
      for (int col = 0; col < solver.horLen(); ++col)
        found += possibles.getCombinationFromPos(col, row).size();
    }
  });
  measure("first board", 2000, [&] {
    solver.init(level);
    solver.setupGrid();
  });
  if (found == 0) throw Error("Nothing was found");  // also keeps the compiler from leaving the work out
});

}  // namespace
