#include <gtest/gtest.h>

#include "app/Application.h"
#include "app/Game.h"
#include "app/Main.h"
#include "data/AppData.h"
#include "data/Language.h"
#include "framework/ScheduleManager.h"
#include "platform/data/Languages.h"
#include "platform/data/Record.h"
#include "platform/device/Driver.h"

namespace {

class RunningGameTest : public testing::Test {
 protected:
  void start() {
    Language::current = -1;
    driver.until([] { return Language::current != -1; });
  }
  Driver driver{{.width = 640, .height = 1136, .drawing = false, .language = "it"}};
};

TEST_F(RunningGameTest, AsksTheDeviceForItsLanguageOnce) {
  const auto record = Record::open("quenzel_3");  // older than the choice of languages
  record->set("wasPlay", true);
  const auto game = make<Main>();
  start();
  EXPECT_EQ(Language::current, Language::ita_lang);
  EXPECT_EQ(record->get("currLanguage").toInt(), Language::ita_lang);
  EXPECT_TRUE(record->get("languageUpdated").toFlag());

  setLanguages({"fr"});
  Game::instance()->desApp();  // and starts again
  start();
  EXPECT_EQ(Language::current, Language::ita_lang);
}

TEST_F(RunningGameTest, RunsTheTasksOfSchedules) {
  const auto game = make<Main>();
  start();
  bool hasRun = false;
  const auto schedule = make<ScheduleManager>();
  schedule->addInstantTask([&] { hasRun = true; });
  driver.step();
  EXPECT_TRUE(hasRun);
}

}  // namespace
