/*
 * Ties the editor's objects over several cells to their stones and to the pieces that show them. A
 * stone's specialID leads to the record in multiTilesInfo, and the record's id and type lead to
 * the piece in viewMultiTilesVec. Removing an object goes through all three: stones, record,
 * piece.
 */
#include "rules/levels/EditorMulTitilesManager.h"

#include <algorithm>

#include "rules/grid/Solver.h"

namespace {
// Cells without a stone are skipped, so `use` gets a real stone each time.
template <class F>
void forStonesIn(int col, int row, SpecialElemsTask::Dimensions size, F&& use) {
  for (int y = row; y < row + size.height; ++y) {
    for (int x = col; x < col + size.width; ++x) {
      if (const Ref<StoneBase> stone = Solver::getInstance().getStone(x, y)) use(stone);
    }
  }
}
}  // namespace

Stones EditorMulTitilesManager::getStonesAsSamePlatformColor(const SpecialElemsTask& platform) {
  Stones wanted;
  const std::vector<int> types = platform.getTypesOfElemTasks();
  // Looks only at the row over the object: at column 2, row 5 and width 3 these are cells 2 to 4
  // of row 4. With goals of types 3, 3 and 5 a stone of type 3 goes in twice.
  forStonesIn(platform.pos.col, platform.pos.row - 1, {platform.dimensions.width, 1},
              [&](const Ref<StoneBase>& stone) {
                wanted.insert(wanted.end(), std::ranges::count(types, stone->type), stone);
              });
  return wanted;
}

void EditorMulTitilesManager::switchTilesByDimensions(int col, int row, int dimWidth, int dimHeight, int id,
                                                      bool isRandNonFixed) {
  forStonesIn(col, row, {dimWidth, dimHeight}, [&](const Ref<StoneBase>& stone) {
    // Random mode ignores `id` and asks the Solver for a type for each stone.
    editor_.switchToElement(stone, isRandNonFixed ? Solver::getInstance().getStoneType() : id,
                            !isRandNonFixed);
  });
}

void EditorMulTitilesManager::addToTilesSpecId(int id, Cell pos, SpecialElemsTask::Dimensions dim,
                                               int tileSpecType) {
  forStonesIn(pos.col, pos.row, dim, [&](const Ref<StoneBase>& stone) {
    if (stone->type == tileSpecType) stone->specialID = id;
  });
}

void EditorMulTitilesManager::remMultyTilesObjByTile(const Ref<StoneBase>& stone) {
  const SpecialElemsTask* found = getMultyTilesObjByTile(stone);
  if (!found) return;
  // A copy, because erase_if below removes the record that `found` points to, and its id is still
  // needed afterwards.
  const SpecialElemsTask object = *found;
  switchTilesByDimensions(object.pos.col, object.pos.row, object.dimensions.width, object.dimensions.height,
                          0, true);
  std::erase_if(editor_.multiTilesInfo, [&](const SpecialElemsTask& other) { return other.id == object.id; });
  remViewMultyTilesObjByObjId(object.id);
}

void EditorMulTitilesManager::remViewMultyTilesObjByObjId(int id) {
  std::erase_if(editor_.viewMultiTilesVec, [&](const Ref<BaseMultiTile>& piece) {
    if (piece->id != id) return false;
    piece->destroy();
    return true;
  });
}

Ref<BaseMultiTile> EditorMulTitilesManager::getViewMultyTileObjByStone(const Ref<StoneBase>& stone) const {
  return getViewMultiTileObjByTask(getMultyTilesObjByTile(stone));
}

Ref<BaseMultiTile> EditorMulTitilesManager::getViewMultiTileObjByTask(
    const SpecialElemsTask* platform) const {
  if (!platform) return nullptr;
  const auto& pieces = editor_.viewMultiTilesVec;
  // Searched from the back, so of several matches the one added last wins.
  const auto found = std::find_if(pieces.rbegin(), pieces.rend(), [&](const Ref<BaseMultiTile>& piece) {
    return piece->id == platform->id && piece->type == platform->type;
  });
  return found == pieces.rend() ? nullptr : *found;
}

SpecialElemsTask* EditorMulTitilesManager::getMultyTilesObjByTile(const Ref<StoneBase>& stone) const {
  // A negative specialID marks a stone that belongs to no object.
  if (!stone || stone->specialID < 0) return nullptr;
  const auto found = std::ranges::find(editor_.multiTilesInfo, stone->specialID, &SpecialElemsTask::id);
  return found == editor_.multiTilesInfo.end() ? nullptr : &*found;
}
