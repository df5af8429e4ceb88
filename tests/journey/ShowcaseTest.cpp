// The pictures of the README; docs/showcase/draw puts them together.
#include "flow/CompleteDialog.h"
#include "flow/PreLevelBaseDialog.h"
#include "player/SimulatedPlayer.h"
#include "support/DialogHand.h"
#include "support/MapWalker.h"
#include "support/Pictures.h"
#include "ui/buttons/ButtonUtil.h"

TEST(ShowcaseTest, MenuMapLevelAndWin) {
  // The pictures are the whole purpose, so without them the run would tell nothing.
  if (!Pictures::areWanted()) GTEST_SKIP() << "Only draws";
  constexpr int LEVEL = 20, SECOND = 60;
  PlayedGame game(1080, 1920);
  Driver& driver = game.driver;
  DialogHand hand(driver);
  PlayedGame::comeBack(LEVEL - 1);
  game.play();
  driver.step(SECOND);
  Pictures::take(driver, "1-menu");

  // Levels divisible by 3 get 2 stars and the others 3, so the map shows both.
  for (int level = 1; level < LEVEL; ++level) PlayedGame::game()->data->starCount(level % 3 ? 3 : 2, level);
  PlayedGame::game()->getParseDateForSmDaBo();
  PlayedGame::game()->checkOnSmartDailyBonus();  // or it would lie over the map
  game.changeTo(make<LevelPackCloud>());
  driver.step(3 * SECOND);
  Pictures::take(driver, "2-map");

  MapWalker::tapIcon(driver, LEVEL);
  hand.await<PreLevelBaseDialog>();
  hand.press(ButtonUtil::ICON_TONE_PLAY);
  driver.step(10 * SECOND);
  SimulatedPlayer player(driver, 1, 1);
  // The loop ends when no further turn comes, which the dialog awaited below confirms to be a win.
  for (int move = 0; player.waitForTurn(); ++move) {
    // The comma puts both calls under the condition: after three moves the board gets a second to
    // come to rest, then it is drawn.
    if (move == 3) driver.step(SECOND), Pictures::take(driver, "3-level");
    ASSERT_TRUE(player.makeMove());
  }
  hand.await<CompleteDialog>();
  Pictures::take(driver, "4-win");
}
