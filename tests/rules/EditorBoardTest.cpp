/*
 * Checks how the level editor's managers keep the board, the list of placed objects and the
 * records of single cells in step. Editor stands in for the real editor: the object manager
 * changes cells through its switchToElement(), which lays new stones into the shared Solver. The
 * other managers are never handed the editor and find the open one by themselves, so one must
 * exist while they work. The last test follows the board, move count and falling tiles into the
 * AppData as the level to play.
 */
#include <gmock/gmock.h>

#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/EditorContiniusTilesManager.h"
#include "rules/levels/EditorMulTitilesManager.h"
#include "rules/levels/EditorOtherTilesManager.h"
#include "rules/player/AppData.h"
#include "support/Boards.h"

using testing::AllOf;
using testing::ElementsAre;
using testing::Ge;
using testing::Le;

namespace {

struct Editor : EditorBoard {
  // Makes a new stone instead of changing the old one, so a Ref taken before the switch no longer
  // names what lies in the cell. The last two arguments don't matter here.
  void switchToElement(const Ref<StoneBase>& stone, int tileType, bool fixed, int, bool) override {
    const auto other = std::make_shared<StoneBase>();
    other->setParams(tileType, stone->col, stone->row);
    other->marked = fixed;
    Solver::getInstance().putStone(stone->col, stone->row, other);
  }
  // Puts the object on the board, as a tool of the editor does.
  void place(const SpecialElemsTask& object) {
    // The data and its view are added together, so that both lists keep the same order and length.
    // The id is given after the cells are switched, when the new stones already lie there.
    multiTilesInfo.push_back(object);
    viewMultiTilesVec.push_back(std::make_shared<BaseMultiTile>(object));
    const auto [width, height] = object.dimensions;
    objects.switchTilesByDimensions(object.pos.col, object.pos.row, width, height, object.type);
    objects.addToTilesSpecId(object.id, object.pos, object.dimensions, object.type);
  }
  EditorMulTitilesManager objects{*this};
};

class EditorBoardTest : public testing::Test {
 protected:
  // Declared before editor, so the board is filled by the time the editor is built. It has four
  // columns and three rows.
  Solver& solver = boardOf({"1 2 3 4", "2 3 4 5", "3 4 5 6"});
  Editor editor;
};

TEST_F(EditorBoardTest, AnObjectGoesAsAWhole) {
  editor.place({.id = 0, .type = 15, .pos = {0, 0}, .dimensions = {1, 1}});
  editor.place({.id = 1, .type = 11, .pos = {1, 1}, .dimensions = {3, 1}});
  const Ref<BaseMultiTile> basket = editor.viewMultiTilesVec[1];
  // Column 3 is the basket's last cell, as it starts at 1 and is 3 wide. The candy right above it
  // is a plain 4.
  const Ref<StoneBase> cell = solver.getStone(3, 1), candy = solver.getStone(3, 0);
  EXPECT_TRUE(cell->marked);
  EXPECT_EQ(editor.objects.getViewMultyTileObjByStone(cell), basket);
  editor.objects.getMultyTilesObjByTile(cell)->elementTasks = {{4, 2}};
  EXPECT_EQ(EditorMulTitilesManager::getStonesAsSamePlatformColor(editor.multiTilesInfo[1]), Stones{candy});

  editor.objects.remMultyTilesObjByTile(candy);
  EXPECT_EQ(editor.multiTilesInfo.size(), 2u) << "a plain stone belongs to none";
  // One cell is enough to remove the whole object from both lists. basket is held by its own Ref,
  // so it can still be asked whether it was freed.
  editor.objects.remMultyTilesObjByTile(cell);
  EXPECT_TRUE(basket->isFree());
  ASSERT_EQ(editor.multiTilesInfo.size(), 1u);
  ASSERT_EQ(editor.viewMultiTilesVec.size(), 1u);
  EXPECT_EQ(editor.viewMultiTilesVec[0]->id, 0);
  for (int col = 1; col < 4; ++col) {
    // Cells given up by the object get ordinary candies that are not fixed, so they would be saved
    // as 0.
    EXPECT_THAT(solver.getStone(col, 1)->type, AllOf(Ge(1), Le(6)));
    EXPECT_FALSE(solver.getStone(col, 1)->marked);
  }
  EXPECT_EQ(solver.getStone(0, 0)->type, 15);
}

TEST_F(EditorBoardTest, ACellHasOneRecord) {
  const std::vector<OtherTileData> others = {{.type = 70, .col = 3, .row = 3}};
  EditorOtherTilesManager records(&others);
  EXPECT_FALSE(records.getOtherTile(3, 3)) << "the open editor's own list counts";
  records.addOtherTile(70, 1, 2, 4);
  records.addOtherTile(70, 2, 2, 5);
  // The same cell again: the record with 4 is dropped and the one with 7 goes to the end, so two
  // records remain.
  records.addOtherTile(70, 1, 2, 7);
  ASSERT_EQ(editor.otherTilesData.size(), 2u);
  EXPECT_EQ(editor.otherTilesData.back(), *records.getOtherTile(1, 2));
  EXPECT_EQ(records.getOtherTile(1, 2)->int_param_1, 7);
  records.removeOtherTile(1, 2);
  EXPECT_FALSE(records.getOtherTile(1, 2));
}

TEST_F(EditorBoardTest, ItsLevelBecomesTheCurrentOne) {
  const auto data = make<AppData>();
  editor.lvlNum = 33;
  editor.movesCount = 12;
  // The total, the moves and the limit on stage turn up in the level's entry for type 14 below;
  // currentCount does not.
  editor.dropDonwObj = {.totalCount = 5, .minMoves = 2, .maxMoves = 4, .maxOnStage = 1, .currentCount = 3};
  editor.continTiles = {EditorContiniusTilesManager::createData(14)};
  // Only a marked stone keeps its kind in the level. This one is a 3, and the rest are written as
  // 0.
  solver.getStone(1, 1)->marked = true;
  EditingLevelDataManager(*data).createEditingLvlDataFromEditor();
  EXPECT_EQ(data->levelNum, 33);
  EXPECT_EQ(data->editorMoveCount, 12);
  const EditingLevelData& level = data->editingLevelData;
  EXPECT_EQ(level.moves, 12);
  EXPECT_THAT(level.tilesArr,
              ElementsAre(ElementsAre(0, 0, 0, 0), ElementsAre(0, 3, 0, 0), ElementsAre(0, 0, 0, 0)));
  EXPECT_THAT(level.contTiles, ElementsAre(ContiniusTiles{14, 5, 2, 4, 1}));
}

}  // namespace
