#pragma once

namespace ScreenNames {
constexpr const char* LEVELS = "levels";  // browser of developer builds
constexpr const char* LEVEL_EDITOR = "levelEditor";
constexpr const char* LEVEL_PACK = "levelPack";  // the level map
constexpr const char* LEVEL_SCREEN = "levelScreen";
constexpr const char* MAIN_MENU = "mainMenu";
constexpr const char* TEST = "testMenu";
}  // namespace ScreenNames
