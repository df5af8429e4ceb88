/*
 * Checks what the client's local record carries from one run to the next, and how the client copes
 * with damaged fields, a disk that refuses writes and its own end.
 */
#include "CloudTest.h"
#include "platform/data/Record.h"
#include "support/FailingFileSystem.h"

namespace {

using CacheTest = CloudTest;

TEST_F(CacheTest, AFirstRunOfflineSurvivesARestart) {
  backend.mode = TestBackend::offline;
  launch();
  sync();
  cloud()->addDiamondsToUser(5);
  cloud()->addRealDiamondsToUser(7);
  cloud()->lastSmartDailyBonusDate = 1e12;
  cloud()->dontShowFBDialofAgain();
  driver.restart();
  launch();
  // 50 to start with plus 5 free, and 7 bought; only the bought ones are noted as unconfirmed.
  EXPECT_EQ(state().purses, (Diamonds{55, 7}));
  EXPECT_EQ(state().unconfirmed, (Diamonds{0, 7}));
  EXPECT_FALSE(cloud()->isCloudCreated());
  EXPECT_FALSE(cloud()->canShowFBDialog());
  EXPECT_EQ(cloud()->lastSmartDailyBonusDate, 1e12);
}

TEST_F(CacheTest, MissingAndDamagedFieldsReadAsOnAFirstRun) {
  const auto record = Record::open("Quenzel_cloud");
  // Marks the record as one of an earlier run. Fields of the wrong type then fall back to their
  // first values, 999 is cut to 280, and the list keeps only its text entry.
  record->set("wasPlay", true);
  record->set("playerId", 7);
  record->set("diamondCount", "many");
  record->set("maxDoneLevel", 999);
  record->set("invitedFriendsIds", parseJson(R"(["a",1])"));
  launch();
  EXPECT_EQ(state().purses, (Diamonds{50, 0}));
  EXPECT_TRUE(cloud()->canShowFBDialog());
  EXPECT_FALSE(cloud()->isCloudCreated());
  EXPECT_EQ(cloud()->getMaxDoneLevel(), 280);
  EXPECT_THAT(state().invitedFriendsIds, ElementsAre("a"));
  EXPECT_EQ(cloud()->lastSmartDailyBonusDate, 2010);
}

TEST_F(CacheTest, AFullDiskIsReportedOncePerSpellAndTheGameGoesOn) {
  // Static, because the disk goes on reading the flag after this function has returned.
  static bool isFull;
  isFull = true;
  storage().open(storage().folder(), std::make_unique<FullDisk>(isFull));
  launch();  // already its first write fails
  sync();
  cloud()->addDiamondsToUser(5);
  backend.settle();
  EXPECT_EQ(onServer(), (Diamonds{55, 0}));
  isFull = false;
  // A write that succeeds ends the first spell, so the next failure is reported anew and makes the
  // second row.
  cloud()->saveLockalData();
  isFull = true;
  cloud()->dontShowFBDialofAgain();
  const auto errors = sentRows(driver, "Errors");
  ASSERT_EQ(errors.size(), 2u);
  EXPECT_THAT(Rows::text(errors[1], "message"), testing::EndsWith("to disk #1"));
  EXPECT_FALSE(errors[1].has("errorId"));
}

TEST_F(CacheTest, AnEndedClientHearsAndSendsNothingMore) {
  join();
  driver.deactivate();
  cloud()->getDiamondCount();
  driver.wait(0.2);  // its signal now waits for the activation
  cloud()->startSync();
  // Keeps the old client in memory while launch() replaces it, so its waiting signal and its sync
  // could still act after the activation.
  const auto ended = cloud();
  launch();
  sent();
  driver.activate();
  backend.settle();
  EXPECT_THAT(heard(), IsEmpty());
  EXPECT_THAT(sent(), IsEmpty());
}

}  // namespace
