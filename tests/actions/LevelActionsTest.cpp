/*
 * Plays the actions that concern the whole level: the shuffle, the boosters dropped in at the
 * start and the bonus at the end. Most tests swipe a scene to reach the wanted state and then
 * measure each stage from the one before it. Completion is watched through a listener that counts
 * its calls, so that a second call would show up too.
 */
#include "Scenes.h"
#include "actions/level/PreLevelSetBoosters.h"
#include "board/stones/Stone.h"
#include "hud/MovePanel.h"
#include "hud/tutorial/TipFactory.h"
#include "platform/data/Xml.h"
#include "platform/device/AssetSet.h"
#include "play/LevelLayers.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

class LevelActions : public SceneTest {
 protected:
  // The booster types run from 40 to 44.
  static int boosters() { return count(40) + count(41) + count(42) + count(43) + count(44); }
};

TEST_F(LevelActions, AShuffleLeavesAPlayableBoardOfTheSameStones) {
  begin(scenes::noMoveLeft());
  const double start = timeOf([&] { return played("SND_Shuffle") == 1; });
  // Taken when the shuffle starts, so the swipe and its refill are already in it and the next
  // change of the rows is the shuffle's own.
  const Rows stuck = board.rows();
  const auto locked = board.stone({0, 2});
  const int reds = count(1);
  EXPECT_NEAR(timeOf([&] { return board.rows() != stuck; }) - start, 0.416, 3 * FRAME);
  stepTo(start + 0.9);
  level()->stopHintAnimation();  // ends the tweens of all stones, as a change of the settings does
  EXPECT_NEAR(timeOf(board.takesInput) - start, 2.2, 0.15);
  EXPECT_TRUE(board.solver().lookForPossibles());
  EXPECT_EQ(board.stone({0, 2}), locked);
  EXPECT_EQ(count(1), reds);
  EXPECT_EQ(board.misplacedStones(), "");
  // The swipe is the one move counted; the shuffle adds none.
  EXPECT_EQ(level()->doneMoveCount(), 1);
}

TEST_F(LevelActions, StartBoostersDropInOneAfterTheOther) {
  board.open(scenes::nuts().setup);
  MatchesNewData chosen;
  for (int col = 0; col < 5; ++col)
    chosen.matches.push_back({.coordinates = {{col, 0}}, .matchType = 40 + col});
  std::string atTheEnd;
  BaseAction::addAndStart(make<PreLevelSetBoosters>(chosen, [&] { atTheEnd += board.rows()[0]; }));
  stepTo(0.15);
  // Two cells have already been taken over while three still show their stones, which proves the
  // delay between the drops.
  EXPECT_EQ(board.rows()[0], "200 200 4 5 2");
  stepTo(0.5);
  EXPECT_NEAR(level()->layers->effect->childAt(0)->scaleX(), Controller::config()->blockScale, 0.001)
      << "or it jumps to its size";
  timeOf([] { return BaseAction::handler().getActions() == 0; });
  EXPECT_EQ(atTheEnd, "40 41 42 43 44");
  EXPECT_EQ(played("SND_EndLvlBomb"), 5);

  // With nothing chosen there is nothing to wait for, so the callback has to run inside
  // addAndStart.
  BaseAction::addAndStart(make<PreLevelSetBoosters>(MatchesNewData{}, [&] { atTheEnd = "at once"; }));
  EXPECT_EQ(atTheEnd, "at once");
}

// Four moves less the swipe leave three. The two boosters on the board go first, then the moves
// are spent 0.15 s apart and give three new boosters, which fire 1.3 s after the first move was
// taken.
TEST_F(LevelActions, TheBonusFiresWhatIsLeftAndSpendsEveryMove) {
  begin(scenes::win());
  int completions = 0;
  level()->completeEvent.addListener([&] { ++completions; });
  timeOf([] { return level()->isCompleted; });
  ASSERT_EQ(boosters(), 2);
  timeOf([] { return boosters() < 2; });
  EXPECT_EQ(boosters(), 0) << "in one frame";

  const double first = timeOf([] { return level()->movePanel->leftMoves() == 2; });
  EXPECT_NEAR(timeOf([] { return level()->movePanel->leftMoves() == 1; }) - first, 0.15, FRAME);
  EXPECT_NEAR(timeOf([] { return level()->movePanel->leftMoves() == 0; }) - first, 0.3, FRAME);
  timeOf([] { return boosters() == 3; });
  EXPECT_NEAR(timeOf([] { return boosters() < 3; }) - first, 1.3, FRAME);
  const double end = timeOf([&] { return completions > 0; });
  EXPECT_EQ(boosters(), 0);
  // Three more seconds give a repeated completion time to appear.
  stepTo(end + 3);
  EXPECT_EQ(completions, 1);
}

TEST_F(LevelActions, ALessonWithoutTheBonusCompletesWithItsBoostersAndMoves) {
  // The lesson has to be in place before the level opens.
  TipFactory::initTips(XmlDocument::parse("<t><tipData levelNum='20' canEndBomb='false'/></t>"));
  begin(scenes::win());
  int completions = 0;
  level()->completeEvent.addListener([&] { ++completions; });
  stepTo(timeOf([&] { return completions > 0; }) + 2);
  EXPECT_EQ(completions, 1);
  EXPECT_EQ(boosters(), 2);
  EXPECT_EQ(level()->movesLeft(), 3);
  // The tips are not part of the board and would last beyond this test, so the game's own are put
  // back.
  TipFactory::initTips(board.game()->commonAssets->xml("tipsXML").value());
}

TEST_F(LevelActions, TheBonusGoesOnWhenMovesOutnumberStones) {
  Scene scene = scenes::win();
  // One move goes on the swipe, so 30 are left for a board of 25 cells.
  scene.setup.moves = 31;
  begin(scene);
  int completions = 0;
  level()->completeEvent.addListener([&] { ++completions; });
  timeOf([&] { return completions > 0; });
  EXPECT_EQ(level()->movesLeft(), 0);
}

}  // namespace
