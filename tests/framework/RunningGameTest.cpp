/*
 * Runs the whole game through PlayedGame's driver and checks what needs it running: the language
 * taken from the device, the tasks of a ScheduleManager and the error reports to the backend.
 * Languages, records, storage and settings that a test depends on are put in place before start().
 */
#include "app/Game.h"
#include "framework/ScheduleManager.h"
#include "platform/data/Json.h"
#include "platform/data/Languages.h"
#include "platform/data/Settings.h"
#include "rules/player/Language.h"
#include "support/FailingFileSystem.h"
#include "support/PlayedGame.h"

namespace {

using testing::ElementsAre;
using testing::EndsWith;

class RunningGameTest : public testing::Test, protected PlayedGame {
 protected:
  void untilThereAreTexts() {
    // The static value outlives a restart, so without this reset the wait would end at once on the
    // language of the former run.
    Language::current = -1;
    driver.until([] { return Language::current != -1; });
  }
};

TEST_F(RunningGameTest, AsksTheDeviceForItsLanguageOnce) {
  setLanguages({"it"});
  const auto record = Record::open("quenzel_3");  // older than the choice of languages
  record->set("wasPlay", true);
  start();
  untilThereAreTexts();
  EXPECT_EQ(Language::current, Language::ita_lang);
  EXPECT_EQ(record->get("currLanguage").toInt(), Language::ita_lang);
  EXPECT_TRUE(record->get("languageUpdated").toFlag());

  // The device now says French, but the first start has recorded its choice, and the second must
  // keep to that.
  setLanguages({"fr"});
  Game::instance()->desApp();  // and starts again
  untilThereAreTexts();
  EXPECT_EQ(Language::current, Language::ita_lang);
}

TEST_F(RunningGameTest, RunsTheTasksOfSchedules) {
  start();
  driver.step(2);
  bool hasRun = false;
  const auto schedule = make<ScheduleManager>();
  schedule->addInstantTask([&] { hasRun = true; });
  driver.step();
  EXPECT_TRUE(hasRun);
}

TEST_F(RunningGameTest, TellsTheBackendWhatCouldNotBeSaved) {
  bool isFull = false;
  // The disk has to watch this very variable, because it is switched to full only after the game
  // has started.
  storage().open(storage().folder(), std::make_unique<FullDisk>(isFull));
  replaceSettings("cloudAddress = https://cloud.test/parse/");
  start();
  driver.step(2);
  isFull = true;
  game()->data->adsCount = 7;
  game()->data->write();
  game()->data->write();
  driver.deactivate();

  std::vector<std::string> messages;
  // Keeps the requests to the configured address with classes/Errors behind it. A body without a
  // message becomes an empty string, which EndsWith refuses.
  for (const HttpRequest& request : driver.http().requests)
    if (request.address == "https://cloud.test/parse/classes/Errors")
      messages.push_back(
          parseJson(std::get<HttpRequest::Text>(request.body).content).text("message").value_or(""));
  EXPECT_THAT(messages, ElementsAre(EndsWith("to disk #1"), EndsWith("to disk #7")));
}

}  // namespace
