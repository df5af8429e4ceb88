/*
 * Turns the data of a level into the pieces that the editor shows and changes. `createBoard` hands
 * the grids to the solver, then makes a stone for each cell, the back tiles, the colour elements
 * of the columns and finally the objects that span several cells. The other functions serve later
 * edits: one adds the view of a single object, one recolours stones whose colour was taken away.
 */
#include "editor/EditorTilesCreator.h"

#include <algorithm>

#include "board/objects/MultiTile.h"
#include "editor/EditorLocation.h"
#include "play/TileCreator.h"
#include "rules/grid/Solver.h"
#include "rules/grid/TileFactory.h"

void EditorTilesCreator::createBoard(EditorLocation& editor, const EditingLevelData& level) {
  Solver& solver = Solver::getInstance();
  TileCreator& creator = TileCreator::getInstance();
  // The solver gets its colours before the grids, so that they are in place when it sets up the
  // board.
  editor.updateSolverColors();
  solver.init(level.tilesArr, level.backTilesArr, level.specTilesArr, level.otherTilesData);
  creator.startPosX = creator.startPosY = 0;
  creator._tileClickListener = nullptr;  // taps come through the touch manager alone

  for (int row = 0; row < solver.vertLen(); ++row) {
    for (int col = 0; col < solver.horLen(); ++col) {
      // The grid holds codes, not types. The factory decodes each one for editing, and the stone
      // is made from the model's type and details.
      const auto model = TileFactory::getStoneByCodedType({.action = GridPrepareData::ACT_EDIT,
                                                           .col = col,
                                                           .row = row,
                                                           .type = codeAt(level.tilesArr, col, row),
                                                           .specGrid = &level.specTilesArr});
      StoneInfo info = StoneInfo::of(*model);
      info.marked = model->marked;
      creator.addStone(model->type, col, row, &info);
    }
  }
  creator.createAfrerSetupBack();

  // Asked once before the loop, so that all columns get the same answer even if adding the first
  // one fills `colColors`.
  const bool isNew = editor.colColors.empty();
  for (int col = 0; col < solver.horLen(); ++col) editor._colColorsMan.addSelColorElem(col, isNew);
  createVisualPlatforms(editor);
}

void EditorTilesCreator::createVisualPlatforms(EditorLocation& editor) {
  TileCreator& creator = TileCreator::getInstance();
  const auto& objects = editor.multiTilesInfo;
  for (const auto& views :
       {creator.createPlatforms(objects), creator.createSocks(objects), creator.createSodas(objects)})
    editor.viewMultiTilesVec.insert(editor.viewMultiTilesVec.end(), views.begin(), views.end());
  // Views alone do not tie cells to an object; this registers the cells of each object under its
  // id.
  for (const SpecialElemsTask& object : objects)
    editor._multiTMan.addToTilesSpecId(object.id, object.pos, object.dimensions, object.type);
}

// Adds the view only, and nothing if none was made. Unlike `createVisualPlatforms` it does not
// register the object's cells.
void EditorTilesCreator::createOneVisualPlatform(EditorLocation& editor, const SpecialElemsTask& object) {
  if (const auto view = TileCreator::getInstance().createOnePlatform(object))
    editor.viewMultiTilesVec.push_back(view);
}

void EditorTilesCreator::replaceForbiddenColors(EditorLocation& editor, const std::vector<int>& colors) {
  const Solver& solver = Solver::getInstance();
  solver.forEachStone([&](const Ref<StoneBase>& stone) {
    // The last argument keeps bubbles and back tile and marks the stone as fixed. The new colour
    // is dealt by the stone's own column, so the solver must know the reduced colours before this
    // runs.
    if (std::ranges::count(colors, stone->type))
      editor.switchToElement(stone, solver.getStoneTypeByCol(stone->col), false, -1, true);
  });
}
