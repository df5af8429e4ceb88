// One player's game is killed again and again, KILLS times; SEED is other luck.
#include <sys/mman.h>
#include <unistd.h>

#include <csignal>
#include <thread>

#include "cloud/VornCloud.h"
#include "flow/PreCompleteDialog.h"
#include "platform/data/Numbers.h"
#include "shop/Goods.h"
#include "support/DialogHand.h"
#include "support/FailingFileSystem.h"
#include "support/FromOutside.h"
#include "support/PlayedGame.h"
#include "support/Pupil.h"
#include "support/TempFolder.h"
#include "support/Traveller.h"

namespace {

constexpr int LONGEST_LIFE = 3 * 60 * 60, MOST_DISK_CALLS = 150, LONGEST_FUSE = 500;  // frames, calls, µs
constexpr double BETWEEN_LIVES = 9 * 60 * 60 * 1000;                                  // ms

// The goods by their kind, then the progress.
enum { LEVELS = Goods::KINDS.size(), STARS, SCORE, COUNT };
using Belongings = std::array<int, COUNT>;

Belongings belongings() {
  const AppData& saved = *PlayedGame::game()->data;
  Belongings found{};
  for (std::size_t kind = 0; kind < Goods::KINDS.size(); ++kind) {
    const auto stock = Goods::KINDS[kind].stock;
    found[kind] = stock ? saved.*stock : VornCloud::instance()->diamonds();
  }
  const bool isToldOfAWin = DialogHand::open<PreCompleteDialog>() != nullptr;
  found[LEVELS] = std::max(saved.maxDoneLevel(), isToldOfAWin ? saved.levelNum : 0);
  found[STARS] = saved.getTotalStarCount();
  found[SCORE] = saved.getTotalScore();
  return found;
}

// What a lesson lends is not the player's.
bool isLent() {
  const auto& chosen = PlayedGame::game()->data->lastSelBoosters;
  return Pupil::tip() || std::ranges::any_of(chosen, [](const auto& booster) { return booster.count > 0; });
}

// What the player remembers: it outlives the process.
struct Memory {
  Belongings least;
  int mostDiamonds;

  void see() {
    if (isLent()) return allowChange();
    least = belongings();
    mostDiamonds = least[Goods::diamonds];
  }
  // What is being saved may or may not be there afterwards.
  void allowChange() {
    const Belongings now = belongings();
    for (int i = 0; i < COUNT; ++i) least[i] = std::min(least[i], now[i]);
    mostDiamonds = std::max(mostDiamonds, now[Goods::diamonds]);
  }
  bool agrees() const {
    const Belongings found = belongings();
    if (std::ranges::equal(found, least, std::greater_equal()) && found[Goods::diamonds] <= mostDiamonds)
      return true;
    std::cerr << "Seen  " << testing::PrintToString(least) << "\nFound " << testing::PrintToString(found)
              << '\n';
    return false;
  }
};

// The real disk, which tells when it is about to be changed.
class WatchedDisk : public FailingFileSystem {
 public:
  explicit WatchedDisk(const std::function<void()>& onChange)
      : FailingFileSystem(-1, Fault::once), onChange_(onChange) {}
  bool write(const std::string& path, const Bytes& bytes) override {
    onChange_();
    return FailingFileSystem::write(path, bytes);
  }
  bool rename(const std::string& from, const std::string& to) override {
    onChange_();
    return FailingFileSystem::rename(from, to);
  }

 private:
  const std::function<void()>& onChange_;
};

// From another thread, so that it strikes between any two instructions.
void lightFuse(int microseconds) {
  std::thread([microseconds] {
    std::this_thread::sleep_for(std::chrono::microseconds(microseconds));
    kill(getpid(), SIGKILL);
  }).detach();
}

// One start of the game. Ends by itself only when something is wrong.
void live(int life, const std::string& folder, Memory& memory) {
  const unsigned seed = 1000 * fromOutside("SEED", 1) + life;
  std::mt19937 random(seed);
  // Saving takes little of the time, and is where a kill hurts: every other one aims at it.
  int framesLeft = life % 2 ? 1 + random() % LONGEST_LIFE : LONGEST_LIFE;
  int diskCallsLeft = life % 2 ? -1 : 1 + random() % MOST_DISK_CALLS;
  const int fuse = random() % LONGEST_FUSE;

  setenv("TMPDIR", folder.c_str(), true);  // nobody will tidy up
  PlayedGame game;
  std::function<void()> onDiskChange = [] {};
  game.driver.advanceNow(life * BETWEEN_LIVES);
  storage().open(folder + "/saved", std::make_unique<WatchedDisk>(onDiskChange));
  seedRandom(seed);
  game.play();
  if (life > 0 && !memory.agrees()) std::_Exit(1);

  memory.see();
  onDiskChange = [&] {
    memory.allowChange();
    if (--diskCallsLeft == 0) lightFuse(fuse);
  };
  program().onFrame.connect([&] {
    memory.see();
    if (--framesLeft == 0) lightFuse(fuse);
  });
  for (Traveller traveller(game.driver, seed); game.driver.errors().empty();) traveller.step();
  std::_Exit(1);
}

// By this name it runs before all other tests, while the program has no threads that a child would lack.
TEST(KilledDeathTest, ThePlayerKeepsWhatTheyHaveSeen) {
  const TempFolder folder;
  auto& memory = *static_cast<Memory*>(
      mmap(nullptr, sizeof(Memory), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  for (int life = 0; life <= fromOutside("KILLS", 5); ++life)
    ASSERT_EXIT(live(life, folder.path(), memory), testing::KilledBySignal(SIGKILL), "") << "life " << life;
  EXPECT_GT(memory.least[LEVELS], 1) << "the player never gets anywhere";
  std::cout << memory.least[LEVELS] << " levels are won\n";
}

}  // namespace
