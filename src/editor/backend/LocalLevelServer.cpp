/*
 * Answers the editor's requests from level lists on this device. The query names the operation and
 * the body carries its fields; reply calls the matching function and turns its exceptions into an
 * error document. Each operation opens its own Shelf, which reads the whole list, so no state is
 * kept between requests. A change is made on the text, and the whole list is then written back.
 */
#include "editor/backend/LocalLevelServer.h"

#include <algorithm>

#include "editor/backend/LevelFile.h"
#include "platform/base/Errors.h"
#include "platform/data/Settings.h"
#include "platform/data/Value.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/LevelCheck.h"
#include "rules/player/AppData.h"

namespace {

using Entry = LevelFile::Entry;
using Fields = HttpRequest::Fields;

constexpr int FIRST_DRAFT = 1001;  // lower ids are the numbers of public levels
constexpr const char* DRAFTS = "drafts.xml";
// LevelFile needs a start tag and an end tag of the root, so even the empty list has both.
constexpr const char* NO_DRAFTS = "<data>\n</data>\n";
constexpr const char* PUBLIC_AUTHOR = "shipped";

// A missing field reads as empty text, and of several with one name the first counts.
std::string textOf(const Fields& fields, std::string_view name) {
  const auto found = std::ranges::find(fields, name, &Fields::value_type::first);
  return found == fields.end() ? "" : found->second;
}

int numberOf(const Fields& fields, std::string_view name) { return Value(textOf(fields, name)).toInt(); }

// The leading space lets results be joined to each other and to a tag's name without separators.
std::string attribute(const std::string& key, const std::string& value) {
  return ' ' + key + "=\"" + escapeXml(value) + '"';
}
std::string attribute(const std::string& key, int value) { return attribute(key, std::to_string(value)); }

std::string success(const std::string& attributes, const std::string& levels = "") {
  return "<data status=\"success\"" + attributes + '>' + levels + "</data>";
}

// The public list or the drafts.
class Shelf {
 public:
  // The file is a snapshot: after write it still holds the old text, and entries found in it live
  // as long as the shelf.
  explicit Shelf(bool isPrivate) : isPrivate(isPrivate), file(read(isPrivate)) {}

  // In the public list the number is the id, whatever levelId its text carries.
  const Entry* withId(int id) const { return file.find(isPrivate ? &Entry::id : &Entry::num, id); }
  std::string offer(const Entry& entry) const {
    return "<levelVal" + attribute("levelId", isPrivate ? entry.id : entry.num) +
           attribute("author", isPrivate ? entry.author : PUBLIC_AUTHOR) + '>' + file.textOf(entry) +
           "</levelVal>";
  }
  // One above the highest id, so gaps aren't filled: drafts 1001 and 1004 give 1005. The id of the
  // highest draft is given out again once that draft is removed.
  int newDraftId() const {
    int id = FIRST_DRAFT;
    for (const Entry& draft : file.entries()) id = std::max(id, draft.id + 1);
    return id;
  }
  void write(const std::string& text) const {
    const std::string path = setting("levelList");
    if (!isPrivate && path.empty()) throw Error("No level list to save to");
    const Bytes bytes(text.begin(), text.end());
    if (!(isPrivate ? storage().write(DRAFTS, bytes) : writeWhole(storage().files(), path, bytes)))
      throw Error("Cannot write: " + storage().files().lastError());
  }

  const bool isPrivate;
  const LevelFile file;

 private:
  // Static, as it runs while the members are still being set up.
  static std::string read(bool isPrivate) {
    // Before the first save there is no drafts file, which counts as an empty list and not as a
    // failure.
    if (isPrivate && !storage().exists(DRAFTS)) return NO_DRAFTS;
    // Empty means that reading failed. The read by path fills a value that is already in place, so
    // that one has to be reset on failure, or it would pass for a list.
    std::optional<Bytes> bytes;
    if (isPrivate)
      bytes = storage().read(DRAFTS);
    else if (const std::string path = setting("levelList"); path.empty())
      bytes = installed::read("assets/program/levels.xml");
    else if (storage().files().read(path, bytes.emplace()) != FileSystem::Outcome::done)
      bytes.reset();
    if (!bytes) throw Error("Cannot read the level list");
    return std::string(asText(*bytes));
  }
};

// The text arrives as a bare level and gets a root here, as parseXML takes the element around the
// levels.
LevelData checkedLevel(const std::string& text) {
  const auto levels =
      EditingLevelDataManager::parseXML(XmlDocument::parse("<data>" + text + "</data>").root(), true);
  // Two levels are refused like none, since save deals with one number and one id.
  if (levels.size() != 1) throw Error("No level was sent");
  if (const std::string fault = levelFault(levels[0]); !fault.empty()) throw Error("The level has " + fault);
  return levels[0];
}

// Spaced like its neighbours in the list, with what only the list knows of it behind its number.
std::string listed(const LevelData& level, const std::string& attributes) {
  std::string text = EditingLevelDataManager::createLevelXML(EditingLevelData(level));
  // The search starts from the front each time; it ends because the spaces put in hold no tab.
  for (std::size_t tab; (tab = text.find('\t')) != text.npos;) text.replace(tab, 1, "    ");
  text.insert(text.rfind("</level>"), "  ");
  // The level's text must contain this attribute and, for the line above, an end tag. Without them
  // insert throws, and save fails before anything is written.
  return text.insert(text.find(" moveCount"), attributes);
}

// For a draft, levelId picks the one to replace, which keeps its id even under a new number. For a
// public level the number decides: with levels 1 to 5 in the list, sending id 3 as number 3
// replaces it, as number 7 adds a copy, and as number 5 is refused.
std::string save(const Fields& fields) {
  const Shelf shelf(numberOf(fields, "isPrivate") != 0);
  const LevelData level = checkedLevel(textOf(fields, "levelXML"));
  if (!shelf.isPrivate && (level.num < 1 || level.num > AppData::LEVEL_COUNT))
    throw Error("The map has no place for level " + std::to_string(level.num) + ", only for 1 to " +
                std::to_string(AppData::LEVEL_COUNT));
  const Entry* old = shelf.withId(numberOf(fields, "levelId"));
  const Entry* ofThatNumber = shelf.file.find(&Entry::num, level.num);
  // Both pointers lead into the same entries, so comparing them tells whether the number is taken
  // by another level. A new level has no old entry and is refused for any number in use.
  if (ofThatNumber && ofThatNumber != old)
    throw Error("Level " + std::to_string(level.num) + " exists already");
  // Under a new number a public level is copied: moving it would leave a gap in the map.
  if (!shelf.isPrivate) old = ofThatNumber;

  // A public level takes its number, a known draft keeps its id, and a new draft gets the next
  // free one.
  const int id = !shelf.isPrivate ? level.num : old ? old->id : shelf.newDraftId();
  // A replaced level hands on its version unchanged; a new one or a copy starts at 1.
  const std::string text =
      listed(level, attribute("version", old ? old->version : 1) + attribute("levelId", id) +
                        (shelf.isPrivate ? attribute("author", textOf(fields, "userId")) : ""));
  shelf.write(old ? shelf.file.replaced(*old, text) : shelf.file.added(level.num, text));
  return success(attribute("msg", "saved") + attribute("levelId", id));
}

// The id is looked up among the drafts alone, so a public level's number finds nothing here and
// ends in the error.
std::string removeOne(const Fields& fields) {
  const Shelf drafts(true);
  const Entry* draft = drafts.withId(numberOf(fields, "levelId"));
  if (!draft) throw Error("Only private levels can be removed");
  drafts.write(drafts.file.removed(*draft));
  return success(attribute("msg", "removed"));
}

std::string getAll(const Fields& fields) {
  const Shelf shelf(numberOf(fields, "isPrivate") != 0);
  std::vector<Entry> entries = shelf.file.entries();
  // A replaced draft keeps its place in the file even when its number changes, so file order may
  // differ from number order. The stable sort leaves drafts of equal number in file order, which
  // keeps the pages the same from one request to the next.
  std::ranges::stable_sort(entries, {}, &Entry::num);
  // At least one level to a page, as the loop divides by this.
  const int page = numberOf(fields, "pageNum"), perPage = std::max(1, numberOf(fields, "levelsPerPage"));
  std::string levels;
  // With 10 to a page, indices 10 to 19 make page 2. A page past the end has no levels, but the
  // count still covers the whole list, so that the caller can work out the pages.
  for (int i = 0; i < int(entries.size()); ++i)
    if (i / perPage + 1 == page) levels += shelf.offer(entries[i]);
  return success(attribute("count", int(entries.size())), levels);
}

// No isPrivate field is needed, because the id itself tells which list it belongs to.
std::string getOne(const Fields& fields) {
  const int id = numberOf(fields, "levelId");
  const Shelf shelf(id >= FIRST_DRAFT);
  const Entry* entry = shelf.withId(id);
  if (!entry) throw Error("No such level");
  return success(attribute("count", 1), shelf.offer(*entry));
}

// The handler covers the whole body, including std::get, which throws when the request's body
// holds no fields.
std::string reply(const HttpRequest& request) try {
  const std::string operation = textOf(request.query, "type");
  const Fields& fields = std::get<Fields>(request.body);
  if (operation == "save") return save(fields);
  if (operation == "removeOne") return removeOne(fields);
  if (operation == "getAll") return getAll(fields);
  if (operation == "getOne") return getOne(fields);
  throw Error("No such operation");
} catch (const std::exception& error) {
  return "<data status=\"error\"" + attribute("msg", error.what()) + "/>";
}

}  // namespace

// The HTTP status is 200 even for a failed operation; the caller has to look at the status
// attribute of the document.
HttpAnswer LocalLevelServer::answer(const HttpRequest& request) {
  const std::string text = reply(request);
  return {200, Bytes(text.begin(), text.end())};
}
