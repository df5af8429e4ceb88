#include "app/screens/LevelScreen.h"
#include "app/screens/ScreenNames.h"
#include "basics/DeviceAdapt.h"
#include "cloud/social/FacebookConManager.h"
#include "framework/sound/MusicManager.h"
#include "framework/sound/SoundManager.h"
#include "platform/data/Settings.h"
#include "platform/device/Phone.h"
#include "support/PlayedGame.h"
#include "ui/dialogs/ExitGameConfirmDialog.h"

namespace {

using testing::AllOf;
using testing::Each;
using testing::ElementsAre;
using testing::IsEmpty;

class StartTest : public testing::Test, protected PlayedGame {
 protected:
  // Keeps the names of reported errors in their order and drops the details.
  struct Errors : Analytics {
    void error(const std::string& name, const std::string&) override { names.push_back(name); }
    std::vector<std::string> names;
  };
  void SetUp() override {
    phone().analytics = analytics;
    replaceSettings("cloudAddress = https://cloud.test/parse/\ncloudAppId = 7\n");
  }
  // Answers questions for the configuration, one after another; later ones like the last.
  void answerConfig(std::vector<HttpStandIn::Reply> answers) {
    driver.http().reply = [this, answers](const HttpRequest& request) -> HttpStandIn::Reply {
      if (request.address != "https://cloud.test/parse/config") return HttpFailure{"No connection", {}};
      EXPECT_THAT(request.headers,
                  testing::Contains(std::pair<std::string, std::string>("X-Parse-Application-Id", "7")));
      // The count is also the index: with three answers the fourth request has index 3 and gets
      // min(3, 2) = 2, the last one again. The list must not be empty.
      return answers[std::min<std::size_t>(configRequests++, answers.size() - 1)];
    };
  }
  Ref<Errors> analytics = make<Errors>();
  int configRequests = 0;
};

TEST(ScreenTest, EveryScreenGetsItsScaleAndItsSplash) {
  // Factor 4 goes with a stage width of 1536 and factor 2 with 768; the scale is the screen's
  // width divided by that. For 1440 x 2960 this gives 1440 / 1536 = 0.9375 and a stage height of
  // 2960 / 0.9375 = 3157.33.
  const struct {
    int width, height, factor;
    double scale, stageWidth, stageHeight;
    const char* splash;
    bool isNarrow;
  } cases[] = {
      {1440, 2960, 4, 0.9375, 1536, 3157.33, "StartUp_9_16_HD", true},
      {800, 1280, 4, 0.5208, 1536, 2457.6, "StartUp_9_16_HD", true},
      {750, 1125, 2, 0.9766, 768, 1152, "StartUp_2_3_HD", true},
      {1600, 2160, 4, 1.0417, 1536, 2073.6, "StartUp_3_4_HD", false},
      {700, 1000, 2, 0.9115, 768, 1097.14, "StartUp_9_16", false},
      {768, 1024, 2, 1, 768, 1024, "StartUp_3_4", false},
      {640, 1136, 2, 0.8333, 768, 1363.2, "StartUp_9_16", true},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.width);
    // A new driver for each case, since the scale is worked out from its size when Main is made.
    // Nothing is drawn, as only the numbers count.
    Driver driver({.width = c.width, .height = c.height, .drawing = false});
    const auto entry = make<Main>();
    EXPECT_EQ(DeviceAdapt::scaleFactor(), c.factor);
    EXPECT_NEAR(Main::scaleX, c.scale, 0.0001);
    EXPECT_EQ(Main::scaleY, Main::scaleX);
    EXPECT_EQ(Main::stageWidth, c.stageWidth);
    EXPECT_NEAR(Main::stageHeight, c.stageHeight, 0.01);
    EXPECT_STREQ(Main::splashPicture(c.width, c.height), c.splash);
    EXPECT_EQ(Main::isiPhone, c.isNarrow);
  }
}

TEST_F(StartTest, AWindowOfAnyShapeShowsTheWholeGame) {
  comeBack();
  play();
  for (const auto& [width, height] : {std::pair{1200, 400}, {300, 1000}, {640, 1136}}) {
    driver.resize(width, height);
    driver.step();
    const Picture picture = driver.picture();
    // The smaller ratio decides, so the whole game fits and the rest of the window is left over:
    // 1200 x 400 gives min(1.875, 0.352) = 0.352.
    const double scale = std::min(width / 640.0, height / 1136.0);
    const auto colour = [&](double x, double y) {  // places in the first window
      // Measured from the centre, because the game is centred in the window: in 1200 x 400 the
      // place (320, 900) is column 600 and row 200 + 332 * 0.352 = 316.
      const int column = static_cast<int>(width / 2.0 + (x - 320) * scale);
      const int row = static_cast<int>(height / 2.0 + (y - 568) * scale);
      const auto* pixel = &picture.pixels[4UL * (row * width + column)];
      return std::vector<int>(pixel, pixel + 3);
    };
    // A green place on the button: white would fail by its red, and an empty black area by its
    // green.
    EXPECT_THAT(colour(320, 900), ElementsAre(testing::Lt(200), testing::Gt(120), testing::Lt(120)))
        << "Play";
  }
}

TEST_F(StartTest, TheConfigurationIsAskedForUntilThereIsAnAnswer) {
  // The third answer is readable JSON without the expected content, so it is reported as invalid
  // rather than failed, and the configuration stays null.
  answerConfig({HttpFailure{"late", {}}, HttpFailure{"later", {}}, HttpStandIn::json(R"({"x":1})")});
  play();
  EXPECT_EQ(configRequests, 3);
  EXPECT_THAT(analytics->names, ElementsAre("parseConfigFailed", "parseConfigFailed", "parseConfigInvalid"));
  EXPECT_EQ(Main::REMOTE_CONFIG.kind(), Value::Kind::null);
}

TEST_F(StartTest, ThreeFailuresEndTheQuestionsAndTheGameStartsAllTheSame) {
  // The single answer serves all requests, so the count shows where the game gives up by itself.
  answerConfig({HttpFailure{"no", {}}});
  play();
  EXPECT_EQ(configRequests, 3);
  EXPECT_THAT(analytics->names, AllOf(Each("parseConfigFailed"), testing::SizeIs(3)));
}

TEST_F(StartTest, ANewerVersionIsAnnouncedByTheConfiguration) {
  answerConfig({HttpFailure{"no", {}},
                HttpStandIn::json(R"({"params":{"config_android":{"version":103,"forceupdate":true}}})")});
  start();
  // Three steps are enough for the failure, the second question and its answer.
  driver.step(3);
  EXPECT_EQ(configRequests, 2);
  EXPECT_EQ(Main::newVersionNum, 103);
  EXPECT_TRUE(Main::isUpdateForced);
  EXPECT_THAT(analytics->names, ElementsAre("parseConfigFailed"));
}

TEST(FirstScreenTest, DependsOnWhatWasFinished) {
  // The limit lies between one and two finished levels for a new player; one who is back gets the
  // menu even with none.
  const struct {
    const char* who;
    bool isBack;
    int finished;  // as the cloud reports before the art is loaded
    const char* screen;
  } cases[] = {{"new", false, 0, ScreenNames::LEVEL_SCREEN},
               {"new, one level in the cloud", false, 1, ScreenNames::LEVEL_SCREEN},
               {"new, two levels in the cloud", false, 2, ScreenNames::MAIN_MENU},
               {"back", true, 0, ScreenNames::MAIN_MENU}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.who);
    PlayedGame game;
    if (c.isBack) game.comeBack(0);
    game.start();
    game.driver.step(3);
    // Set between the start and the arrival: the first screen must be chosen by what is known at
    // the end of loading, not at its beginning.
    if (c.finished) game.game()->data->setMaxDoneLevel(c.finished);
    game.arrive();
    EXPECT_EQ(game.screenName(), c.screen);
  }
}

TEST(TerminalTest, StaysQuietWhileAllGoesWell) {
  PlayedGame game;
  // Capturing begins once the game object exists, so what its making may print does not count.
  testing::internal::CaptureStderr();
  game.play();
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

TEST_F(StartTest, TheBackKeyAsksAndNeverEndsTheGameByItself) {
  comeBack();
  start();
  const auto isAsking = [] { return screen() && screen()->isHaveDialog<ExitGameConfirmDialog>(); };
  // Presses the key before each step until the gate appears, so the splash gets it too.
  driver.until([this] {
    driver.back();
    return game()->gate != nullptr;
  });
  driver.step(60);
  driver.back();
  arrive();
  // Presses during the splash and behind the gate are dropped, not kept for the menu.
  EXPECT_FALSE(isAsking());
  driver.back();
  EXPECT_TRUE(isAsking());
  driver.step(30);
  // The first press closes the question; the second falls into its closing and must neither ask
  // again nor end the game.
  driver.back();
  driver.back();  // it is closing already
  driver.step(120);
  EXPECT_FALSE(isAsking());
  EXPECT_FALSE(driver.hasEnded());
  EXPECT_THAT(driver.errors(), IsEmpty());
}

TEST_F(StartTest, ALongAbsenceAsksForNewsAndLeavesMutedWhatWasMuted) {
  comeBack();
  answerConfig({HttpStandIn::json(R"({"params":{}})")});
  play();
  game()->mus->setMuted(true);
  // The start has already asked once; from here the count covers absences alone.
  configRequests = 0;
  int returns = 0;
  game()->onActivatedEvent.addListener([&returns] { ++returns; });
  // An activation without a leaving before it is no return, so the listener must stay silent.
  program().onActivated.emit();  // the first window of some systems
  EXPECT_EQ(returns, 0);

  const auto leaveFor = [this](int seconds) {
    // Several signals in a row are one leaving. If a later one noted the sounds as muted already,
    // they would stay muted after the return.
    driver.deactivate();
    driver.deactivate();
    program().onDeactivated.emit();  // twice in a row on some systems
    EXPECT_TRUE(game()->snd->muted());
    driver.advanceNow(seconds * 1000);
    driver.activate();
    driver.step(2);
    EXPECT_TRUE(game()->mus->muted());
    EXPECT_FALSE(game()->snd->muted());
    // Gives the questions of this absence and sets the count to 0 for the next.
    return std::exchange(configRequests, 0);
  };
  // The limit is five minutes: 299 seconds ask nothing, 300 ask once.
  EXPECT_EQ(leaveFor(299), 0);
  EXPECT_EQ(leaveFor(300), 1);
  // While this flag is set, even a long absence asks nothing.
  game()->facebookMan->isFacebookAction = true;
  EXPECT_EQ(leaveFor(300), 0);
  EXPECT_EQ(returns, 3);
}

}  // namespace
