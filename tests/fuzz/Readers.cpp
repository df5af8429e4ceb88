/*
 * Holds the readers for data from outside, except the one for the remote configuration, and the
 * table that finds them by format. Errors that a parser throws for bad input are caught and end
 * that input quietly. A broken promise goes through require(), which aborts the process, so the
 * caller cannot miss it.
 */
#include "fuzz/Readers.h"

#include <cstdlib>

#include "platform/base/Errors.h"
#include "platform/data/Json.h"
#include "platform/data/Picture.h"
#include "platform/data/RecordFile.h"
#include "platform/data/Xml.h"
#include "platform/data/Zip.h"
#include "rules/grid/Solver.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/LevelCheck.h"

namespace {

std::string textOf(const Bytes& bytes) { return {bytes.begin(), bytes.end()}; }

void require(bool isRight) {
  // Aborts rather than throws, because an exception could end in the handlers of the readers,
  // which take errors for ordinary bad input.
  if (!isRight) std::abort();
}

void readJson(const Bytes& bytes) try {
  const std::string written = writeJson(parseJson(textOf(bytes)));
  // The first writing may differ from the input, in its spacing for example, so the second writing
  // is compared with the first.
  require(writeJson(parseJson(written)) == written);
} catch (const JsonError&) {
}

void walk(const XmlElement& element) {
  element.text();
  element.attribute("name");
  for (const XmlElement& child : element.children()) walk(child);
}

void readXml(const Bytes& bytes) try {
  // Walks a copy, so that copying is tried along with parsing. The values read are dropped;
  // reading them is the test.
  walk(XmlDocument::parse(textOf(bytes)).copy().root());
} catch (const XmlError&) {
}

std::vector<LevelData> levelsIn(const std::string& text) {
  return EditingLevelDataManager::parseXML(XmlDocument::parse(text).root(), true);
}

// What passes the check can be put on the board, and is written as it was read.
void readLevels(const Bytes& bytes) try {
  for (const LevelData& level : levelsIn(textOf(bytes))) {
    // An empty text means no fault. Levels with one are skipped, since only playable ones need to
    // work on the board.
    if (!levelFault(level).empty()) continue;
    const EditingLevelData playable(level);
    Solver::getInstance().init(playable);
    Solver::getInstance().setupGrid(playable.platforms);
    const std::string written = EditingLevelDataManager::createLevelXML(playable);
    // The written level has no root of its own, so it is wrapped in one. If it were lost, at()
    // would throw an error that the handlers below do not catch.
    const EditingLevelData read(levelsIn("<data>" + written + "</data>").at(0));
    require(EditingLevelDataManager::createLevelXML(read) == written);
  }
} catch (const XmlError&) {
} catch (const Error&) {
}

void readArchive(const Bytes& bytes) try { readZip(bytes); } catch (const ZipError&) {
}

void readPicture(const Bytes& bytes) {
  if (const auto picture = decodePicture(bytes))
    require(picture->pixels.size() == 4u * static_cast<unsigned>(picture->width * picture->height));
}

// Nothing would get past the checksum, so the text behind a sound header is tried as well.
void readRecord(const Bytes& bytes) {
  // Stands outside the try, because decode has to answer any bytes with a state and not with an
  // exception.
  RecordFile::decode(bytes);
  try {
    const Value values = parseJson(textOf(bytes));
    const Bytes file = RecordFile::encode(values);
    const RecordFile read = RecordFile::decode(file);
    // Only an object must come back sound; other JSON, such as a list, may be refused. Whatever is
    // sound must encode to the same bytes again.
    require(read.state == RecordFile::State::sound || values.kind() != Value::Kind::object);
    require(read.state != RecordFile::State::sound || RecordFile::encode(read.values) == file);
  } catch (const JsonError&) {
  }
}

}  // namespace

// The keys are also the values of FORMAT and the folder names under tests/fuzz/inputs, so a new
// reader needs a folder there with at least one input.
const std::map<std::string, void (*)(const Bytes&)>& outsideReaders() {
  static const std::map<std::string, void (*)(const Bytes&)> readers{
      {"config", &readRemoteConfig}, {"json", &readJson}, {"levels", &readLevels}, {"picture", &readPicture},
      {"record", &readRecord},       {"xml", &readXml},   {"zip", &readArchive}};
  return readers;
}
