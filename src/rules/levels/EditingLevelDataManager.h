#pragma once
#include <string>
#include <vector>

#include "platform/data/Xml.h"
#include "rules/levels/EditingLevelData.h"

class AppData;

// Reads and writes levels as text, and makes the current level.
class EditingLevelDataManager {
 public:
  explicit EditingLevelDataManager(AppData& data) : data_(data) {}

  // The level of this number in the current list becomes the current one. Without such a level nothing
  // changes and the answer is false; developer builds raise an error.
  [[nodiscard]] bool createEditingLvlDataByLvlNum(int num);
  // The same for the chosen level of the editor's server.
  [[nodiscard]] bool crEditingLvlDataFromLevelData();
  // Takes what is open in the level editor.
  void createEditingLvlDataFromEditor();

  // One level for each `level` of a list, or for each `levelVal` of an answer of the editor's server.
  static std::vector<LevelData> parseXML(const XmlElement& root, bool isPlayableLevels = false);
  // `traceData`: also into the log.
  static std::string createLevelXML(const EditingLevelData& level, bool traceData = false);

 private:
  void take(const LevelData& level);
  AppData& data_;
};
