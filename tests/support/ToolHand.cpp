/*
 * Turns the use of a booster into touches: the panel button is tapped, then the target cell is
 * touched, with a chooser touched before the cell for designer and after it for painter and
 * iceCream. Buttons and choosers are looked up in the current level at each call. Two helpers
 * write and patch boards as rows of numbers.
 */
#include "support/ToolHand.h"

#include <sstream>

#include "hud/tools/FirstBomb.h"
#include "hud/tools/ForeBomb.h"
#include "hud/tools/SecBomb.h"
#include "hud/tools/ThirdBomb.h"
#include "play/LevelLayers.h"
#include "ui/buttons/AnimTouchButton.h"

namespace {
constexpr int POP_FRAMES = 20;
}

Ref<BonusIcon> ToolHand::button(Tool tool) {
  const auto level = PlayedBoard::level();
  const Ref<BonusIcon> buttons[] = {level->buttonFirstBooster, level->buttonSecondBooster,
                                    level->buttonThirdBooster, level->buttonForeBooster};
  // designer is 1 and takes index 0; iceCream is 4 and takes index 3.
  return buttons[tool - 1];
}

std::vector<Ref<AnimTouchButton>> ToolHand::choosers() {
  auto found = all<AnimTouchButton>(*PlayedBoard::level()->layers->gameMenu);
  std::erase_if(found, [](const auto& chooser) { return !chooser->touchable(); });
  return found;
}

Point ToolHand::middleOf(const AnimTouchButton& chooser) {
  return chooser.localToStage({0, DeviceAdapt::adaptSize(-75)});
}

void ToolHand::touch(Point place) {
  board_.driver.down(place.x, place.y);
  board_.driver.up();
}

void ToolHand::tap(Tool tool) {
  touch(button(tool)->content->localToStage({DeviceAdapt::adaptSize(100), DeviceAdapt::adaptSize(100)}));
}

void ToolHand::choose(int choice) {
  ASSERT_TRUE(board_.driver.until([] { return !choosers().empty(); }, 60)) << "Nothing is on offer";
  board_.driver.step(POP_FRAMES);
  for (const auto& chooser : choosers()) {
    const int side = chooser->rotation() < 0 ? LEFT : RIGHT;
    // A negative choice names a side, so the id of a shape or colour must not be negative.
    if (choice == (choice < 0 ? side : chooser->setTileId)) return touch(middleOf(*chooser));
  }
  FAIL() << "No button for " << choice;
}

void ToolHand::use(Tool tool, Cell target, int choice) {
  tap(tool);
  if (tool == designer) choose(choice);
  board_.driver.step(POP_FRAMES);
  touch(PlayedBoard::placeOf(target));
  if (tool == painter || tool == iceCream) choose(choice);
}

Rows plainRows(int columns, int rows) {
  Rows plain(rows);
  // Row 0 begins 1 2 3 4 5 and row 1 begins 3 4 5 1 2, so neighbours differ both along a row and
  // down a column.
  for (int row = 0; row < rows; ++row)
    for (int col = 0; col < columns; ++col)
      plain[row] += (col ? " " : "") + std::to_string((col + 2 * row) % 5 + 1);
  return plain;
}

void put(Rows& rows, Cell cell, int code) {
  // The row is emptied here and rebuilt word by word; a column past its end changes no code.
  std::istringstream words(std::exchange(rows[cell.row], ""));
  for (int col = 0, old; words >> old; ++col)
    rows[cell.row] += (col ? " " : "") + std::to_string(col == cell.col ? code : old);
}
