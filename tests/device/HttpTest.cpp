/*
 * Sends requests over real connections to small servers on this machine and checks both what the
 * server received and what the caller was told. Callbacks run while the program makes its passes,
 * so the tests keep passing until an outcome is there. The helper outcome() turns either callback
 * into one text, such as "200 done" or "failed 404", which lets whole tables of cases be compared.
 * Later tests cover cancelling, errors that have no listener and pictures decoded from an answer.
 */
#include "platform/device/Http.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <cstdlib>

#include "platform/data/Picture.h"
#include "platform/device/CurlRequest.h"
#include "platform/device/Program.h"
#include "support/LocalServer.h"
#include "support/TempFolder.h"

namespace {

using testing::HasSubstr;
using Reply = LocalServer::Reply;

class HttpTest : public testing::Test {
 protected:
  // Keeps a proxy set in the environment from receiving requests meant for the local servers; the
  // 1 replaces a value that is already there.
  void SetUp() override { setenv("no_proxy", "127.0.0.1", 1); }

  // Sends it and lets the program run until the answer is there.
  std::string outcome(const HttpRequest& request) {
    std::vector<std::string> outcomes;
    http().send(
        request,
        [&](const HttpAnswer& answer) {
          outcomes.push_back(std::to_string(answer.status) + " " + answer.text());
        },
        [&](const HttpFailure& failure) {
          // The status is present only when the server answered with one; otherwise the text tells
          // what went wrong.
          outcomes.push_back("failed " + (failure.status ? std::to_string(*failure.status) : failure.text));
        });
    // Neither callback may run inside send, because the caller does not have the returned request
    // yet.
    EXPECT_TRUE(outcomes.empty());
    run([&] { return !outcomes.empty(); });
    for (int i = 0; i < 20; ++i) pass();  // for a second one, which must not come
    EXPECT_EQ(outcomes.size(), 1);
    return outcomes.empty() ? "" : outcomes.front();
  }

  // Its patience is counted in passes, so a machine that stands still uses none of it.
  void run(const std::function<bool()>& until) {
    for (int i = 0; i < 30000 && !until(); ++i) pass();
  }

  void pass() {
    program.pass(0.001);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }

  Program program;
};

TEST_F(HttpTest, SendsEveryKindOfRequest) {
  using Method = HttpRequest::Method;
  LocalServer server([](const std::string&) { return Reply{LocalServer::page("done")}; });
  const HttpRequest::Fields fields{{"name", "Їжак & co"}, {"n", "1+1=2"}};
  // Letters outside ASCII are escaped byte by byte in UTF-8, so the first letter becomes %D0%87. A
  // space turns into %20 and a plus sign into %2B. The query and the form body share this
  // encoding.
  const std::string encoded = "name=%D0%87%D0%B6%D0%B0%D0%BA%20%26%20co&n=1%2B1%3D2";
  struct Case {
    HttpRequest request;
    std::string start, header, body;
  };
  // The first address already has a query, so the fields must be joined to it with & and not with
  // a second question mark.
  const Case cases[] = {
      {{.address = server.address("/a?b=c"), .query = fields, .headers = {{"X-Id", "7"}}},
       "GET /a?b=c&" + encoded + " HTTP",
       "X-Id: 7\r\n",
       ""},
      {{.method = Method::post, .address = server.address(), .body = HttpRequest::Text{"{}"}},
       "POST / HTTP",
       "Content-Type: application/json\r\n",
       "{}"},
      {{.method = Method::put, .address = server.address(), .body = fields},
       "PUT / HTTP",
       "Content-Type: application/x-www-form-urlencoded\r\n",
       encoded},
      {{.method = Method::remove, .address = server.address("/1")},
       "DELETE /1 HTTP",
       "Content-Length: 0\r\n",
       ""},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.start);
    EXPECT_EQ(outcome(c.request), "200 done");
    const std::string request = server.requests().back();
    EXPECT_EQ(request.substr(0, c.start.size()), c.start);
    EXPECT_THAT(request, HasSubstr(c.header));
    // The body starts after the blank line, four characters past the start of its "\r\n\r\n".
    EXPECT_EQ(request.substr(request.find("\r\n\r\n") + 4), c.body);
  }
}

TEST_F(HttpTest, EndsEveryFailureWithOneEvent) {
  const std::string huge(17 << 20, 'x');
  LocalServer server([&](const std::string& request) -> Reply {
    // Skips the five characters of "GET /" and reads up to the next space: "GET /missing HTTP/1.1"
    // gives "missing".
    const std::string path = request.substr(5, request.find(' ', 5) - 5);
    if (path == "missing") return {LocalServer::page("no", "404 Not Found")};
    if (path == "empty") return {LocalServer::page("", "204 No Content")};
    if (path == "garbage") return {"\x01\x02 what?\r\n\r\n"};
    // Promises 100 bytes, sends 9 and closes. The stalled reply sends the same but, through the
    // true, keeps the connection open, so only the idle limit can end it.
    if (path == "cut") return {"HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nonly this"};
    if (path == "huge") return {LocalServer::page(huge)};
    if (path == "silent") return {"", true};
    if (path == "stalled") return {"HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nonly this", true};
    return {""};
  });
  LocalServer stranger([](const std::string&) { return Reply{LocalServer::page("secret")}; }, true);
  const std::pair<std::string, std::string> cases[] = {
      {server.address("/missing"), "failed 404"},
      {server.address("/empty"), "204 "},
      {server.address("/garbage"), "failed "},
      {server.address("/cut"), "failed "},
      {server.address("/huge"), "failed The answer is too long"},
      {server.address("/silent"), "failed No data came for too long"},
      {server.address("/stalled"), "failed No data came for too long"},
      {server.address("/closed"), "failed "},
      {stranger.address(), "failed SSL peer certificate"},
      {"http://127.0.0.1:1/", "failed Could"},
      {"file:///etc/hostname", "failed Unsupported protocol"},
      {"not an address", "failed "},
  };
  for (const auto& [address, expected] : cases) {
    // The cases that wait for the idle limit get a short one to keep the test quick. The others
    // get 5 seconds, so that a slow machine does not turn their failure into this one.
    const double patience = expected.starts_with("failed No data") ? 0.3 : 5;
    EXPECT_THAT(outcome({.address = address, .idleSeconds = patience}), testing::StartsWith(expected))
        << address;
  }
}

TEST_F(HttpTest, OnlyReadingFollowsRedirects) {
  LocalServer other([](const std::string&) { return Reply{LocalServer::page("moved here")}; });
  LocalServer server([&](const std::string& request) -> Reply {
    const auto to = [](const std::string& place) {
      return Reply{LocalServer::page("", "302 Found", "Location: " + place + "\r\n")};
    };
    if (request.find(" /loop") != std::string::npos) return to("/loop");
    if (request.find(" /other") != std::string::npos) return to(other.address());
    if (request.find(" /file") != std::string::npos) return to("file:///etc/hostname");
    return request.find(" /start") != std::string::npos ? to("/end") : Reply{LocalServer::page("end")};
  });
  const HttpRequest::Fields key{{"X-Key", "secret"}};
  EXPECT_EQ(outcome({.address = server.address("/start"), .headers = key}), "200 end");
  EXPECT_THAT(server.requests().back(), HasSubstr("X-Key"));
  // The caller's own header stays with the server it was meant for: it is sent again to /end
  // above, but not to the other server.
  EXPECT_EQ(outcome({.address = server.address("/other"), .headers = key}), "200 moved here");
  EXPECT_THAT(other.requests().back(), testing::Not(HasSubstr("X-Key")));
  // Following stops at a limit, and the redirect that was not followed is reported as the failure.
  // A POST below ends the same way at its first redirect.
  EXPECT_EQ(outcome({.address = server.address("/loop")}), "failed 302");
  EXPECT_EQ(outcome({.address = server.address("/file")}), "failed Unsupported protocol");
  EXPECT_EQ(outcome({.method = HttpRequest::Method::post, .address = server.address("/start")}),
            "failed 302");
}

struct Listener : Object {
  int answers = 0;
  void answered() { ++answers; }
};

TEST_F(HttpTest, ACancelledRequestIsNeverAnswered) {
  // Atomic because the server reads it while the test's own thread sets it.
  std::atomic<bool> mayAnswer = false;
  LocalServer server([&](const std::string&) {
    while (!mayAnswer) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return Reply{LocalServer::page("late")};
  });
  const auto listener = make<Listener>();
  const auto send = [&] {
    const Callback answered = bind(listener, &Listener::answered);
    return http().send({.address = server.address()}, answered, answered);
  };
  // Cancelled before any pass, so this request never reaches the server.
  send()->cancel();
  const auto underWay = send();
  // Waits until the server holds the request, so that the cancel falls between sending and
  // answering.
  run([&] { return !server.requests().empty(); });
  underWay->cancel();
  mayAnswer = true;
  const auto answered = std::static_pointer_cast<CurlRequest>(send());
  while (!answered->isOver()) {  // without turns, so that the answer must wait for its own
    http().poll();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  answered->cancel();
  EXPECT_EQ(outcome({.address = server.address()}), "200 late");  // its turn comes after all of theirs
  // The request under way, the answered one and the final one make three; the first was never
  // sent.
  EXPECT_EQ(server.requests().size(), 3);
  EXPECT_EQ(listener->answers, 0);
  // The requests are still held here, so a count of 1 shows that they have let go of their
  // callbacks and the listener bound in them.
  EXPECT_EQ(listener.use_count(), 1);
}

TEST_F(HttpTest, AFailureWithoutListenerIsReported) {
  std::string reported;
  const Callback listener = [&](const UncaughtError& error) { reported = error.message; };
  onUncaughtError().connect(listener);
  http().send({.address = "http://127.0.0.1:1/"}, {});
  run([&] { return !reported.empty(); });
  // The listener refers to a local variable and must be taken off before that is gone. It is kept
  // as a Callback so that the same one can be handed to both calls.
  onUncaughtError().disconnect(listener);
  EXPECT_THAT(reported, HasSubstr("connect"));
}

TEST_F(HttpTest, APictureIsDecodedBesideTheGame) {
  const TempFolder folder;
  ASSERT_TRUE(writePng({1, 1, {1, 2, 3, 255}}, folder.path() + "/a.png"));
  Bytes png;
  realFileSystem()->read(folder.path() + "/a.png", png);
  LocalServer server([&](const std::string& request) {
    return Reply{LocalServer::page(
        request.find("good") != std::string::npos ? std::string(png.begin(), png.end()) : "?")};
  });
  int width = 0;
  std::string failure;
  loadPicture(server.address("/good"), [&](const Picture& picture) { width = picture.width; });
  loadPicture(server.address("/bad"), {}, [&](const HttpFailure& f) { failure = f.text; });
  loadPicture(server.address("/good"), [&] { ADD_FAILURE() << "was cancelled"; })->cancel();
  // Both results are needed, as the two answers may arrive in either order.
  run([&] { return width && !failure.empty(); });
  EXPECT_EQ(width, 1);
  EXPECT_EQ(failure, "The answer is not a picture");
}

}  // namespace
