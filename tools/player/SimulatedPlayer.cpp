/*
 * Plays the running level as a person would, one turn at a time. waitForTurn() steps the driver
 * until the board takes input or the level is decided; makeMove() then follows the lesson on show
 * or, without one, plays what chooseMove() picks. Moves go straight to the level's handlers for
 * swipes and presses, while buttons are tapped through the driver. Lessons are judged by whether
 * the tip number changes, ordinary moves by whether a turn has begun.
 */
#include "player/SimulatedPlayer.h"

#include <algorithm>

#include "app/Application.h"
#include "board/stones/Stone.h"
#include "hud/GameMenu.h"
#include "hud/tools/FirstBomb.h"
#include "hud/tools/ForeBomb.h"
#include "hud/tools/SecBomb.h"
#include "hud/tools/ThirdBomb.h"
#include "hud/tutorial/TipManager.h"
#include "platform/device/Driver.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/LevelShower.h"
#include "player/Judge.h"
#include "rules/grid/Solver.h"
#include "ui/buttons/AnimTouchButton.h"

namespace {

constexpr int BUTTONS_APPEAR = 45;  // frames

Ref<TipData> shownTip() {
  const auto manager = Application::instance()->tipManager;
  return manager && manager->isTip ? manager->tipData() : nullptr;
}

// The cell must hold a stone, whose type is read unchecked.
TurnInfo touchOf(Cell cell) { return {cell.col, cell.row, Solver::getInstance().getStonePnt(cell)->type}; }

// The panel booster that a lesson is about.
Ref<BonusIcon> toolOf(int lesson) {
  // The constants are used as rising bounds, so their order in TipData decides which button is
  // found.
  const auto level = GameLocation::instance();
  if (lesson < TipData::COLOR_BOOSTER) return level->buttonFirstBooster;
  if (lesson < TipData::PAINTER) return level->buttonSecondBooster;
  if (lesson < TipData::ICECREAM) return level->buttonThirdBooster;
  return level->buttonForeBooster;
}

}  // namespace

bool SimulatedPlayer::isDecided() {
  const auto level = GameLocation::instance();
  // A board that cannot be shuffled sets no flag of its own: it stops the level.
  return level->isCompleted || level->isPreDefeated || level->isDefeated || level->isPaused;
}

bool SimulatedPlayer::isItsTurn() {
  const auto level = GameLocation::instance();
  const bool isOpen = level->_level->isCanPlayNow() || level->isBoosterActived;
  return isOpen && !isDecided() && (!shownTip() || Application::instance()->tipManager->isCanPlayNow());
}

bool SimulatedPlayer::waitForTurn() {
  const auto opening = GameLocation::instance()->levelShower;
  // Once the menu has finished its animation the opening counts as skipped. One call taps at most
  // once.
  bool hasSkipped = GameLocation::instance()->gameMenu->isAllAnimDone;
  for (int frames = 0; frames < PATIENCE && !isItsTurn() && !isDecided(); ++frames) {
    if (!hasSkipped && opening->isCanSkipPreLevelShow()) {
      hasSkipped = true;
      driver_.tap(program().screenWidth() / 2.0, 1);
    }
    driver_.step();
    // Kept over all calls, so it ends as the longest wait of the player's life.
    longestWait_ = std::max(longestWait_, frames + 1);
  }
  return isItsTurn();
}

bool SimulatedPlayer::makeMove() {
  if (const auto tip = shownTip()) return followLesson(*tip);
  const auto move = chooseMove();
  return move && play(*move);
}

std::optional<Move> SimulatedPlayer::chooseMove() {
  const Sight sight;
  std::vector<Forecast> moves = Forecast::ofAllMoves(sight);
  if (moves.empty()) return std::nullopt;

  // The draw lies in [0, 1), so a skill of 0.9 looks closely on about nine turns in ten, 1 always
  // and 0 never.
  const bool looksClosely = std::uniform_real_distribution<>()(chance_) < skill_;
  // Without any match, even a careless turn goes on to the judge, as there is nothing simpler to
  // pick from.
  if (!looksClosely && std::ranges::any_of(moves, &Forecast::isMatch)) {
    std::erase_if(moves, [](const Forecast& move) { return !move.isMatch; });
    return moves[chance_() % moves.size()].move;
  }
  // Of equally good ones, any.
  std::ranges::rotate(moves, moves.begin() + std::ptrdiff_t(chance_() % moves.size()));
  const Judge judge(sight, Sight::openGoals());
  std::vector<double> worths;
  for (const Forecast& move : moves) worths.push_back(judge.worth(move));
  // max_element returns the first of equal maxima, so the rotation above decides which of them
  // wins. Worths and moves share their indices: worths of 3, 5, 5 pick the second move.
  return moves[std::ranges::max_element(worths) - worths.begin()].move;
}

bool SimulatedPlayer::followLesson(const TipData& tip) {
  // Remembered before acting, because the lesson counts as learnt once the number differs.
  const int number = Application::instance()->_tipNum;
  const auto isLearnt = [number] { return Application::instance()->_tipNum != number; };
  if (tip.isBigButton) {
    driver_.tap(program().screenWidth() / 2.0, program().screenHeight() / 2.0);
  } else if (tip.movingPoints.size() >= 2) {
    play({tip.movingPoints[0], tip.movingPoints[1]});
  } else if (tip.ableBooster.col >= 0) {
    play({tip.ableBooster, tip.ableBooster});
  } else if (tip.ableBonusNum > 0) {
    const auto tool = toolOf(tip.ableBonusNum);
    driver_.step(BUTTONS_APPEAR);
    // Of a choice, only the taught button answers.
    const auto choice = tool->choosers();
    if (choice.empty()) driver_.tap(*tool->content);
    for (const auto& button : choice) {
      // Stops tapping as soon as one button has been accepted.
      if (!isLearnt()) driver_.tap(*button);
    }
  } else if (tip.isArrow && !tip.ablePoints.empty()) {
    press(tip.ablePoints[0]);
  } else if (const auto move = chooseMove()) {
    play(*move);
  }
  // What the action itself returned is ignored: it succeeds only if the tip number changes within
  // these frames.
  return driver_.until(isLearnt, BUTTONS_APPEAR);
}

bool SimulatedPlayer::play(Move move) {
  const auto level = GameLocation::instance();
  if (move.isDoubleTap()) {
    press(move.from);
    // The first press may only select the booster, in which case no turn has begun and a second
    // one is needed.
    if (!level->isTurnProcess) press(move.from);  // unless it was selected already
  } else {
    level->_level->tilesSwipeHandler(shown(Solver::getInstance().getStonePnt(move.from)).get(),
                                     {touchOf(move.from), touchOf(move.to)});
  }
  // Read directly after the handler, with no frame in between, so a move counts only if the
  // handler starts the turn at once.
  return level->isTurnProcess;
}

void SimulatedPlayer::press(Cell cell) {
  const auto stone = shown(Solver::getInstance().getStonePnt(cell));
  GameLocation::instance()->_level->pressStoneHandler(stone.get(), touchOf(cell));
}
