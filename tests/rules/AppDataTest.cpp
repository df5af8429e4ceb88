/*
 * Checks that a player's saved progress outlives restarts, killed runs, damaged records and a full
 * disk. start() builds an AppData over whichever folder storage() has open, while startAgain()
 * opens the test's folder anew first and so sees just what was written there. The usual path is to
 * change one AppData, save it, and look at a second one read back. storage() and the device
 * languages are shared by the whole process, so the fixture sets both before a test and resets
 * them after it.
 */
#include "rules/player/AppData.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "platform/data/Languages.h"
#include "rules/player/Language.h"
#include "support/FailingFileSystem.h"
#include "support/TempFolder.h"

namespace {

using testing::Each;
using testing::ElementsAre;
using testing::EndsWith;

class AppDataTest : public testing::Test {
 protected:
  void SetUp() override {
    setLanguages({"it-IT"});
    storage().open(folder.path());
  }
  void TearDown() override {
    setLanguages({});
    // Tests may leave storage() on a deleted temporary folder or on a FullDisk bound to a local
    // flag that is gone by now, so it is pointed at a plain folder again.
    storage().open(folder.path());
  }
  static Ref<AppData> start() {
    auto data = make<AppData>();
    data->initialize();
    return data;
  }
  // The game was killed; what reached the disk is there.
  Ref<AppData> startAgain() {
    storage().open(folder.path());
    return start();
  }

  TempFolder folder;
};

TEST_F(AppDataTest, ANewPlayerHasAllThatIsGiven) {
  EXPECT_EQ(start()->sharedObject->get("lastBoostersPurchasedDate").kind(), Value::Kind::null);
  const auto data = startAgain();
  EXPECT_EQ(data->lastBoostersPurchasedDate, 2010);
  EXPECT_THAT((std::vector{data->designerBoostCount, data->colorBoostCount, data->painterBoostCount,
                           data->icecreamBoostCount}),
              Each(3));
  EXPECT_THAT(
      (std::vector{data->popBombCount, data->arrowBombCount, data->crossBombCount, data->colorBombCount}),
      Each(2));
  EXPECT_EQ(data->hintTime, 5);
  EXPECT_EQ(data->fbCounter, 3);
  EXPECT_EQ(data->currLanguage, Language::ita_lang);
  EXPECT_EQ(data->maxDoneLevel(), 0);
  EXPECT_EQ(data->getTotalStarCount(), 0);
}

TEST_F(AppDataTest, AFirstStartThatIsKilledAnywhereCostsNothing) {
  bool wasKilled = true;
  // Each round fails one file call later than the last. The loop ends with the first start that
  // finishes before its fatal call is reached.
  for (int call = 1; wasKilled; ++call) {
    TempFolder fresh;
    auto killed = std::make_unique<FailingFileSystem>(call, FailingFileSystem::Fault::killed);
    // Ownership goes to storage() below, but the object stays where it is, so this reference still
    // works. It is read before the next open() can replace the object.
    const auto& files = *killed;
    storage().open(fresh.path(), std::move(killed));
    start();
    wasKilled = files.hasFailed();
    storage().open(fresh.path());
    const auto data = start();
    EXPECT_EQ(data->designerBoostCount, 3) << "killed at call " << call;
    EXPECT_EQ(data->popBombCount, 2) << "killed at call " << call;
    // Stops the loop should the fault be reported for ever.
    ASSERT_LT(call, 100);
  }
}

TEST_F(AppDataTest, KeepsWhatWasWritten) {
  auto data = start();
  data->levelNum = 280;
  data->setScoreCount(700);
  // A lower result must not replace a better one: 700 stays, and so do the 3 stars below.
  data->setScoreCount(600);
  data->starCount(3, 280);
  data->starCount(2, 280);
  // With levelNum at 280, 279 is ignored and the maximum stays 0; 280 itself is accepted.
  data->setMaxDoneLevelSafe(279);
  EXPECT_EQ(data->maxDoneLevel(), 0);
  data->setMaxDoneLevelSafe(280);
  data->loses[280] = 4;
  data->lastSelBoosters = {{40, 1}, {42, 0}};
  data->personName = "Їжак";
  data->lastBoostersPurchasedDate = 1'700'000'000'000;
  data->write();
  // Set after write(), yet expected on disk, so this setter has to save by itself.
  data->setLastSaleShown(1'800'000'000'000);

  data = startAgain();
  EXPECT_EQ(data->getScore(280), 700);
  EXPECT_EQ(data->getStarCount(280), 3);
  EXPECT_EQ(data->maxDoneLevel(), 280);
  EXPECT_EQ(data->loses[280], 4);
  // A booster with a count of 0 comes back as an empty slot, and the list keeps its length.
  EXPECT_THAT(data->lastSelBoosters, ElementsAre(SelectedBooster{40, 1}, SelectedBooster{}));
  EXPECT_EQ(data->personName, "Їжак");
  EXPECT_EQ(data->lastBoostersPurchasedDate, 1'700'000'000'000);
  EXPECT_EQ(data->lastSaleShown(), 1'800'000'000'000);

  // Progress goes, while the name and the chosen boosters stay.
  data->clearDisconnect();
  EXPECT_EQ(data->maxDoneLevel(), 0);
  EXPECT_EQ(data->getTotalScore(), 0);
  EXPECT_EQ(data->personName, "Їжак");
  EXPECT_EQ(data->lastSelBoosters.size(), 2);
}

TEST_F(AppDataTest, AResetIsSavedWhateverItsListenersDo) {
  const auto data = start();
  data->designerBoostCount = 0;
  data->setMaxDoneLevel(9);
  // The error must neither leave clear() nor keep the reset from reaching the disk.
  data->dataAreCleared.addListener([] { throw Error("a listener's own fault"); });
  data->clear();
  const auto later = startAgain();
  EXPECT_EQ(later->maxDoneLevel(), 0);
  EXPECT_EQ(later->designerBoostCount, 3);
}

TEST_F(AppDataTest, ReadsAnOldOrDamagedRecord) {
  const auto record = Record::open("quenzel_3");
  // With this set, the missing designerBoostCount reads as 0 instead of a new player's 3, while
  // the missing popBombCount still becomes 2.
  record->set("wasPlay", true);
  // One entry short: indices 0 to 279 are kept and index 280 is added as 0.
  record->set("loses", Value::list(std::vector<Value>(280, 1)));
  record->set("stars", "none");
  // One past the last valid code, so English is taken, even though the device says Italian.
  record->set("currLanguage", LANGUAGE_COUNT);
  const auto data = start();
  EXPECT_EQ(data->loses.size(), 281);
  EXPECT_EQ(data->loses[279], 1);
  EXPECT_EQ(data->loses[280], 0);
  EXPECT_EQ(data->getScore(280), 0);
  EXPECT_EQ(data->getTotalStarCount(), 0);
  EXPECT_EQ(data->currLanguage, Language::eng_lang);
  EXPECT_FALSE(data->languageUpdated);
  EXPECT_EQ(data->popBombCount, 2);
  EXPECT_EQ(data->designerBoostCount, 0);
  EXPECT_FALSE(data->sndMuted());
}

TEST_F(AppDataTest, TellsOfAFullDiskOnceAndTriesAgainWhenTheGameIsLeft) {
  bool isFull = false;
  storage().open(folder.path(), std::make_unique<FullDisk>(isFull));
  const auto data = start();
  std::vector<std::string> reports;
  data->saveFailedEvent.addListener([&](Object*, std::string report) { reports.push_back(report); });

  isFull = true;
  data->adsCount = 5;
  data->write();
  // This save fails as well but adds no report, since the first failure was already told.
  data->setSndMuted(true);
  EXPECT_THAT(reports, ElementsAre(EndsWith("to disk #1")));
  // Leaving the game tries again and reports each failure, with #7 in place of #1.
  data->onDeactivate();
  data->onDeactivate();
  EXPECT_THAT(reports, ElementsAre(EndsWith("#1"), EndsWith("to disk #7"), EndsWith("#7")));
  EXPECT_TRUE(data->notFlushed);

  isFull = false;
  data->onDeactivate();
  EXPECT_FALSE(data->notFlushed);
  EXPECT_EQ(startAgain()->adsCount, 5);

  // startAgain() has put an ordinary disk in place, so the full one must be set up again. The save
  // that worked in between makes the next failure count as a first one, hence #1.
  storage().open(folder.path(), std::make_unique<FullDisk>(isFull));
  isFull = true;
  data->sharedObject->set("adsCount", 6);
  data->setMusMuted(true);
  EXPECT_THAT(reports.back(), EndsWith("#1"));
}

TEST_F(AppDataTest, LocksAnAccountOnce) {
  const auto data = start();
  int locks = 0;
  data->accountLockedEvent.addListener([&] { ++locks; });
  // Only a change from false to true raises the event: the second and the last value do, the
  // repeated true does not.
  for (const bool isCheater : {false, true, true, false, true}) data->setIsCheater(isCheater);
  EXPECT_EQ(locks, 2);

  data->setIsCheater(false);
  data->accountLockedEvent.addListener([] { throw Error("a listener's own fault"); });
  // Unlike in clear(), the listener's error reaches the caller here, but the flag must have been
  // saved before the event is raised.
  EXPECT_THROW(data->setIsCheater(true), Error);
  EXPECT_TRUE(startAgain()->isCheater()) << "locked all the same";
}

}  // namespace
