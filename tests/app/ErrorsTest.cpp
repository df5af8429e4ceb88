/*
 * Checks that errors thrown inside the game are caught, sent to the backend's log as rows of
 * "Errors", and shown in a window to developers only. The fixture starts a game for the known
 * player "p1" on a known device, so that the texts of a report can be compared. Tests throw
 * through `guarded` or from callbacks, then `reports` takes the rows sent since its last call.
 * Since it clears the requests, its calls split a test into steps.
 */
#include "app/AppLayers.h"
#include "app/Game.h"
#include "app/errors/BugButton.h"
#include "app/errors/BugDialog.h"
#include "app/screens/ScreenNames.h"
#include "basics/Build.h"
#include "platform/base/Clock.h"
#include "platform/data/Record.h"
#include "platform/device/Phone.h"
#include "platform/device/Timer.h"
#include "platform/display/Shapes.h"
#include "platform/display/Tween.h"
#include "support/PlainScreen.h"
#include "support/SentRows.h"
#include "support/TestBackend.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

struct KnownDevice : DeviceDetails {
  // The equals sign is there on purpose: the description is made of key=value pairs, and this
  // value contains their separator.
  std::optional<std::string> maker() const override { return "AB=C"; }
  std::optional<std::string> model() const override { return "1"; }
};

class ErrorReportTest : public testing::Test, protected PlayedGame {
 protected:
  void SetUp() override {
    // Must be stored before the game starts, and the backend needs the row of the same player.
    const auto cloud = Record::open("Quenzel_cloud");
    cloud->set("wasPlay", true);
    cloud->set("playerId", "p1");
    TestBackend::add("Player", Value::object({{"objectId", "p1"}}));
    phone().details = make<KnownDevice>();
    comeBack();
    play();
    driver.http().requests.clear();
  }
  // The flag is global and would otherwise reach the tests that follow.
  void TearDown() override { Build::isDeveloper = false; }

  // The rows sent to the backend's log since the last look.
  std::vector<Value> reports() {
    driver.step();
    const auto rows = sentRows(driver, "Errors");
    driver.http().requests.clear();
    return rows;
  }
  // Faults 0 and 1 have the same words but are thrown from different lines, so only their traces
  // differ. Higher numbers share one line and differ in their words.
  static void raise(int fault) {
    guarded([fault] {
      if (fault == 0) throw Error("the same words");
      if (fault == 1) throw Error("the same words");
      throw std::runtime_error(std::to_string(fault));
    });
  }
  static Ref<Node> topOfAll() {
    const auto root = Game::instance();
    return root->childAt(root->childCount() - 1);
  }
};

TEST_F(ErrorReportTest, TheDescriptionTellsWhatTheGameWasDoing) {
  changeTo(make<PlainScreen>(ScreenNames::LEVEL_PACK));
  screen()->addDialog(make<OkInformationDialog>("", ""));
  screen()->addDialog(make<Dialog>());
  EXPECT_THAT(game()->getErrorDescription(),
              testing::MatchesRegex("screen=PlainScreen&dialog=OkInformationDialog&dialog=Dialog&"
                                    "wasAnyPurchase=false&maxLevel=12&deviceModel=AB=C 1&"
                                    "profile=[^&]+&playerID=p1"));
}

// Whatever calls into the game.
TEST_F(ErrorReportTest, AnErrorInAnyCallbackIsReportedOnceAndTheGameGoesOn) {
  const auto sheet = make<Shapes>();
  // Large enough to cover the stage, so the touch at 100, 100 lands on it.
  sheet->rect(0, 0, 3000, 3000, 0);
  sheet->onTouch.connect([] { throw Error("touch"); });
  Controller::appLayers()->superDialog->addChild(sheet);
  // Kept in a variable because `disconnect` below needs the same callback. It throws in each of
  // the 30 steps and still may give only one row, like the three ticks of the timer.
  const Callback frame = [] { throw Error("frame"); };
  program().onFrame.connect(frame);
  program().onKeyDown.connect([] { throw Error("key"); });
  program().onActivated.connect([] { throw Error("activated"); });
  program().queueTurn([] { throw Error("turn"); });
  mainClock().call(0.1, [] { throw Error("delayed call"); });
  mainClock().add(make<Tween>(sheet, 0.1)->to(Prop::x, 1)->onEnd([] { throw Error("tween"); }));
  const auto timer = make<Timer>(100, 3);
  timer->onTick.connect([] { throw Error("timer"); });
  timer->start();
  http().send(
      {.address = "https://nowhere"}, [] {}, [] { throw Error("network"); });
  driver.step(30);
  program().onFrame.disconnect(frame);
  driver.down(100, 100);
  // Disposed between down and up, so the release comes when the touched node is already gone.
  sheet->dispose();
  driver.up();
  driver.back();
  driver.deactivate();
  driver.activate();

  std::vector<std::string> messages;
  for (const Value& row : reports()) messages.push_back(row["message"].toText().value());
  EXPECT_THAT(messages, testing::UnorderedElementsAre("touch", "frame", "key", "activated", "turn",
                                                      "delayed call", "tween", "timer", "network"));
  // After nine different errors the game must still be able to change its screen.
  changeTo(make<PlainScreen>(ScreenNames::TEST));
}

TEST_F(ErrorReportTest, ARepeatedErrorIsKnownByItsTrace) {
  // One loop for all: the trace tells from where a fault was reached, too.
  const struct {
    int fault;
    std::size_t reports;
  } raised[] = {{0, 1}, {0, 0}, {1, 1}, {2, 1}, {3, 1},  {4, 1}, {5, 1}, {6, 1},
                {7, 1}, {8, 1}, {9, 1}, {0, 0}, {10, 1}, {1, 0}, {0, 1}};
  // Ten errors are remembered. Faults 0 to 9 fill the memory, so 0 is still known; 10 then pushes
  // out the oldest, which is 0, since being met again did not make it newer. So 1 is still known
  // and 0 is reported once more.
  for (const auto& [fault, count] : raised) {
    raise(fault);
    EXPECT_THAT(reports(), SizeIs(count)) << fault;
  }
  // A thrown text and an unhandled event are not held back as repeats: two of each give four rows.
  for (int i = 0; i < 2; ++i) guarded([] { throw "a text"; });
  for (int i = 0; i < 2; ++i) reportUnhandledEvent("no answer", "HttpFailure");
  EXPECT_THAT(reports(), SizeIs(4));
}

TEST_F(ErrorReportTest, DevelopersSeeTheErrorAndPlayersDoNot) {
  const auto before = topOfAll();
  guarded([] { throw Error("lost", 7, "GameError"); });
  const auto rows = reports();
  ASSERT_THAT(rows, SizeIs(1));
  // The row was sent, but a player sees nothing new on top.
  EXPECT_EQ(topOfAll(), before);

  const auto lines = BugDialog::linesOf(rows[0]);
  ASSERT_GT(lines.size(), 6u);
  EXPECT_THAT(std::vector(lines.begin(), lines.begin() + 5),
              ElementsAre("version: 102", "playerId: p1", "errorId: 7", "name: GameError", "message: lost"));
  EXPECT_THAT(lines[5], HasSubstr("app_tests+0x"));
  EXPECT_EQ(lines[6], "screen: MainMenu");
  // Only the part up to the second equals sign of "deviceModel=AB=C 1" is left.
  EXPECT_THAT(lines, testing::Contains("deviceModel: AB"));
  // A row without a player still gets the line, with "none" in it.
  EXPECT_EQ(BugDialog::linesOf(Value::object({{"version", 102}}))[1], "playerId: none");

  Build::isDeveloper = true;
  guarded([] { throw Error("shown"); });
  const auto window = std::dynamic_pointer_cast<Container>(topOfAll());
  ASSERT_NE(window, before);
  Game::instance()->desApp();
  driver.step(60);
  EXPECT_EQ(topOfAll(), window) << "a restart builds the game below it";
  const auto panel = std::dynamic_pointer_cast<Container>(window->childAt(1));
  EXPECT_LE(panel->width(), Main::stageWidth) << "texts are cut off";
  const auto ok = panel->childAt(panel->childCount() - 1);
  driver.tap(*ok);
  // A second tap on the same button, as from an impatient finger, must do no harm.
  driver.tap(*ok);
  driver.step(60);
  EXPECT_NE(topOfAll(), window);
  // "lost" and "shown"; neither the restart nor the second tap added another.
  EXPECT_THAT(driver.errors(), SizeIs(2));
}

}  // namespace
