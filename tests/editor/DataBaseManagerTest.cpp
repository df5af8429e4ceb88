#include "editor/backend/DataBaseManager.h"

#include "basics/Build.h"
#include "cloud/VornCloud.h"
#include "editor/dialogs/SavedLevelDialog.h"
#include "platform/data/Settings.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "support/DeveloperGame.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::Pair;
using testing::StartsWith;
using testing::UnorderedElementsAre;

class DataBaseManagerTest : public testing::Test {
 protected:
  void SetUp() override {
    replaceSettings("levelServer = https://levels.test\nlevelServerGameId = 123");
    open(3);
    data.savedLevelEvent.addListener([this](Object*, const std::string& text) { outcomes.push_back(text); });
    game.driver.http().reply = [this](const HttpRequest& request) {
      sent = request;
      return reply;
    };
  }
  void TearDown() override { EXPECT_TRUE(game.driver.errors().empty()); }
  void open(int level) { ASSERT_TRUE(EditingLevelDataManager(data).createEditingLvlDataByLvlNum(level)); }
  void save(HttpStandIn::Reply answer) {
    reply = std::move(answer);
    server.saveLeveltoDB(data.levelNum, data.levelID);
    game.driver.step(2);
  }
  static HttpAnswer xml(const std::string& attributes) {
    return HttpStandIn::json("<r " + attributes + "/>");
  }
  // Throws if nothing was sent yet, or if the body does not consist of form fields.
  const HttpRequest::Fields& fields() const { return std::get<HttpRequest::Fields>(sent.value().body); }

  DeveloperGame game;
  AppData& data = *game.game()->data;
  // Belongs to the first game; after a restart the manager has to be taken from the new one.
  DataBaseManager& server = *game.game()->dataBaseManager;
  HttpStandIn::Reply reply;
  std::optional<HttpRequest> sent;
  std::vector<std::string> outcomes;
};

TEST_F(DataBaseManagerTest, TheIdOfTheFirstSaveGoesWithTheNext) {
  save(xml(R"(msg="fine" levelId="57")"));
  EXPECT_EQ(sent->address, "https://levels.test/dev/index.php");
  EXPECT_THAT(sent->query, ElementsAre(Pair("action", "levels"), Pair("type", "save")));
  // The match is exact, so the first request must not carry a levelId.
  EXPECT_THAT(fields(), UnorderedElementsAre(Pair("userId", "office"), Pair("gameId", "123"),
                                             Pair("deviceId", VornCloud::instance()->deviceCloudId()),
                                             Pair("levelNum", "3"), Pair("isPrivate", "0"),
                                             Pair("levelXML", StartsWith("<level num=\"3\""))));
  EXPECT_THAT(outcomes, ElementsAre("success: fine"));
  EXPECT_FALSE(data.savingProcess);

  // The 57 from the first answer goes out now. This answer names no id, which leaves 0.
  save(xml(""));
  EXPECT_THAT(fields(), Contains(Pair("levelId", "57")));
  EXPECT_EQ(data.levelID, 0);
}

TEST_F(DataBaseManagerTest, AnErrorIsShownAndBlocksSavingForASecond) {
  const std::pair<HttpStandIn::Reply, const char*> cases[] = {
      {xml(R"(status="error" msg="User is undefined!" levelId="9")"), "error: User is endefined!"},
      {xml(R"(status="error" msg="Device is undefined!")"), "error: Device is endefined!"},
      {xml(R"(status="error" msg="Wrong game ID!")"), "error: Wrong game ID!"},
      {HttpStandIn::json("<html>half"), "error: Unreadable answer"},
      {HttpStandIn::json(""), "error: Unreadable answer"},
      {HttpFailure{"No connection", {}}, "error: No answer from the server"}};
  for (const auto& [answer, text] : cases) {
    save(answer);
    EXPECT_TRUE(game.shown(text)) << text;
    EXPECT_TRUE(data.savingProcess);
    // The flag must clear by itself, or the next case could not save.
    game.driver.step(62);
    EXPECT_FALSE(data.savingProcess) << text;
    EXPECT_EQ(data.levelID, -1);
  }
}

TEST_F(DataBaseManagerTest, ALateAnswerGivesItsIdToNoOtherLevel) {
  // The request for level 3 stays open while level 4 is loaded. Its id 57 then belongs to neither
  // the new level nor its next save, but the outcome is still shown.
  save(HttpStandIn::Later{});
  open(4);
  reply = xml(R"(levelId="57")");
  game.driver.step(2);
  EXPECT_EQ(data.levelID, -1);
  EXPECT_TRUE(game.screen()->isHaveDialog<SavedLevelDialog>());
}

TEST_F(DataBaseManagerTest, AnErrorBetweenTwoScreensDoesNotBlockSaving) {
  // Without a screen there is no place for the error dialog, so the flag must not wait for one.
  game.game()->screenManager->destroyCurrentScreen();
  save(xml(R"(status="error")"));
  EXPECT_FALSE(data.savingProcess);
}

TEST_F(DataBaseManagerTest, AReleaseBuildSendsNothingAndItsCornerIsDead) {
  // Set before the restart, so that the new game is built as a release.
  Build::isDeveloper = false;
  game.playAgain();
  const auto release = game.game();
  release->dataBaseManager->saveLeveltoDB(3);
  release->dataBaseManager->removeLevelFromDB(3);
  // In a developer build this tap opens the cheat menu.
  game.driver.tap(2, 2);
  game.driver.step(30);
  EXPECT_FALSE(sent);
  EXPECT_FALSE(release->data->savingProcess);
  EXPECT_FALSE(game.shown("Levels"));
}

}  // namespace
