/*
 * Reads the level files whole and hands their text to the parsers, but changes the list as plain
 * text, which keeps its layout. A file that cannot be read or written ends in an Error.
 */
#include "board/LevelList.h"

#include <filesystem>
#include <fstream>
#include <sstream>

#include "platform/base/Errors.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/IntList.h"

namespace {

constexpr const char *LIST = "/levels.xml", *PLAN = "/plan.tsv", *LESSONS = "/../tips.xml";

std::string textOf(const std::string& path) {
  std::ifstream file(path);
  if (!file) throw Error("Cannot read " + path);
  std::ostringstream text;
  text << file.rdbuf();
  return text.str();
}

void setAttribute(std::string& text, std::size_t tag, const std::string& name, const std::string& value) {
  const std::string opening = ' ' + name + "=\"";
  const std::size_t found = text.find(opening, tag);
  // npos is larger than any position, so a missing attribute throws just like one found only in a
  // later tag.
  if (found > text.find('>', tag)) throw Error("A level has no " + name);
  const std::size_t first = found + opening.size();
  text.replace(first, text.find('"', first) - first, value);
}

}  // namespace

std::string shippedFolder() { return LEVEL_FOLDER; }

std::vector<LevelData> shippedLevels(const std::string& folder) {
  return EditingLevelDataManager::parseXML(XmlDocument::parse(textOf(folder + LIST)).root(), true);
}

Plan shippedPlan(const std::string& folder) { return parsePlan(textOf(folder + PLAN)); }

XmlElement shippedLessons() { return XmlDocument::parse(textOf(shippedFolder() + LESSONS)).root(); }

void writeMovesAndStars(const LevelData& level, const std::string& folder) {
  const std::string path = folder + LIST, draft = path + ".new";
  std::string text = textOf(path);
  // The closing quote keeps level 1 from finding level 10. The edits below change only text behind
  // tag, so it stays right for all three.
  const std::size_t tag = text.find("<level num=\"" + std::to_string(level.num) + '"');
  if (tag == std::string::npos) throw Error("No level " + std::to_string(level.num) + " in " + path);
  setAttribute(text, tag, "moveCount", std::to_string(level.moves));
  setAttribute(text, tag, "pointsToOneStar", std::to_string(level.pointsToOneStar));
  setAttribute(text, tag, "percents", joined(level.percents));
  // The draft is flushed before the test and closed before the rename, so a failed write leaves
  // the old list as it was.
  if (!(std::ofstream(draft) << text << std::flush)) throw Error("Cannot write " + draft);
  std::filesystem::rename(draft, path);
}
