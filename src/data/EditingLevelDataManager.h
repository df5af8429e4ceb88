#pragma once
#include <string>
#include <vector>

#include "data/EditingLevelData.h"
#include "platform/data/Xml.h"

class AppData;

// Reads and writes levels as text and makes the current level.
class EditingLevelDataManager {
 public:
  // One level for each `level` of a list, or for each `levelVal` of an answer of the editor's server.
  static std::vector<LevelData> parseXML(const XmlElement& root, bool isPlayableLevels = false);
  static std::string createLevelXML(const EditingLevelData& level);
};
