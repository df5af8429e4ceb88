/*
 * Gives the flow tests a running game with hands to press its dialogs, a test backend, and
 * shortcuts to its state. The helpers build on each other: `playUntil` plays hinted moves until a
 * dialog is due, `win` and `runOutOfMoves` set up boards that lead there, and `lose` goes one
 * dialog further. The static helpers look the current game, screen or level up at each call, so
 * they stay right after a change of screen.
 */
#pragma once
#include "app/AppLayers.h"
#include "app/screens/LevelScreen.h"
#include "cloud/VornCloud.h"
#include "flow/CompleteDialog.h"
#include "flow/DefeatDialog.h"
#include "flow/PauseDialog.h"
#include "flow/PreDefeatDialog.h"
#include "flow/PreLevelBoostersDialog.h"
#include "flow/PreLevelDialog.h"
#include "map/LevelPackCloud.h"
#include "support/DialogHand.h"
#include "support/Pictures.h"
#include "support/PlayedBoard.h"
#include "support/SentRows.h"
#include "support/TestBackend.h"
#include "ui/buttons/ButtonUtil.h"

using testing::Contains, testing::ElementsAre, testing::IsEmpty, testing::Not, testing::SizeIs;

// A new player in a game of their own, with nothing configured.
class FlowTest : public testing::Test {
 protected:
  static constexpr const char *HOME = ButtonUtil::ICON_TONE_HOME, *RETRY = ButtonUtil::ICON_TONE_RESTART;
  static constexpr const char *NEXT = ButtonUtil::ICON_TONE_NEXT, *PLAY = ButtonUtil::ICON_TONE_PLAY;
  static constexpr const char *CLOSE = ButtonUtil::ICON_TONE_CLOSE, *BUY = "BuyMovesBtnStatic";
  static constexpr const char *YES = "YesBtnStatic", *NO = "NoBtnStatic";
  // The order is that of the buttons on the dialog, row by row from the left, because `tapSlot`
  // uses the value as an index.
  enum Slot { popBomb, arrow, cross, colorKiller };

  // Turns every error the driver collected into a failure, so the tests need no check of their
  // own.
  void TearDown() override {
    for (const auto& error : driver.errors()) ADD_FAILURE() << error.message;
  }

  static Ref<Application> game() { return PlayedGame::game(); }
  static Ref<AppData> saved() { return game()->data; }
  static Ref<GameLocation> level() { return GameLocation::instance(); }
  static int diamonds() { return VornCloud::instance()->diamonds(); }
  static bool isOnMap() { return std::dynamic_pointer_cast<LevelPackCloud>(PlayedGame::screen()) != nullptr; }
  static std::vector<std::string> overlays() { return artIn(game()->layers->superDialog); }
  static int onBoard(int type) {
    int count = 0;
    PlayedBoard::solver().forEachStone([&](const Ref<StoneBase>& stone) { count += stone->type == type; });
    return count;
  }
  std::vector<Value> rows(const std::string& className) { return sentRows(driver, className); }

  // The default goal of 999 stones is out of reach with few moves, so such a board ends in defeat
  // unless another goal is given.
  static BoardSetup randomBoard(int number, int moves, ElementTask goal = {TilesInfo::TILE_SIX, 999}) {
    return {.tiles = Rows(7, "0 0 0 0 0 0 0"), .goals = {goal}, .moves = moves, .level = number};
  }
  // Makes hinted moves until the dialog is there; with `generous` they never run out.
  template <class D>
  Ref<D> playUntil(bool generous = false) {
    // Stops as soon as the level is paused or out of moves, and then waits for the dialog. The
    // limit of 500 keeps a board that does not end from looping forever.
    for (int moves = 0; moves < 500 && !level()->isPaused && !level()->isPreDefeated; ++moves) {
      // Adds a move while one is still left, so the counter goes from 1 to 2 and the next move
      // brings it back to 1, not to 0.
      if (generous && level()->movesLeft() == 1) level()->addMoves(1);
      board.playHint();
    }
    return hand.await<D>();
  }
  void win(int number) {
    board.open(randomBoard(number, 1, {TilesInfo::TILE_ONE, 1}));
    playUntil<CompleteDialog>(true);
  }
  void runOutOfMoves(int number = 20) {
    board.open(randomBoard(number, 1));
    playUntil<PreDefeatDialog>();
  }
  void lose(int number) {
    runOutOfMoves(number);
    hand.press(CLOSE);
    hand.await<DefeatDialog>();
  }
  void openPreLevel(int number) {
    // Has to come first, since `forCurrentLevel` gets no number and goes by the player's data.
    saved()->levelNum = number;
    board.RunningGame::open(PreLevelBaseDialog::forCurrentLevel());
    hand.await<PreLevelBaseDialog>();
  }
  void tapSlot(Slot slot) {
    auto slots = all<TouchButton>(*DialogHand::open<PreLevelBoostersDialog>()->content);
    // Keeps only the buttons drawn with the slot background, so that Play, Close and the like do
    // not shift the index.
    std::erase_if(slots,
                  [](const auto& button) { return !std::ranges::count(artIn(button), "PreLevelBtnBg"); });
    std::ranges::sort(slots, {}, [](const auto& button) {
      const Point place = button->localToStage({0, 0});
      // Height is compared first and then the distance from the left, which gives reading order
      // whatever the order of the children. A slot that is not there makes `at` throw.
      return std::pair(place.y, place.x);
    });
    driver.tap(*slots.at(slot));
  }
  // Presses Play, and waits until the board takes input.
  void start() {
    // Taken before the press, because the old screen stays for a while. Only a different screen,
    // with a level and no gate over it, shows that the new board is ready.
    const auto before = board.screen();
    hand.press(PLAY);
    ASSERT_TRUE(driver.until([&] { return board.screen() != before && level() && !game()->gate; }));
    board.skipOpening();
  }

  // Must stay the first member: the driver is a reference into it, and the hand and the backend
  // are built on that driver. Members are destroyed in reverse order, so the board also outlives
  // them.
  PlayedBoard board;
  Driver& driver = board.driver;
  DialogHand hand{driver};
  TestBackend backend{driver};
};
