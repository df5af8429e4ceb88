#include "cloud/backend/Parse.h"

#include <curl/curl.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <thread>

#include "CloudTest.h"
#include "platform/device/CurlHttp.h"

namespace {

using ParseTest = CloudTest;
using testing::Pair;

TEST_F(ParseTest, RequestsHaveTheBackendsForm) {
  backendAddress = "https://h/parse/";
  launch();
  Parse::Get("LevelData", {}, Value::object({{"levelNum", 3}}), {}, {});
  Parse::Get("Player", Value::object({{"limit", 50}}), Value::object({{"fbId", "a&b"}}), {}, {});
  Parse::Put("Player", "p1", Value::object({{"diamonds", 5}}), {}, {});
  Parse::Delete("Device", "../Player/p?1", {}, {});
  const auto& requests = driver.http().requests;
  EXPECT_EQ(requests[0].address, "https://h/parse/classes/LevelData");
  EXPECT_THAT(requests[0].query, ElementsAre(Pair("where", R"({"levelNum":3})")));
  EXPECT_THAT(requests[1].query, ElementsAre(Pair("limit", "50"), Pair("where", R"({"fbId":"a&b"})")));
  EXPECT_EQ(std::get<HttpRequest::Text>(requests[2].body).content, R"({"diamonds":5})");
  // The id is escaped as one path segment: "/" becomes %2F and "?" becomes %3F. Unescaped, this id
  // would lead to a row of another class, or begin a query.
  EXPECT_EQ(requests[3].address, "https://h/parse/classes/Device/..%2FPlayer%2Fp%3F1");
  EXPECT_TRUE(std::holds_alternative<std::monostate>(requests[3].body));
  for (const auto& request : requests) {
    EXPECT_THAT(request.headers, testing::Contains(Pair("X-Parse-Application-Id", "k")));
    EXPECT_FALSE(request.ownServer) << "a backend with an address is never replaced";
  }
  EXPECT_EQ(FriendData::pictureAddress("a/b"), "https://pictures.test/a%2Fb/picture?type=large");
}

TEST_F(ParseTest, TheBackendsFunctionsAreCalledByName) {
  backendAddress = "https://h/parse/";
  launch();
  cloud()->logStatistiscData(Value::object({{"wins", 3}}));
  // The caller passes only the wins; the version is added on the way out.
  EXPECT_EQ(writeJson(bodyOf(driver.http().requests.at(0))), R"({"wins":3,"version":102})");
  Parse::getServerTime({}, {});
  Parse::sendErrorCombined(Value::object(), {}, {});
  EXPECT_THAT(sent(), ElementsAre("POST functions/combineData", "POST functions/getServerTime",
                                  "POST functions/ErrorDataCombine"));
}

TEST_F(ParseTest, EveryAnswerEndsInOneCallback) {
  backendAddress = "https://h/parse/";
  launch();
  const std::pair<HttpAnswer, const char*> cases[] = {{HttpStandIn::json("{}"), "success"},
                                                      {HttpStandIn::json(""), "empty"},
                                                      {HttpStandIn::json("{}", 500), "error"},
                                                      {HttpStandIn::json("<html>"), "error"}};
  // An empty body ends in the failure callback with a null pointer, which is how a caller tells it
  // from an error. Status 500 and text that is not JSON both bring a failure object.
  for (const auto& one : cases) {
    driver.http().reply = [&](const HttpRequest&) { return one.first; };
    Texts ends;
    Parse::Config([&] { ends.push_back("success"); },
                  [&](const HttpFailure* failure) { ends.push_back(failure ? "error" : "empty"); });
    driver.step(3);
    EXPECT_THAT(ends, ElementsAre(one.second));
    // One request in each round: neither an empty answer nor a failed one is asked for again
    // within the three steps.
    EXPECT_EQ(sent().size(), 1u);
  }
}

// The real network, with a note of every call and of every failure.
struct WatchedNetwork : CurlHttp {
  // Both notes are taken before the call goes on, so the caller's own callback still runs as
  // usual. The failure callback holds this network by pointer, so the network has to outlive its
  // calls.
  Ref<HttpHandle> send(const HttpRequest& request, Callback onSuccess, Callback onFailure) override {
    secondsToRing.push_back(request.connectSeconds);
    return CurlHttp::send(request, onSuccess, [this, onFailure](const HttpFailure& failure) {
      failures.push_back(failure.text);
      onFailure(failure);
    });
  }
  std::vector<double> secondsToRing;
  Texts failures;
};

TEST_F(ParseTest, AHostThatTakesNoCallFailsEveryWaitingReadWithinFiveSeconds) {
  // A listener whose queue is full lets further calls ring.
  sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t size = sizeof place;
  auto* const address = reinterpret_cast<sockaddr*>(&place);
  const int listener = socket(AF_INET, SOCK_STREAM, 0), first = socket(AF_INET, SOCK_STREAM, 0);
  ASSERT_EQ(::bind(listener, address, size) | listen(listener, 0) | getsockname(listener, address, &size), 0);
  // This connection is never accepted, so it stays in the queue of length 0 and fills it. It has
  // to remain open until the test ends.
  ASSERT_EQ(connect(first, address, size), 0);

  join();
  // Keeps curl from handing the loopback address to a proxy named in the environment, which would
  // answer in the listener's place.
  setenv("no_proxy", "127.0.0.1", 1);
  setHttp(std::make_unique<WatchedNetwork>());
  const auto& network = static_cast<WatchedNetwork&>(http());
  // The port was left zero, which lets the system pick a free one; getsockname has written it into
  // place, in network byte order.
  backendAddress = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port)) + "/parse/";
  launch();
  cloud()->startSync();
  cloud()->getDiamondCount();
  // The connect limit runs in real time, so stepping the game alone would not reach it; the short
  // sleeps let it pass.
  for (; network.failures.empty(); driver.step()) std::this_thread::sleep_for(std::chrono::milliseconds(5));
  EXPECT_THAT(network.failures, ElementsAre(curl_easy_strerror(CURLE_OPERATION_TIMEDOUT)));
  // The sync and the read together made a single call, with a limit above 4 and at most 5 seconds.
  // Had the read called on its own after the failure, there would be a second entry and the player
  // would wait twice as long.
  EXPECT_THAT(network.secondsToRing, ElementsAre(testing::AllOf(testing::Gt(4), testing::Le(5))));
  EXPECT_EQ(times("diamondsError"), 1) << "the read that waited must not ring on its own";
  close(first);
  close(listener);
  VornCloud::destroyInst();
  driver.restart();  // brings the stand-in back
}

}  // namespace
