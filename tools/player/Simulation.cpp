/*
 * Runs whole games in the real application and reports how they went. The constructor starts the
 * game once; play() then opens a level on a fresh Screen, lets playMoves() alternate between
 * waiting, checking and moving, and reads the results from the location. After a win playBonus()
 * may wait for the remaining moves to be used up. Faults travel as strings, where an empty one
 * means that nothing went wrong, and end up in Outcome::stuck.
 */
#include "player/Simulation.h"

#include <algorithm>

#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/LevelScreen.h"
#include "app/screens/ScreenManager.h"
#include "framework/sound/SoundManager.h"
#include "hud/goals/TaskPanel.h"
#include "platform/data/Numbers.h"
#include "play/GameLocation.h"
#include "player/BoardCheck.h"
#include "player/Sight.h"
#include "rules/player/AppData.h"

namespace {
constexpr int PICTURES_REST = 2 * 60;  // frames

int shufflesOf(const Driver& driver) {
  return int(std::ranges::count(driver.playedSounds(), SoundManager::getSound(SoundNames::SND_Shuffle)));
}
}  // namespace

// The level's screen, which only notes how the level ends.
class Simulation::Screen : public LevelScreen {
 public:
  explicit Screen(unsigned long long seed) : seed_(seed) {}

  void add() override {
    // Before the base class adds the level, so that whatever this draws from the game's chance
    // already follows the seed.
    seedRandom(seed_);
    LevelScreen::add();
    const auto level = loc();
    for (EventSender* end : {&level->completeEvent, &level->preDefeatEvent, &level->defeatEvent}) {
      // Must follow LevelScreen::add(), to remove listeners attached there. Only the two below are
      // put back, so the screen does nothing on preDefeatEvent.
      end->freeListeners();
    }
    level->completeEvent.addListener([this] { isComplete = true; });
    // The pause is what SimulatedPlayer::isDecided() sees, and so it ends the wait for a turn.
    level->defeatEvent.addListener([this] { isLost = loc()->isPaused = true; });
  }

  bool isComplete = false, isLost = false;

 private:
  unsigned long long seed_;
};

Simulation::Simulation(Driver::Options options) : driver(options), entry_(make<Main>()) {
  const bool hasStarted = driver.until([] {
    const auto app = Application::instance();
    return app && app->screenManager && app->screenManager->currentScreen && !app->gate;
  });
  if (!hasStarted) throw Error("The game does not start");
}

Simulation::~Simulation() = default;

void Simulation::open(const LevelData& level, const Game& game) {
  AppData& data = *Application::instance()->data;
  data.levelNum = level.num;
  data.editingLevelData = EditingLevelData(level);
  // With 20 moves in the level and 5 spare ones the game starts with 25; game.moves replaces only
  // the 20.
  data.editingLevelData.moves = game.moves.value_or(level.moves) + game.spareMoves;
  screen_ = make<Screen>(game.seed);
  Application::instance()->changeScreen(screen_, false);
  if (!driver.until([this] { return screen_->isScreenReady(); })) throw Error("The level does not open");
}

Simulation::Outcome Simulation::play(const LevelData& level, const Game& game) {
  // The driver's list of errors runs on from game to game; those from this index on belong to this
  // one.
  const std::size_t errorsBefore = driver.errors().size();
  driver.forgetPlayedSounds();
  open(level, game);
  const auto played = GameLocation::instance();

  Outcome outcome;
  outcome.stuck = playMoves(level, game, outcome);
  outcome.won = played->isCompleted;
  // Moves, goals and shuffles are read before the bonus, which raises the move count and can still
  // change the board.
  outcome.movesUsed = played->doneMoveCount();
  outcome.ranOutOfBoard = screen_->isLost;
  outcome.goalsLeft = Sight::openGoals();
  outcome.shuffles = shufflesOf(driver);
  // Takes back the spare moves before the bonus can use them, but no more than are left: of 5
  // spare ones, 3 go if 3 are left, and 5 go if 8 are left.
  if (outcome.won) played->addMoves(-std::min(game.spareMoves, played->movesLeft()));
  if (outcome.won && game.playsBonus && outcome.stuck.empty()) outcome.stuck = playBonus();
  outcome.score = played->levelScore();
  outcome.dialTotal = played->taskPanel->totalGrabCount();
  outcome.stars = outcome.won ? played->grabbedStarsCount : 0;

  // The first error of this game replaces any other finding.
  if (driver.errors().size() > errorsBefore)
    outcome.stuck = "error: " + driver.errors()[errorsBefore].message;
  if (!outcome.stuck.empty()) outcome.stuck += '\n' + BoardCheck::describe();
  return outcome;
}

void Simulation::noteTurn(const LevelData& level, Outcome& outcome) const {
  const int moves = GameLocation::instance()->doneMoveCount();
  // Noted once, at the first turn after a shuffle. It may be 0, which the optional keeps apart
  // from no shuffle.
  if (!outcome.firstShuffle && shufflesOf(driver) > 0) outcome.firstShuffle = moves;
  const std::vector<ElementTask> open = Sight::openGoals();
  outcome.movesOfGoals.resize(level.elementTasks.size());
  for (std::size_t i = 0; i < level.elementTasks.size(); ++i) {
    if (std::ranges::count(open, level.elementTasks[i].colorNum, &ElementTask::colorNum) > 0)
      outcome.movesOfGoals[i] = moves + 1;
  }
}

std::string Simulation::playMoves(const LevelData& level, const Game& game, Outcome& outcome) {
  SimulatedPlayer player(driver, game.skill, game.seed);
  for (int turn = 1; player.waitForTurn(); ++turn) {
    std::string fault = BoardCheck::faultOfGrid();
    if (fault.empty() && game.looksEvery > 0 && turn % game.looksEvery == 0) {
      // Looks again frame after frame until the pictures agree with the board, for up to two
      // seconds' worth of frames. If they never do, fault keeps the last finding.
      driver.until([&] { return (fault = BoardCheck::faultOfPictures()).empty(); }, PICTURES_REST);
    }
    if (!fault.empty()) return fault;
    noteTurn(level, outcome);
    try {
      if (!player.makeMove()) return "no move is taken";
    } catch (const std::exception& error) {
      return std::string("error: ") + error.what();
    }
  }
  outcome.longestMove = player.longestWait();
  // The loop also ends when the player's patience runs out, which shows in the level still being
  // undecided.
  if (!SimulatedPlayer::isDecided()) return "the board does not come to rest";
  return screen_->isLost ? "" : BoardCheck::faultOfGrid();
}

// Its cascades make new boosters, which are fired in turn.
std::string Simulation::playBonus() {
  const auto played = GameLocation::instance();
  while (!screen_->isComplete) {
    const int moves = played->doneMoveCount();
    // Patience starts anew with each counted move, so a long bonus is fine as long as it keeps
    // moving.
    const auto goesOn = [&] { return screen_->isComplete || played->doneMoveCount() > moves; };
    if (!driver.until(goesOn, SimulatedPlayer::PATIENCE)) return "the bonus does not end";
  }
  return BoardCheck::faultOfGrid();
}
