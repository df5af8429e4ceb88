/*
 * Uses up the moves of a level and follows the offer to go on: its price, the flight of the bought
 * moves, giving up, and the reward for connecting to a social network. Most tests reach the offer
 * through runOutOfMoves() or by playing a board with a single move; the level's preDefeatCount
 * then selects which offer of the series appears. Buying runs over several seconds, so tests
 * sample the level while frames pass, or leave in the middle. Diamonds are compared with the 50
 * that a player holds here unless a test sets another sum.
 */
#include "FlowTest.h"
#include "animation/Movie.h"
#include "shop/rewards/BatchDialog.h"
#include "support/ScriptedSocial.h"

namespace {

class OutOfMovesTest : public FlowTest {};

TEST_F(OutOfMovesTest, EveryOfferOfAnAttemptCostsMoreAndBringsMoreBoosters) {
  struct Offer {
    const char* button;
    int price, pop, horizontal, vertical, cross;
  };
  // Price and boosters rise up to the fourth offer, which then repeats. The five together cost 9 +
  // 15 + 21 + 28 + 28 = 101 diamonds, so the 200 set below are enough.
  const Offer offers[] = {{BUY, 9, 0, 0, 0, 0},
                          {"iconMoves_Static", 15, 2, 0, 0, 0},
                          {"icon_boomb_predef", 21, 3, 5, 0, 0},
                          {BUY, 28, 5, 0, 7, 11},
                          {BUY, 28, 5, 0, 7, 11}};
  backend.setDiamonds(200);
  runOutOfMoves();
  // The reference stays good through the loop because all five offers belong to one attempt at the
  // same level.
  StatisticData& used = level()->_statisticData;
  for (const Offer& offer : offers) {
    const int before = diamonds();
    // Cleared before each purchase, so the numbers read afterwards are those of this offer and not
    // a running sum.
    used.bomb_popBomb = used.bomb_arrowBombHor = used.bomb_arrowBombVert = used.bomb_crossBomb = 0;
    EXPECT_THAT(hand.art(), Contains(std::to_string(offer.price)));
    hand.press(offer.button);
    hand.awaitNone();
    EXPECT_EQ(before - diamonds(), offer.price);
    EXPECT_THAT(
        (std::array{used.bomb_popBomb, used.bomb_arrowBombHor, used.bomb_arrowBombVert, used.bomb_crossBomb}),
        ElementsAre(offer.pop, offer.horizontal, offer.vertical, offer.cross));
    board.settle();
    EXPECT_EQ(level()->movesLeft(), 5);
    playUntil<PreDefeatDialog>();
  }
  // The first three purchases each have their own counter, and the fourth and fifth share
  // continues_next.
  EXPECT_THAT((std::array{used.continuesUsed, used.continues_one, used.continues_two, used.continues_three,
                          used.continues_next}),
              ElementsAre(5, 1, 1, 1, 2));
  EXPECT_EQ(saved()->popBombCount, 2);
  // A new attempt begins the series again at the price of 9.
  runOutOfMoves();
  EXPECT_THAT(hand.art(), Contains("9"));
}

TEST_F(OutOfMovesTest, MovesLandOneByOneAndBoostersOnlyAfterTheOfferHasGone) {
  board.open(randomBoard(20, 1));
  // Makes this the second offer of the series: 15 diamonds for five moves and two pop bombs, which
  // leaves 35 of the 50.
  level()->preDefeatCount = 1;
  const auto offer = playUntil<PreDefeatDialog>();
  hand.press(BUY);
  std::vector<int> counted, frames;
  int bubblesSeen = 0;
  // The frame limit ends the loop if the offer never goes away; the checks after it would then
  // fail instead of the test hanging.
  for (int frame = 0; frame < 400 && !offer->isDisposed(); frame += 2) {
    EXPECT_EQ(level()->_statisticData.bomb_popBomb, 0);
    // One entry is added per sample at most, so the list shows how the moves arrived. A jump from
    // 1 to 3 would be recorded as 1, 3 and fail the comparison with 1, 2, 3, 4, 5.
    if (level()->movesLeft() > std::ssize(counted))
      counted.push_back(level()->movesLeft()), frames.push_back(frame);
    for (const auto& movie : all<Movie>(*game()->layers->dialog))
      if (movie->name() == "iconMoves_goCounter") {
        ++bubblesSeen;
        EXPECT_GT(movie->localToStage({0, 0}).x, 0) << "a bubble has left the stage";
      }
    const auto before = driver.playedSounds().size();
    // Both buttons are pressed at every sample, found afresh each time because they may move or
    // vanish. An accepted press would be heard, so an unchanged number of sounds shows that it had
    // no effect.
    for (const char* button : {CLOSE, BUY})
      if (const auto found = hand.button(button)) {
        const Point middle = found->localToStage({found->pivotX(), found->pivotY()});
        driver.down(middle.x, middle.y);
        driver.up();
      }
    EXPECT_EQ(driver.playedSounds().size(), before) << "nothing takes a press";
    driver.step(2);
  }
  // Without at least one bubble the position check in the loop would have tested nothing.
  EXPECT_GT(bubblesSeen, 0);
  ASSERT_THAT(counted, ElementsAre(1, 2, 3, 4, 5));
  EXPECT_THAT(frames.back() / 60.0, testing::AllOf(testing::Gt(3.0), testing::Lt(3.5)));
  EXPECT_EQ(level()->_statisticData.bomb_popBomb, 2);
  EXPECT_EQ(diamonds(), 35);
  EXPECT_FALSE(game()->currencyCount);
}

TEST_F(OutOfMovesTest, ItCanBeGivenUpWhileItIsStillOpening) {
  board.open(randomBoard(20, 1));
  level()->preDefeatCount = 3;
  board.playHint();
  const auto offer = hand.open<PreDefeatDialog>();
  // Closes two frames after the buttons become enabled, at the earliest point where the player can
  // give up, and expects the normal defeat with nothing spent.
  driver.until([&] { return offer->isAllEnabled(); });
  driver.step(2);
  hand.press(CLOSE);
  hand.await<DefeatDialog>();
  EXPECT_THAT(overlays(), IsEmpty());
  EXPECT_EQ(diamonds(), 50);
}

TEST_F(OutOfMovesTest, ALevelThatEndsDuringTheFlightLeavesNothingForTheNextOne) {
  backend.setDiamonds(500);
  long objects = 0;
  // Each number leaves the level at another point between the purchase and the last landing. Seven
  // purchases at 28 come to 196 diamonds, well within the 500.
  for (const int frames : {5, 25, 70, 150, 230, 290, 324}) {
    board.open(randomBoard(20, 1));
    level()->preDefeatCount = 3;
    playUntil<PreDefeatDialog>();
    hand.press(BUY);
    // The picture strip takes 18 times 18 frames, the same 324 that the other branch would step.
    if (frames == 324)
      Pictures::strip(driver, "flight", 18, 18);
    else
      driver.step(frames);
    board.leave();
    driver.step(120);
    EXPECT_EQ(game()->layers->dialog->childCount() + game()->layers->superDialog->childCount(), 0);
    EXPECT_THAT(saved()->lastSelBoosters, testing::Each(testing::Field(&SelectedBooster::count, 0)));
    // The first pass sets the measure, so objects that are created once and kept do not count as
    // left over. Later passes may not exceed it.
    if (objects == 0) objects = Driver::livingObjects();
    EXPECT_LE(Driver::livingObjects(), objects) << frames;
  }
}

TEST_F(OutOfMovesTest, AFirstConnectIsRewardedAndTheButtonThenInvites) {
  runOutOfMoves();
  EXPECT_FALSE(hand.button("fb_btn_opt_static")) << "there is no social network";

  const auto social = ScriptedSocial::install(board);
  board.playAgain();
  runOutOfMoves();
  social->nextLogin = ScriptedSocial::Login::staysOpen;
  // The login stays open through both presses. When it finishes, one reward of 18 is due, so 50
  // becomes 68 and not 86.
  for (int tries = 0; tries < 2; ++tries) {
    hand.press("Connect");
    driver.step(60 * 8);
  }
  social->finishLogin();
  hand.await<BatchDialog>();
  driver.step(180);
  hand.press(ButtonUtil::ICON_TONE_OK);
  hand.await<PreDefeatDialog>();
  EXPECT_EQ(diamonds(), 68);
  EXPECT_EQ(std::ranges::count(overlays(), "68"), 1) << "the offer has its counter back";
  hand.press("Invite");
  EXPECT_THAT(social->invitations, SizeIs(1));
}

TEST_F(OutOfMovesTest, ALoginThatEndsAfterTheOfferIsRewardedToo) {
  const auto social = ScriptedSocial::install(board);
  board.playAgain();
  runOutOfMoves();
  social->nextLogin = ScriptedSocial::Login::staysOpen;
  hand.press("Connect");
  driver.step(60 * 8);
  // The offer is already gone when the login ends. The reward must not depend on the dialog that
  // started it.
  hand.press(CLOSE);
  hand.await<DefeatDialog>();
  social->finishLogin();
  hand.await<BatchDialog>();
  EXPECT_EQ(diamonds(), 68);
}

}  // namespace
