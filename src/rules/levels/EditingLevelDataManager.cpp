/*
 * Turns level XML into LevelData, turns an edited level back into XML, and fills the current level
 * in AppData. The local readers work from small parts up: attributes become numbers, goal lists,
 * column lists and objects, and levelOf puts them together for parseXML. createLevelXML uses the
 * same tag and attribute names, so reader and writer have to change together. The other methods
 * share AppData: take() brings in a listed level, while createEditingLvlDataFromEditor gathers one
 * from the open EditorBoard and the Solver.
 */
#include "rules/levels/EditingLevelDataManager.h"

#include <algorithm>
#include <string_view>

#include "basics/Build.h"
#include "basics/MMath.h"
#include "platform/data/Log.h"
#include "rules/grid/Solver.h"
#include "rules/levels/EditorBoard.h"
#include "rules/levels/IntList.h"
#include "rules/player/AppData.h"

namespace {

// A missing attribute reads as empty text, so callers need no check of their own.
std::string textOf(const XmlElement& element, std::string_view key) {
  return element.attribute(key).value_or(std::string());
}

int numberOf(const XmlElement& element, std::string_view key) { return Value(textOf(element, key)).toInt(); }

// Keeps empty pieces: "a,,b" gives "a", "" and "b", and an empty text gives one empty piece.
std::vector<std::string> pieces(const std::string& text, char separator) {
  std::vector<std::string> found;
  size_t start = 0;
  for (size_t end; (end = text.find(separator, start)) != std::string::npos; start = end + 1) {
    found.push_back(text.substr(start, end - start));
  }
  found.push_back(text.substr(start));
  return found;
}

std::vector<ElementTask> tasksOf(const std::string& text) {
  std::vector<ElementTask> tasks;
  // Without this return the one empty piece of an empty text would become a goal of its own.
  if (text.empty()) return tasks;
  for (const std::string& piece : pieces(text, ',')) {
    std::vector<int> parts = MMath::stringToIntArr(piece, ":");
    // The place has to be read before resize cuts the list to two. "4:20:1" gives kind 4, count
    // 20, place 1; "4:20" gives place 0; a lone "4" is filled up with count 0.
    const int place = parts.size() == 3 ? parts[2] : 0;
    parts.resize(2);
    tasks.push_back({.colorNum = parts[0], .count = parts[1], .indx = place});
  }
  return tasks;
}

// "2:1,4;5:3" gives column 2 the colors 1 and 4, and column 5 the color 3.
std::vector<ColumnColors> columnColorsOf(const std::string& text) {
  std::vector<ColumnColors> columns;
  for (const std::string& piece : pieces(text, ';')) {
    // Empty pieces come from an empty text or a closing semicolon; they name no column to read.
    if (piece.empty()) continue;
    // Without a colon find gives npos; min brings it down to the length, so the whole piece is the
    // column, the color text is empty and substr stays in range.
    const size_t colon = std::min(piece.find(':'), piece.size());
    const std::string colors = piece.substr(std::min(colon + 1, piece.size()));
    columns.push_back({.col = MMath::stringToIntArr(piece.substr(0, colon)).front(),
                       .colors = MMath::stringToIntArr(colors)});
  }
  return columns;
}

SpecialElemsTask platformOf(const XmlElement& element) {
  SpecialElemsTask platform;
  platform.type = numberOf(element, "type");
  platform.id = numberOf(element, "id");
  platform.indx = numberOf(element, "indx");
  platform.pos = {numberOf(element, "posX"), numberOf(element, "posY")};
  platform.elementTasks = tasksOf(textOf(element, "task"));
  std::vector<int> sides = MMath::stringToIntArr(textOf(element, "dim"), ":");
  // "2:3" means width 2 and height 3. A missing side is filled up with 0, so both reads below have
  // an element.
  sides.resize(2);
  platform.dimensions = {sides[0], sides[1]};
  return platform;
}

// The id and author come from the caller because they don't stand on the level element. Grid rows
// are appended in document order, so the first row element becomes row 0. Children with other
// names are passed over.
LevelData levelOf(const XmlElement& element, int id, std::string author) {
  LevelData level;
  level.id = id;
  level.author = std::move(author);
  level.num = numberOf(element, "num");
  level.difficult = numberOf(element, "difficult");
  level.version = numberOf(element, "version");
  level.moves = numberOf(element, "moveCount");
  level.pointsToOneStar = numberOf(element, "pointsToOneStar");
  level.colors = MMath::stringToIntArr(textOf(element, "colors"));
  level.percents = MMath::stringToIntArr(textOf(element, "percents"));
  level.elementTasks = tasksOf(textOf(element, "elementTasks"));
  level.colColors = columnColorsOf(textOf(element, "columnColors"));

  for (const XmlElement& child : element.children()) {
    const std::string name = child.name();
    if (name == "row") {
      level.tilesArr_LD.push_back(MMath::stringToIntArr(child.text()));
    } else if (name == "back_row") {
      level.backTilesArr_LD.push_back(MMath::stringToIntArr(child.text()));
    } else if (name == "spec_row") {
      level.specTilesArr_LD.push_back(MMath::stringToIntArr(child.text()));
    } else if (name == "platform") {
      level.platforms.push_back(platformOf(child));
    } else if (name == "other_tile") {
      level.otherTilesData.push_back({.type = numberOf(child, "type"),
                                      .col = numberOf(child, "col"),
                                      .row = numberOf(child, "row"),
                                      .int_param_1 = numberOf(child, "par1"),
                                      .int_param_2 = numberOf(child, "par2"),
                                      .int_param_3 = numberOf(child, "par3")});
    } else if (name == "cont_tile") {
      level.contTiles.push_back({.type = numberOf(child, "type"),
                                 .totalCount = numberOf(child, "totalCount"),
                                 .minMoves = numberOf(child, "minMoves"),
                                 .maxMoves = numberOf(child, "maxMoves"),
                                 .maxOnStage = numberOf(child, "maxOnStage")});
    }
  }
  return level;
}

// Builds ` key="value"`.
std::string pair(std::string_view key, const std::string& value) {
  return ' ' + std::string(key) + "=\"" + value + '"';
}
std::string pair(std::string_view key, int value) { return pair(key, std::to_string(value)); }

// The caller gives the size, not the grid, so the three grids of a level come out with the same
// rows and columns.
std::string gridText(const char* tag, const CodeGrid& grid, int columns, int rows) {
  std::string text;
  for (int row = 0; row < rows; ++row) {
    std::vector<int> codes;
    for (int col = 0; col < columns; ++col) codes.push_back(codeAt(grid, col, row));
    text += std::string("\t<") + tag + '>' + joined(codes) + "</" + tag + ">\n";
  }
  return text;
}

}  // namespace

// Playable lists hold bare level elements, which get id -1 and one fixed author. The server wraps
// each level in a levelVal that carries levelId and author; a wrapper without a level inside is
// skipped.
std::vector<LevelData> EditingLevelDataManager::parseXML(const XmlElement& root, bool isPlayableLevels) {
  std::vector<LevelData> levels;
  if (isPlayableLevels) {
    for (const XmlElement& level : root.children("level")) levels.push_back(levelOf(level, -1, "Promotion"));
  } else {
    for (const XmlElement& value : root.children("levelVal")) {
      const XmlElement level = value.child("level");
      if (level) levels.push_back(levelOf(level, numberOf(value, "levelId"), textOf(value, "author")));
    }
  }
  return levels;
}

// Attributes come first, then objects, cell records, rules and at last the grids row by row. The
// id and author are left out, since parseXML takes them from the wrapper.
std::string EditingLevelDataManager::createLevelXML(const EditingLevelData& level, bool traceData) {
  std::string text = "<level" + pair("num", level.num) + pair("moveCount", level.moves) +
                     pair("difficult", level.difficult) + pair("pointsToOneStar", level.pointsToOneStar) +
                     pair("colors", joined(level.colors)) + pair("percents", joined(level.percents)) +
                     pair("elementTasks", level.getElementTasksString()) +
                     pair("columnColors", level.getColumnColors()) + ">\n";
  for (const SpecialElemsTask& object : level.platforms) {
    text += "\t<platform" + pair("indx", object.indx) + pair("type", object.type) + pair("id", object.id) +
            pair("posX", object.pos.col) + pair("posY", object.pos.row) +
            pair("task", object.getElementTasksString()) + pair("dim", object.getDimensionsString()) +
            "></platform>\n";
  }
  for (const OtherTileData& tile : level.otherTilesData) {
    text += "\t<other_tile" + pair("type", tile.type) + pair("col", tile.col) + pair("row", tile.row) +
            pair("par1", tile.int_param_1) + pair("par2", tile.int_param_2) + pair("par3", tile.int_param_3) +
            "></other_tile>\n";
  }
  for (const ContiniusTiles& rule : level.contTiles) {
    text += "\t<cont_tile" + pair("type", rule.type) + pair("totalCount", rule.totalCount) +
            pair("maxOnStage", rule.maxOnStage) + pair("minMoves", rule.minMoves) +
            pair("maxMoves", rule.maxMoves) + " ></cont_tile>\n";
  }
  const int rows = int(level.tilesArr.size()), columns = columnsOf(level.tilesArr);
  text += gridText("row", level.tilesArr, columns, rows);
  text += gridText("back_row", level.backTilesArr, columns, rows);
  text += gridText("spec_row", level.specTilesArr, columns, rows);
  text += "</level>";
  if (traceData) logLine(text + '\n' + std::string(36, '-'));
  return text;
}

bool EditingLevelDataManager::createEditingLvlDataByLvlNum(int num) {
  if (const LevelData* level = data_.getCurrentLevelDataByNum(num)) {
    take(*level);
    return true;
  }
  if (Build::isDeveloper) {
    throw Error("Level DATA NULL !!! " + std::to_string(num) + "; arePlayableLevel" +
                (data_.arePlayableLevel ? "true" : "false"));
  }
  return false;
}

bool EditingLevelDataManager::crEditingLvlDataFromLevelData() {
  const LevelData* level = data_.getCurrentLevelDataByID();
  if (level) take(*level);
  return level != nullptr;
}

// Both list lookups end here. The author is replaced by AppData's personName, whatever the list
// held, and levelNum and the opened id are set together with the level so that AppData stays in
// step.
void EditingLevelDataManager::take(const LevelData& level) {
  data_.editingLevelData = EditingLevelData(level);
  data_.editingLevelData.author = data_.personName;
  data_.levelNum = level.num;
  data_.openLevel(level.id);
}

// The board's codes come from the Solver and everything else from the editor. Without an open
// editor the method returns before it changes anything.
void EditingLevelDataManager::createEditingLvlDataFromEditor() {
  const EditorBoard* editor = EditorBoard::current();
  if (!editor) return;
  const Solver& solver = Solver::getInstance();
  EditingLevelData level;
  level.num = data_.levelNum = editor->lvlNum;
  level.author = editor->autor;
  level.moves = data_.editorMoveCount = editor->movesCount;
  level.difficult = editor->difficult;
  level.colors = editor->colors;
  level.elementTasks = editor->elementTasks;
  level.percents = editor->percents;
  level.pointsToOneStar = editor->toOneStarPoints;
  level.tilesArr = solver.tilesArray();
  level.backTilesArr = solver.backTilesArray();
  level.specTilesArr = solver.specTilesArray();
  level.platforms = editor->multiTilesInfo;
  level.colColors = editor->colColors;
  level.otherTilesData = editor->otherTilesData;
  level.contTiles = editor->continTiles;
  // The level is built aside and moved in last, so it replaces the previous one as a whole; a
  // field not set above has its default, not the old value.
  data_.editingLevelData = std::move(level);
}
