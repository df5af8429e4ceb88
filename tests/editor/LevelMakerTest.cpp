/*
 * Drives the level editor by simulated touch and typing: a level is picked, changed, played, saved
 * and opened again, and the outcome is read back from the editor, the board, the level list and
 * the player's progress. EditorHand carries the touches, and its driver advances the game in
 * frames, so a wait has to stand between an action and the check of what it did. The first test
 * needs no screen and looks only at where the build keeps its data. The others end by checking
 * that the driver collected no errors.
 */
#include <SDL_stdinc.h>

#include <filesystem>

#include "EditorHand.h"
#include "app/screens/ScreenNames.h"
#include "editor/panels/EditorBigPanel.h"
#include "flow/CompleteDialog.h"
#include "flow/DefeatDialog.h"
#include "flow/PreLevelBaseDialog.h"
#include "hud/MovePanel.h"
#include "platform/data/Settings.h"
#include "platform/data/Storage.h"
#include "play/GameLocation.h"
#include "support/DialogHand.h"
#include "support/PlayedBoard.h"
#include "ui/buttons/ButtonUtil.h"

using namespace Tools;

// What `DeveloperGame` cannot switch. CI runs this suite in both kinds of build.
TEST(LevelMakerTest, OnlyTheDeveloperBuildHasASavedGameOfItsOwnAndTheListOfTheSources) {
  const TempFolder home;
  // An SDL 2 that stands on SDL 3 does not see what setenv changes.
  SDL_setenv("XDG_DATA_HOME", home.path().c_str(), true);
  // The variable has to be set before the storage is opened, because the folder expected below
  // lies under it: home/Quenzel/developer in a developer build, home/Quenzel/saved in the other.
  storage().open("");
  EXPECT_EQ(storage().folder(), home.path() + (DEVELOPER_BUILD ? "/Quenzel/developer" : "/Quenzel/saved"));
  storage().open("");
  unsetenv("XDG_DATA_HOME");

  std::error_code missing;
  // Compares the files themselves, not the spelling of the paths. The overload with an error code
  // returns false instead of throwing when a file does not exist, so a build without the source
  // list simply compares false with false.
  EXPECT_EQ(std::filesystem::equivalent(setting("levelList"), "assets/levels/levels.xml", missing),
            bool(DEVELOPER_BUILD));
}

// Nothing here reaches past the screen, except to look.
TEST(LevelMakerTest, AShippedLevelIsChangedPlayedSavedAndFoundAgainByTouch) {
  EditorHand hand;
  const std::string listBefore = hand.listText();
  // An ASSERT inside a lambda leaves only the lambda. That is why the callers wrap it in
  // ASSERT_NO_FATAL_FAILURE, which ends the whole test.
  const auto editLevel = [&] {
    hand.driver.step(5);
    hand.select(7);
    hand.press("Edit");
    hand.arrive();
    ASSERT_EQ(hand.screenName(), ScreenNames::LEVEL_EDITOR);
  };
  hand.cheat("Levels");
  ASSERT_NO_FATAL_FAILURE(editLevel());
  const EditingLevelData before = hand.level();

  hand.use(jam(5), {{2, 1}});
  hand.use(CHOCOLATE_2, {{3, 1}});
  hand.use(BOMB, {{1, 3}});
  hand.use(CHEST, {{5, 3}});
  hand.setGoals({{40, 3}});
  // Two presses raise the moves from, say, 20 to 22. The checks further down count from that.
  hand.pressIn(hand.editor()->editorBigPanel->moveCountPanel->content, "+", 2);
  const EditingLevelData changed = hand.level();
  // Only the growth is compared, so the goals the shipped level already has can change without
  // breaking this check.
  ASSERT_EQ(changed.elementTasks.size(), before.elementTasks.size() + 3);

  hand.press("Play");
  hand.arrive();
  ASSERT_TRUE(hand.driver.until(PlayedBoard::takesInput));
  EXPECT_EQ(hand.solver().getStone(5, 3)->type, TilesInfo::TILE_CHEST);
  const Point bomb = PlayedBoard::placeOf({1, 3});
  for (int tap = 0; tap < 2; ++tap) {
    hand.driver.tap(bomb.x, bomb.y);
    hand.driver.step(2);
  }
  EXPECT_TRUE(hand.driver.until(
      [&] { return GameLocation::instance()->movePanel->leftMoves() == before.moves + 1; }));

  hand.cheat("Edit level");
  hand.tapAt({4, 4});  // the cheat menu has stayed open
  hand.driver.step(30);
  // Nothing has been saved until here, so the changes must have survived the trip to the board and
  // back.
  hand.press("Save");
  EXPECT_TRUE(hand.shown("The level was saved"));
  hand.press("Levels");
  hand.arrive();
  // Leaving for the list and picking the level again makes `found` come from what was saved, not
  // from what the editor still held.
  ASSERT_NO_FATAL_FAILURE(editLevel());
  const EditingLevelData found = hand.level();
  EXPECT_EQ(found.tilesArr, changed.tilesArr);
  EXPECT_EQ(found.backTilesArr, changed.backTilesArr);
  EXPECT_EQ(found.elementTasks, changed.elementTasks);
  EXPECT_EQ(found.moves, before.moves + 2);
  EXPECT_NE(hand.listText(), listBefore);
  EXPECT_THAT(hand.driver.errors(), testing::IsEmpty());
}

// With 20 moves in the list, 21 are saved and a further change to 22 is not. After a defeat and a
// retry the editor must show 21 again. The map then shows 21 if the save was public, but still 20
// if it was a draft.
TEST(LevelMakerTest, ARetryGivesWhatWasSavedAndTheMapWhatWasSavedInPublic) {
  for (const bool isDraft : {false, true}) {
    SCOPED_TRACE(isDraft ? "a draft" : "public");
    EditorHand hand;
    DialogHand dialogs(hand.driver);
    AppData& saved = *hand.game()->data;
    hand.cheat("Levels");
    hand.driver.step(5);
    hand.select(7);
    hand.press("Edit");
    hand.arrive();
    const int before = hand.level().moves;
    const auto addAMove = [&] { hand.pressIn(hand.editor()->editorBigPanel->moveCountPanel->content, "+"); };
    // Has to be set before Save is pressed, since it decides whether the list or only a draft
    // changes.
    saved.isPrivateLevels = isDraft;
    addAMove();
    hand.press("Save");
    addAMove();  // is dropped

    hand.press("Play");
    hand.arrive();
    ASSERT_TRUE(hand.driver.until(PlayedBoard::takesInput));
    // Ends the level at once, without playing its moves out.
    GameLocation::instance()->sendDefeatEvnt();
    dialogs.await<DefeatDialog>();
    dialogs.press(ButtonUtil::ICON_TONE_RESTART);
    dialogs.await<PreLevelBaseDialog>();
    dialogs.press(ButtonUtil::ICON_TONE_PLAY);
    hand.arrive();
    hand.cheat("Edit level");
    hand.tapAt({4, 4});  // the cheat menu has stayed open
    hand.driver.step(30);
    EXPECT_EQ(hand.level().moves, before + 1);
    hand.press("Save");
    EXPECT_TRUE(hand.shown("The level was saved"));

    hand.cheat("LevelPack");
    EXPECT_EQ(saved.getCurrentLevelDataByNum(7)->moves, isDraft ? before : before + 1);
    EXPECT_THAT(hand.driver.errors(), testing::IsEmpty());
  }
}

TEST(LevelMakerTest, ALevelOffTheMapChangesNoProgress) {
  EditorHand hand;
  const AppData& saved = *hand.game()->data;
  const auto progress = [&] {
    // std::tuple deduces value types here, so the members are copied and `before` does not follow
    // later changes of the player's data.
    return std::tuple(saved.maxDoneLevel(), saved.scores, saved.stars, saved.loses);
  };
  const auto before = progress();
  // Neither text leads to a place on the map: one is no number, and 281 is just past the last
  // level, 280.
  for (const char* typed : {"x", "281"}) {
    for (const bool isWon : {true, false}) {
      hand.openNew();
      hand.tapAt({190, 135});
      hand.driver.type("x");
      hand.driver.type(typed);
      hand.setGoals({{1, 2}});
      hand.press("Play");
      hand.arrive();
      ASSERT_TRUE(hand.driver.until(PlayedBoard::takesInput));
      if (isWon)
        hand.cheat("win level");
      else
        GameLocation::instance()->sendDefeatEvnt();
      EXPECT_TRUE(hand.driver.until([&] {
        return hand.screen()->isHaveDialog<CompleteDialog>() || hand.screen()->isHaveDialog<DefeatDialog>();
      }));
      // Runs 300 more frames after the dialog has come, so that progress written late would be
      // noticed too.
      hand.driver.step(300);
      EXPECT_EQ(progress(), before) << typed;
    }
  }
  EXPECT_THAT(hand.driver.errors(), testing::IsEmpty());
}
