/*
 * Focus lost before the first screen arrives does not keep it away; the program then stays
 * inactive until focus returns.
 */
#include "support/PlayedGame.h"

TEST(FocusTest, TheFirstScreenComesWithoutItAndThenTheGameRests) {
  PlayedGame game;
  PlayedGame::comeBack();
  game.start();
  game.driver.step(2);
  program().setFocus(false);
  game.arrive();
  game.driver.step();
  EXPECT_FALSE(program().isActive());
  program().setFocus(true);
  EXPECT_TRUE(program().isActive());
}
