/*
 * Provides the weapons of the booster tests and an observer for what they do. placeOn writes
 * boosters into the rows before the board is opened from them, and fire then sets them off by a
 * tool, a swipe or a tap. A WaveWatch is made between opening and firing, because it lists the
 * stones present at that moment; follow then steps the driver until the wave is over.
 */
#pragma once
#include "play/waves/ActionHandlerNew.h"
#include "support/ToolHand.h"

constexpr int BOMB = TilesInfo::TILE_NOCOLOR_BOMB, CROSS = TilesInfo::TILE_NOCOLOR_CROSS_ARROW;
constexpr int UPRIGHT = TilesInfo::TILE_NOCOLOR_VERT_ARROW, LYING = TilesInfo::TILE_NOCOLOR_HOR_ARROW;
constexpr int KILLER = TilesInfo::TILE_COLOR_KILLER;

// A booster, a pair of them or a panel booster, to be fired on a cell.
struct Weapon {
  std::string name;
  // Zero means none: a single booster has only the first, a panel tool neither.
  int first = 0, second = 0;  // boosters; the first comes to the cell from its right
  ToolHand::Tool tool{};
  int choice = 0;

  void placeOn(Rows& tiles, Cell cell) const {
    // In a pair the second waits in the cell and the first stands to its right, so the cell must
    // not be in the last column.
    if (first) put(tiles, cell, second ? second : first);
    if (second) put(tiles, cell + Cell{1, 0}, first);
  }
  void fire(PlayedBoard& board, Cell cell) const {
    if (tool) {
      // Stocked here, so that the shot does not depend on what is left from earlier ones.
      ToolHand::button(tool)->stock() = 3;
      return ToolHand(board).use(tool, cell, choice);
    }
    // Moves the first booster left onto the second.
    if (second) return board.swipe(cell + Cell{1, 0}, cell);
    board.tap(cell);
    ToolHand(board).touch(board.placeOf(cell));
  }
};

inline void PrintTo(const Weapon& weapon, std::ostream* out) { *out << weapon.name; }

inline std::vector<Weapon> allWeapons() {
  std::vector<Weapon> all{
      {"bomb", BOMB}, {"lying", LYING}, {"upright", UPRIGHT}, {"cross", CROSS}, {"killer", KILLER}};
  // b starts at a, so each pair occurs once, in list order: 5 + 4 + 3 + 2 + 1 = 15. The bounds
  // stay at 5 while the list grows, so pairs are not paired again.
  for (int a = 0; a < 5; ++a)
    for (int b = a; b < 5; ++b) all.push_back({all[a].name + '_' + all[b].name, all[a].first, all[b].first});
  all.insert(all.end(), {{"rhombus", 0, 0, ToolHand::designer, TilesInfo::TILE_MB_ROMB_BOMB},
                         {"plus", 0, 0, ToolHand::designer, TilesInfo::TILE_MB_PLUS_BOMB},
                         {"triangle", 0, 0, ToolHand::designer, TilesInfo::TILE_MB_TRIANGLE_BOMB},
                         {"pistol", 0, 0, ToolHand::pistol},
                         {"painter", 0, 0, ToolHand::painter, TilesInfo::TILE_FORE},
                         {"ice_left", 0, 0, ToolHand::iceCream, ToolHand::LEFT},
                         {"ice_right", 0, 0, ToolHand::iceCream, ToolHand::RIGHT}});
  return all;
}

// The name must be in the list, as the result of the search is not checked. "bomb_cross" is there,
// "cross_bomb" is not.
inline Weapon weapon(const std::string& name) {
  const auto all = allWeapons();
  return *std::ranges::find(all, name, &Weapon::name);
}

// Follows the stones that are on the board when it is made through the next wave of actions.
class WaveWatch {
 public:
  struct Gone {
    Ref<StoneBase> stone;
    int frame;  // since the wave began
  };

  WaveWatch() {
    PlayedBoard::solver().forEachStone([&](const Ref<StoneBase>& stone) { present_.push_back(stone); });
  }

  void follow(Driver& driver) {
    ActionHandlerNew& handler = *PlayedBoard::level()->actionHandler;
    // Waits for the first action; frame 0 is counted from there and not from the touch.
    ASSERT_TRUE(driver.until([&] { return handler.getActions() > 0; }, 60)) << "Nothing fires";
    for (frames = 0; handler.getActions() > 0; ++frames, driver.step()) {
      // Makes an endless wave fail instead of hanging the test.
      ASSERT_LT(frames, 1200) << "The wave does not end: " << *handler.getActionsStr();
      std::erase_if(present_, [&](const Ref<StoneBase>& stone) {
        // A stone counts as gone once its own cell no longer holds it. It then leaves present_, so
        // it is noted once.
        if (PlayedBoard::stone(stone->coordinats()) == stone) return false;
        gone.push_back({stone, frames});
        return true;
      });
      // Overwritten in each frame, so after the loop it shows the last one in which actions still
      // ran.
      rows = PlayedBoard::rows();
    }
  }

  // "column,row@frame" in the order of leaving.
  std::string order() const {
    std::string text;
    for (const auto& [stone, frame] : gone)
      text += (text.empty() ? "" : " ") + std::to_string(stone->col) + ',' + std::to_string(stone->row) +
              '@' + std::to_string(frame);
    return text;
  }

  std::vector<Gone> gone;
  int frames = 0;  // its length
  Rows rows;       // just before the stones fall

 private:
  // Only shrinks: stones that appear later are not followed.
  Stones present_;
};
