/*
 * Looks up, removes and adds records of single cells by column and row. Lookups read the list
 * chosen at construction, while changes go to the list of the editor that is open at the time of
 * the call.
 */
#include "rules/levels/EditorOtherTilesManager.h"

#include <algorithm>

#include "rules/levels/EditorBoard.h"

namespace {
auto standsAt(int col, int row) {
  return [=](const OtherTileData& tile) { return tile.col == col && tile.row == row; };
}
}  // namespace

EditorOtherTilesManager::EditorOtherTilesManager(const std::vector<OtherTileData>* otherTilesData)
    : otherTilesData_(EditorBoard::current() ? &EditorBoard::current()->otherTilesData : otherTilesData) {}

const OtherTileData* EditorOtherTilesManager::getOtherTile(int col, int row) const {
  // With neither an editor nor a given list, no cell has a record.
  if (!otherTilesData_) return nullptr;
  const auto found = std::ranges::find_if(*otherTilesData_, standsAt(col, row));
  return found == otherTilesData_->end() ? nullptr : &*found;
}

void EditorOtherTilesManager::removeOtherTile(int col, int row) {
  if (!EditorBoard::current()) return;
  auto& tiles = EditorBoard::current()->otherTilesData;
  const auto found = std::ranges::find_if(tiles, standsAt(col, row));
  if (found != tiles.end()) tiles.erase(found);
}

void EditorOtherTilesManager::addOtherTile(int type, int col, int row, int valOne) {
  if (!EditorBoard::current()) return;
  // Removing first keeps a cell from gathering a second record.
  removeOtherTile(col, row);
  EditorBoard::current()->otherTilesData.push_back(
      {.type = type, .col = col, .row = row, .int_param_1 = valOne});
}
