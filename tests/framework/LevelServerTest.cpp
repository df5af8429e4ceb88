/*
 * Drives GamePlayConfig's loading of level pages against an HttpStandIn. The fixture's answer()
 * installs a canned reply, asks for page 3 and polls once; the tests then look at the recorded
 * request, at data->levelsData and at the totals gathered from levelAreLoadedEvent. The developer
 * flag, the settings and the storage are global, so SetUp sets them and TearDown resets them.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "basics/Build.h"
#include "platform/data/Settings.h"
#include "platform/device/HttpStandIn.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "support/TempFolder.h"

namespace {

using testing::ElementsAre;
using testing::Pair;

class LevelServerTest : public testing::Test {
 protected:
  void SetUp() override {
    Build::isDeveloper = true;
    replaceSettings("levelServer = https://levels.test\nlevelServerGameId = 123");
    storage().open(folder.path());
    data = make<AppData>();
    data->personName = "Ann";
    config->init(data, [] { return std::nullopt; });
    config->levelAreLoadedEvent.addListener([this](Object*, int total) { totals.push_back(total); });
  }
  void TearDown() override {
    Build::isDeveloper = false;
    restoreSettings();
    storage().open("");
  }
  void answer(const std::string& text) {
    server.reply = [text](const HttpRequest&) { return HttpAnswer{200, Bytes(text.begin(), text.end())}; };
    // The 3 comes back as pageNum in the request. The reply has to be in place before this call.
    config->loadLevelsFromDB(server, -1, 3);
    server.poll();
  }

  TempFolder folder;
  HttpStandIn server;
  Ref<AppData> data;
  Ref<GamePlayConfig> config = make<GamePlayConfig>();
  std::vector<int> totals;
};

TEST_F(LevelServerTest, GivesAPageOfLevels) {
  answer(R"(<r status="success" count="25"><levelVal levelId="8"><level num="5"/></levelVal></r>)");
  // Has to stop the test on failure, because requests[0] is read next.
  ASSERT_EQ(server.requests.size(), 1);
  const HttpRequest& request = server.requests[0];
  EXPECT_EQ(request.address, "https://levels.test/dev/index.php");
  EXPECT_THAT(request.query, ElementsAre(Pair("action", "levels"), Pair("type", "getAll")));
  EXPECT_THAT(std::get<HttpRequest::Fields>(request.body),
              ElementsAre(Pair("gameId", "123"), Pair("userId", "Ann"), Pair("isPrivate", "0"),
                          Pair("pageNum", "3"), Pair("levelsPerPage", "10")));
  EXPECT_EQ(data->levelsData.at(0).id, 8);

  answer(R"(<r status="error" msg="Wrong game ID!"/>)");
  EXPECT_EQ(data->levelsData.size(), 1) << "an error leaves the page";
  answer(R"(<r status="success" count="25"/>)");
  EXPECT_TRUE(data->levelsData.empty());
  // Three answers leave only two totals, so no second 25 is reported although the last answer
  // carries count="25" again.
  EXPECT_THAT(totals, ElementsAre(25, 0));
}

TEST_F(LevelServerTest, OnlyDevelopersAskIt) {
  // Undoes the true from SetUp before anything is loaded; with the flag off no request may leave.
  Build::isDeveloper = false;
  answer("");
  EXPECT_TRUE(server.requests.empty());
}

}  // namespace
