/*
 * Plays whole levels, or opens their end dialogs directly, and compares what remains afterwards:
 * statistics rows, saved losses and stars, sounds, overlays and the next dialog. The fixture's
 * board starts levels and restarts the program, hand presses dialog buttons, and driver moves
 * frames and the clock forward. Saved data and rows add up within a test, so several loops read a
 * starting value or reset a counter before each pass. Ending a level and pressing a button must
 * come in that order, since the buttons belong to the dialog that the end has opened.
 */
#include "FlowTest.h"
#include "app/screens/GameBlocker.h"
#include "flow/AllLevelsDone.h"
#include "framework/sound/SoundManager.h"
#include "platform/data/Calendar.h"
#include "platform/data/Json.h"
#include "play/LevelBase.h"
#include "player/SimulatedPlayer.h"
#include "services/KVMobileUtils.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/packs/NoAdsDialog.h"
#include "support/AllServices.h"

namespace {

class LevelEndTest : public FlowTest {};

TEST_F(LevelEndTest, TheVictoryRowCarriesTheLossesBeforeIt) {
  for (const int number : {7, 280}) {
    // Three losses come before two wins in a row. The first victory row must carry 3 and the
    // second 0, because a win starts the count again.
    for (int i = 0; i < 3; ++i) lose(number);
    for (const int losses : {3, 0}) {
      win(number);
      EXPECT_EQ(rows("Victories").back()["loses"].toInt(), losses) << number;
    }
  }
  // Three losses for each of the two levels make six rows; the wins add none.
  EXPECT_THAT(rows("Failures"), SizeIs(6));
}

TEST_F(LevelEndTest, AWinIsKeptWhenTheProgramEndsDuringTheBonus) {
  board.open(randomBoard(7, 99, {TilesInfo::TILE_ONE, 30}));
  // The loop has its work in the condition: waitForTurn() lets the board come to rest and turns
  // false once no further move is wanted, which here must mean a completed level.
  for (SimulatedPlayer player(driver, SimulatedPlayer::CAREFUL, 1); player.waitForTurn();) player.makeMove();
  ASSERT_TRUE(level()->isCompleted);
  // Read before playAgain(), because afterwards level() no longer stands for the run that earned
  // these stars.
  const int stars = level()->grabbedStarsCount;
  board.playAgain();
  EXPECT_EQ(saved()->maxDoneLevel(), 7);
  EXPECT_EQ(saved()->getStarCount(7), stars);
}

TEST_F(LevelEndTest, ALossCountsOnlyAfterThreeQuartersOfTheMoves) {
  struct Case {
    int made, bought;
    bool counts;
  };
  // The limit is measured against the moves including bought ones, and reaching it exactly is not
  // enough. With 20 moves it is 15, so 15 does not count and 16 does. With 5 bought it is 18.75,
  // so 18 does not count and 19 does.
  for (const auto& [made, bought, counts] :
       {Case{15, 0, false}, {16, 0, true}, {18, 5, false}, {19, 5, true}}) {
    // Read again in each pass because counted losses stay saved. The totals after the four cases
    // are 0, 1, 1 and 2, and the failure rows must grow in step with them.
    const int losses = saved()->loses[20];
    board.open(randomBoard(20, 20));
    level()->addMoves(bought);
    // Setting the counter directly spares playing the moves; the defeat is then sent by hand as
    // well.
    level()->_level->_moveCount = made;
    level()->sendDefeatEvnt();
    hand.await<DefeatDialog>();
    EXPECT_EQ(saved()->loses[20], losses + counts) << made;
    EXPECT_THAT(rows("Failures"), SizeIs(losses + counts));
  }
}

TEST_F(LevelEndTest, ALevelOutsideTheListCountsNothingAndRetryLeadsToTheMap) {
  // A level number far beyond the list still ends in a normal defeat, but no entry of the loss
  // table may change.
  lose(1001);
  EXPECT_THAT(saved()->loses, testing::Each(0));
  hand.press(RETRY);
  board.arrive();
  EXPECT_TRUE(isOnMap());
}

TEST_F(LevelEndTest, WithoutAPlayedLevelNothingIsLoggedOrStored) {
  // A value other than zero shows both kinds of mistake: a loss added to level 1 and a win that
  // clears its count.
  saved()->loses[1] = 2;
  for (const Ref<Dialog>& dialog :
       std::initializer_list<Ref<Dialog>>{make<CompleteDialog>(3, 900), make<DefeatDialog>()}) {
    board.RunningGame::open(dialog);
    driver.step(200);
  }
  EXPECT_EQ(saved()->loses[1], 2);
  EXPECT_EQ(saved()->maxDoneLevel() + saved()->getTotalScore(), 0);
  EXPECT_THAT(rows("Victories"), IsEmpty());
  EXPECT_THAT(rows("Failures"), IsEmpty());
}

TEST_F(LevelEndTest, TheStarsLightUpOneAfterAnother) {
  for (const int stars : {0, 2, 3}) {
    // The driver collects sounds across passes, so without this the bells of the previous dialog
    // would be counted again.
    driver.forgetPlayedSounds();
    board.RunningGame::open(make<CompleteDialog>(stars, 0));
    std::vector<long> rung;  // bells so far, every half second from between the first two
    // The checks fall at frames 68, 98, 128 and 188. With two stars the bells heard so far must be
    // 1, 2, 2, 2; the long last step shows that no extra bell follows.
    for (const int frames : {68, 30, 30, 60}) {
      driver.step(frames);
      rung.push_back(
          std::ranges::count(driver.playedSounds(), SoundManager::getSound(SoundManager::SND_Star1S)));
    }
    EXPECT_THAT(rung, ElementsAre(std::min(stars, 1), std::min(stars, 2), stars, stars));
    board.leave();
  }
}

TEST_F(LevelEndTest, WhereTheButtonsOfAWinLead) {
  struct Case {
    int won, highest;
    const char* button;
    bool toMap;
    int nextLevel;  // of the dialog that follows; 0: all levels are done
  };
  // A new highest level does not by itself lead to the map: winning 3 after 2 goes straight to
  // level 4, while winning 4 after 3 passes over the map to level 5. Level 280 is the last one, so
  // nothing follows it.
  const Case cases[] = {{3, 2, NEXT, false, 4},    {4, 3, NEXT, true, 5},     {4, 4, RETRY, false, 4},
                        {10, 12, NEXT, false, 11}, {280, 279, NEXT, true, 0}, {280, 280, HOME, true, 0}};
  VornCloud::instance()->lastSmartDailyBonusDate = now();
  for (const auto& [won, highest, button, toMap, nextLevel] : cases) {
    SCOPED_TRACE(std::to_string(won) + button);
    saved()->setMaxDoneLevel(highest);
    win(won);
    hand.press(button);
    // A second press directly after the first must not change where the first one leads. If it
    // acted in the first case, level 3 would come up again instead of level 4.
    hand.press(RETRY);
    if (nextLevel)
      hand.await<PreLevelBaseDialog>();
    else
      hand.await<AllLevelsDone>();
    EXPECT_EQ(isOnMap(), toMap);
    // When all levels are done there is no next number, and the current level stays the one just
    // won.
    EXPECT_EQ(saved()->levelNum, nextLevel ? nextLevel : won);
    hand.press(CLOSE);
    driver.step(60);
    board.arrive();
    EXPECT_TRUE(isOnMap());
    EXPECT_FALSE(board.screen()->lastDialog());
  }
}

TEST_F(LevelEndTest, ASaleComesBeforeTheRetryOnceInTwelveHours) {
  AllServices services(board);
  board.playAgain();
  KVMobileUtils::setRemoteConfig(parseJson(
      R"({"fullscreenAds": 0, "iapsale": {"product": "qz7_pack2", "start": "1/1/2024", "end": "1/1/2025"}})"));
  for (const int hours : {11, 13}) {
    lose(20);
    // Set after the loss and right before the press, so that the age of the last sale is exactly
    // what decides. Eleven hours lead straight to the booster dialog, thirteen put the sale in
    // front of it.
    saved()->setLastSaleShown(now() - hours * 3'600'000.0);
    hand.press(RETRY);
    EXPECT_EQ(hand.open<PreLevelBoostersDialog>() != nullptr, hours == 11);
  }
  hand.await<AwesomeDealDialog>();
  EXPECT_FALSE(hand.open<PreLevelBoostersDialog>());
  // Closing the sale must not swallow the retry: the booster dialog that was asked for still
  // follows.
  hand.press(CLOSE);
  hand.await<PreLevelBoostersDialog>();
}

TEST_F(LevelEndTest, AdsAreCountedAlsoWhenTheyEndLate) {
  AllServices services(board);
  board.playAgain();
  board.leave();
  for (const int before : {2, 3, 52}) {
    saved()->adsCount = before;
    // A day passes before each dialog, so the time since the previous ad does not hold back the
    // next one.
    driver.advanceNow(KVMobileUtils::DAY);
    board.RunningGame::open(make<CompleteDialog>());
    driver.step(30);
    EXPECT_EQ(saved()->adsCount, before + 1);
    // The offer to remove ads depends on the new count: it appears at 3 and at 53, but not at 4.
    EXPECT_EQ(hand.open<NoAdsDialog>() != nullptr, before != 3);
    EXPECT_THAT(overlays(), Not(Contains("adsLoading")));
    board.leave();
  }

  services.advertising->isReady = false;
  // From here the ad is not ready and its loading gives no answer, so the waiting overlay has to
  // end by a time limit. It is still up after 410 frames and gone after 430, about seven seconds
  // at 60 frames a second.
  services.advertising->loading = ScriptedAdvertising::Loading::neverEnds;
  driver.advanceNow(KVMobileUtils::DAY);
  board.RunningGame::open(make<DefeatDialog>());
  driver.step(410);
  EXPECT_THAT(overlays(), Contains("adsLoading"));
  driver.step(20);
  EXPECT_THAT(overlays(), IsEmpty());
  board.leave();
  // This block belongs to somebody else. The ad that ends late must still raise the count from 53
  // to 54, but must not take down an overlay it did not put up.
  game()->gameBlocker->createBlock();
  services.advertising->receive();
  driver.step(5);
  EXPECT_EQ(saved()->adsCount, 54);
  EXPECT_THAT(overlays(), Contains("adsLoading")) << "another wait keeps its overlay";
}

}  // namespace
