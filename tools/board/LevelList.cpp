#include "board/LevelList.h"

#include <fstream>
#include <sstream>

#include "rules/levels/EditingLevelDataManager.h"

std::vector<LevelData> shippedLevels() {
  std::ostringstream text;
  text << std::ifstream(LEVEL_LIST).rdbuf();
  return EditingLevelDataManager::parseXML(XmlDocument::parse(text.str()).root(), true);
}
