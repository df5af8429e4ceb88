#pragma once
#include "app/Main.h"
#include "basics/DeviceAdapt.h"
#include "framework/View.h"
#include "platform/display/TextField.h"
#include "play/LevelLayers.h"
#include "support/PlayedBoard.h"

// What the tests around the board look at.

inline const Rows STILL_BOARD = {"1 2 1 3 4", "3 1 4 5 2", "4 5 2 3 1", "2 3 1 4 5"};

// Windows from the widest to the narrowest that the game is made for.
struct WindowSize {
  int width, height;
  std::string name() const { return std::to_string(width) + 'x' + std::to_string(height); }
};
inline std::string nameOfWindow(const testing::TestParamInfo<WindowSize>& info) { return info.param.name(); }

inline std::vector<std::string> textsOf(const View& view) {
  std::vector<std::string> texts;
  for (const auto& field : all<TextField>(*view.content)) texts.push_back(field->text());
  return texts;
}

// In stage units.
inline Rect areaOf(const Node& node) { return node.getBounds(PlayedBoard::level()->layers->gameMenu.get()); }

inline bool overlap(const Rect& a, const Rect& b) {
  return a.left < b.right() && b.left < a.right() && a.top < b.bottom() && b.top < a.bottom();
}

inline bool isOnTheStage(const Rect& area) {
  return area.left >= 0 && area.top >= 0 && area.right() <= Main::stageWidth &&
         area.bottom() <= Main::stageHeight;
}
