/*
 * Runs the game against a local HTTP server through the real curl client, to see how the remote
 * configuration copes with good, bad, late and absent answers. The helper starts the game, lets it
 * reach its first screen, keeps stepping until the test's condition holds, and returns the GET
 * requests the server received. The game must reach the main menu without errors whatever the
 * server does. The answers are given outside the game's own steps, so what they share with a test
 * is atomic.
 */
#include <atomic>
#include <chrono>
#include <thread>

#include "platform/data/Settings.h"
#include "platform/device/CurlHttp.h"
#include "support/LocalServer.h"
#include "support/PlayedGame.h"

namespace {

using Reply = LocalServer::Reply;
using namespace std::chrono_literals;

// A real server answers the game's question at its start.
class RemoteConfigTest : public testing::Test {
 protected:
  // Keeps curl from sending requests for the local server through a proxy set in the environment.
  void SetUp() override { setenv("no_proxy", "127.0.0.1", 1); }

  // Starts the game and waits for `isDone`; gives what the server was asked.
  std::vector<std::string> ask(LocalServer::Answer answer, const std::function<bool()>& isDone) {
    // Declared before the game, so it is destroyed after it and can still be reached while the
    // game shuts down.
    LocalServer server(std::move(answer));
    PlayedGame game;
    setHttp(std::make_unique<CurlHttp>());
    // The address has to be in the settings before the start, since the question is asked then.
    replaceSettings("cloudAddress = " + server.address("/parse/") + "\ncloudAppId = 0123abcd\n");
    game.comeBack();
    game.start();
    game.arrive();
    const auto end = std::chrono::steady_clock::now() + 60s;
    // The deadline is real time, as the network does not follow the driver's clock. The short
    // sleep leaves the server and curl time to work between steps.
    while (!isDone() && std::chrono::steady_clock::now() < end) {
      game.driver.step();
      std::this_thread::sleep_for(1ms);
    }
    EXPECT_TRUE(isDone());
    EXPECT_EQ(game.screenName(), "mainMenu");
    EXPECT_THAT(game.driver.errors(), testing::IsEmpty());
    auto requests = server.requests();
    // Requests of other kinds may reach the same server; they are dropped so that the counts below
    // mean questions for the configuration.
    std::erase_if(requests, [](const std::string& request) { return !request.starts_with("GET"); });
    return requests;
  }
  static constexpr const char* NEWS = R"({"params":{"config_android":{"version":110}}})";
};

TEST_F(RemoteConfigTest, AGoodAnswerCounts) {
  const auto requests = ask([](const std::string&) { return Reply{LocalServer::page(NEWS)}; },
                            [] { return Main::newVersionNum == 110; });
  ASSERT_EQ(requests.size(), 1u);
  EXPECT_THAT(requests[0], testing::StartsWith("GET /parse/config HTTP"));
  EXPECT_THAT(requests[0], testing::HasSubstr("X-Parse-Application-Id: 0123abcd\r\n"));
}

TEST_F(RemoteConfigTest, BadAnswersAreAskedForAgain) {
  std::atomic<int> count = 0;
  const auto requests = ask(
      [&count](const std::string& request) {
        // Other requests get an empty object and are not counted, or they would use up the bad
        // answers meant for the configuration.
        if (!request.starts_with("GET")) return Reply{LocalServer::page("{}")};
        const int number = ++count;
        return Reply{number == 1   ? LocalServer::page("busy", "503 Service Unavailable")
                     : number == 2 ? LocalServer::page("<html>not what you want</html>")
                                   : LocalServer::page(NEWS)};
      },
      [] { return Main::newVersionNum == 110; });
  EXPECT_EQ(requests.size(), 3u);
}

TEST_F(RemoteConfigTest, ALateAnswerFindsTheMainMenuAndStillCounts) {
  std::atomic<bool> isMenuThere = false;
  ask(
      [&isMenuThere](const std::string&) {
        // Blocks the answer until the condition is first looked at, which the helper does after
        // the first screen has arrived.
        isMenuThere.wait(false);
        return Reply{LocalServer::page(NEWS)};
      },
      [&isMenuThere] {
        isMenuThere = true;
        isMenuThere.notify_all();
        return Main::newVersionNum == 110;
      });
}

TEST_F(RemoteConfigTest, NobodyWaitsForASilentServer) {
  // The condition holds at once, so no step follows the arrival: the menu was reached with the
  // question still open, and the version number is still 0.
  const auto requests = ask([](const std::string&) { return Reply{"", true}; }, [] { return true; });
  EXPECT_EQ(requests.size(), 1u);
  EXPECT_EQ(Main::newVersionNum, 0);
}

}  // namespace
