/*
 * Sends requests to a level server that keeps the public levels in an XML file, and compares both
 * its replies and the bytes of that file. SetUp writes the same list of levels 1, 2 and 4 for
 * every test, in a temporary folder that the storage uses as well. `save` and `page` go through
 * `ask`, which passes the request straight to the server's answer function. Public levels are
 * saved into the list, while drafts must leave it untouched.
 */
#include "editor/backend/LocalLevelServer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "platform/data/Settings.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/LevelServer.h"
#include "support/FailingFileSystem.h"
#include "support/TempFolder.h"

namespace {

using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::StartsWith;

// `more` is put right behind the number, which lets a test give the stored level an attribute that
// the saved text lacks.
std::string level(int num, int moves, const std::string& colors = "1,2,3", const std::string& more = "") {
  return "<level num=\"" + std::to_string(num) + "\"" + more + " moveCount=\"" + std::to_string(moves) +
         "\" colors=\"" + colors + "\" elementTasks=\"1:5:0\"><row>0,0</row></level>";
}

// Irregular on purpose: comments that contain level tags, mixed quotes, mixed line ends and a tab.
// A server that searched for tags as plain text, or wrote the document out anew, would change
// these bytes.
const std::string BEFORE = "<?xml version=\"1.0\"?>\n<!-- <data> <level num=\"2\"> -->\n<data  a='b'>\r\n\t" +
                           level(1, 10) + "\n  <!-- two: </level> -->\n  ";
const std::string AFTER = " \n" + level(4, 40) + "\n</data>\n<!-- end -->";
// Level 2 stands between two known pieces, so a test can check what surrounds it, and number 3 is
// left free. Constants of one source file are initialized in the order they are written, so BEFORE
// and AFTER must stay above.
const std::string LIST = BEFORE + level(2, 20, "1,2,3", " version=\"7\"") + AFTER;

class LocalLevelServerTest : public testing::Test {
 protected:
  void SetUp() override {
    storage().open(folder.path());
    replaceSettings("levelList = " + path);
    // The unnamed stream is closed at the end of the statement, so the text is on disk before the
    // server reads it.
    std::ofstream(path) << LIST;
  }
  // Runs before the members are destroyed, so the storage is opened anew while the temporary
  // folder still exists.
  void TearDown() override {
    restoreSettings();
    storage().open("");
  }
  std::string list() const {
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
  }
  static LevelServer::Reply ask(const std::string& operation, HttpRequest::Fields fields) {
    return LevelServer::Reply(LocalLevelServer::answer(LevelServer::request(operation, std::move(fields))));
  }
  static LevelServer::Reply save(const std::string& text, int id = -1, bool isPrivate = false) {
    // The ampersand in the user's name checks the escaping, as the name comes back as the author
    // of a draft.
    HttpRequest::Fields fields{{"userId", "A&B"}, {"isPrivate", isPrivate ? "1" : "0"}, {"levelXML", text}};
    // With -1 the field is left out altogether, which is how a level without an id is sent.
    if (id != -1) fields.emplace_back("levelId", std::to_string(id));
    return ask("save", fields);
  }
  // "id:number:moves" of each level.
  static std::vector<std::string> page(bool isPrivate, int number = 1, int size = 10) {
    const auto reply = ask("getAll", {{"isPrivate", isPrivate ? "1" : "0"},
                                      {"pageNum", std::to_string(number)},
                                      {"levelsPerPage", std::to_string(size)}});
    std::vector<std::string> found;
    for (const LevelData& one : EditingLevelDataManager::parseXML(reply.root))
      found.push_back(std::to_string(one.id) + ':' + std::to_string(one.num) + ':' +
                      std::to_string(one.moves));
    return found;
  }

  // Must stay above `path`, which is built from it, since members are initialized in the order of
  // declaration.
  TempFolder folder;
  const std::string path = folder.path() + "/list.xml";
};

TEST_F(LocalLevelServerTest, ASaveChangesOneLevelAndNoOtherByte) {
  EXPECT_EQ(save(level(2, 21), 2).number("levelId"), 2);
  // The version comes from the stored element, as the saved text has none, while the moves come
  // from the new text.
  EXPECT_THAT(list(), StartsWith(BEFORE + "<level num=\"2\" version=\"7\" levelId=\"2\" moveCount=\"21\""));
  EXPECT_THAT(list(), EndsWith("</level>" + AFTER));
  EXPECT_THAT(page(false), ElementsAre("1:1:10", "2:2:21", "4:4:40"));
  // Pages count from 1: with two levels a page, 1 and 2 fill the first and 4 is left for the
  // second.
  EXPECT_THAT(page(false, 2, 2), ElementsAre("4:4:40"));
}

TEST_F(LocalLevelServerTest, AFreeNumberAddsALevelAndLeavesNoGap) {
  // The number decides, not the id sent: level 3 is added, and level 1, whose id came along, keeps
  // its 10 moves.
  EXPECT_EQ(save(level(3, 30), 1).number("levelId"), 3);
  EXPECT_THAT(page(false), ElementsAre("1:1:10", "2:2:20", "3:3:30", "4:4:40"));
  EXPECT_THAT(list(), EndsWith(AFTER));
  EXPECT_FALSE(save(level(280, 30)).isError);
}

TEST_F(LocalLevelServerTest, RefusesWithTheReason) {
  const struct {
    std::string text;
    int id;
    // A taken number is refused unless the id is that of the level itself, so no id, the id of
    // level 1 and an id in the range of drafts all fail alike.
    const char* reason;
  } cases[] = {{level(2, 5), -1, "Level 2 exists"},
               {level(2, 5), 1, "Level 2 exists"},
               {level(2, 5), 1001, "Level 2 exists"},
               {level(2, 0), 2, "no moves"},
               {level(2, 5, "1,2"), 2, "unfit colors"},
               {level(281, 5), -1, "The map has no place for level 281"},
               {level(0, 5), -1, "1 to 280"},
               {"", 2, "No level"},
               {"<level num=", 2, ""}};
  for (const auto& [text, id, reason] : cases) {
    const auto reply = save(text, id);
    EXPECT_TRUE(reply.isError) << text;
    EXPECT_THAT(reply.message, HasSubstr(reason));
    EXPECT_EQ(list(), LIST);
  }
}

TEST_F(LocalLevelServerTest, AFailingDiskLeavesTheOldListOrTheNewOne) {
  save(level(2, 21), 2);
  const std::string changed = list();
  // Lets the first, second, third and fourth call to the file system fail in turn, starting from
  // the old list each time. The save must report the error, and the file must be one of the two
  // whole lists, not a mixture or a torn half.
  for (int call = 1; call <= 4; ++call) {
    std::ofstream(path) << LIST;
    storage().open(folder.path(),
                   std::make_unique<FailingFileSystem>(call, FailingFileSystem::Fault::killed));
    EXPECT_TRUE(save(level(2, 21), 2).isError) << call;
    EXPECT_THAT(list(), testing::AnyOf(LIST, changed)) << call;
  }
}

TEST_F(LocalLevelServerTest, ABrokenListIsNotWrittenOver) {
  // This text stops before the closing data tag, so the list cannot be parsed.
  std::ofstream(path) << BEFORE;
  EXPECT_TRUE(save(level(9, 9)).isError);
  EXPECT_EQ(list(), BEFORE);
}

TEST_F(LocalLevelServerTest, WithoutItsSettingTheListCanOnlyBeRead) {
  replaceSettings("");
  // Ten is a full page, while the list in the folder has three levels, so these come from
  // elsewhere.
  EXPECT_EQ(page(false).size(), 10);
  EXPECT_EQ(save(level(2, 21), 2).message, "No level list to save to");
}

TEST_F(LocalLevelServerTest, DraftsHaveIdsOfTheirOwnAndOnlyTheyCanBeRemoved) {
  // Drafts are numbered from 1001, even when the request carries the id of a public level.
  EXPECT_EQ(save(level(4, 1), 4, true).number("levelId"), 1001);
  EXPECT_EQ(save(level(2, 2), -1, true).number("levelId"), 1002);
  // Draft 1002 already has number 2, so draft 1001 cannot take it. Number 300 is accepted next,
  // because the limit of 280 holds only for public levels.
  EXPECT_TRUE(save(level(2, 3), 1001, true).isError);
  EXPECT_EQ(save(level(300, 3), 1001, true).number("levelId"), 1001);
  // Ordered by level number, not by id.
  EXPECT_THAT(page(true), ElementsAre("1002:2:2", "1001:300:3"));
  EXPECT_EQ(EditingLevelDataManager::parseXML(ask("getOne", {{"levelId", "1002"}}).root).at(0).author, "A&B");

  EXPECT_FALSE(ask("removeOne", {{"levelId", "1002"}}).isError);
  EXPECT_TRUE(ask("removeOne", {{"levelId", "2"}}).isError);
  EXPECT_THAT(page(true), ElementsAre("1001:300:3"));
  EXPECT_EQ(list(), LIST);
}

}  // namespace
