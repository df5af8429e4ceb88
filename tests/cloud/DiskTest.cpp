// The whole game with no backend's address, on a disk that fails. RUNS random players; SEED is other luck.
#include <filesystem>
#include <random>

#include "CloudTest.h"
#include "map/MainMenu.h"
#include "services/KVMobileUtils.h"
#include "shop/packs/GoodsPack.h"
#include "support/FailingFileSystem.h"
#include "support/FromOutside.h"
#include "support/PlayedGame.h"
#include "ui/dialogs/CantSavePopup.h"

namespace {

namespace fs = std::filesystem;

const std::string PROGRESS = "quenzel_3", CACHE = "Quenzel_cloud", BACKEND = "Quenzel_backend";

// Plays the game and keeps its own account in seen, the sum of both purses. earn(), takePack() and
// spend() change the game and seen together; a test that alters diamonds in another way has to
// correct seen itself.
struct Saver : PlayedGame {
  Saver() { comeBack(); }
  ~Saver() { EXPECT_THAT(driver.errors(), IsEmpty()); }

  static fs::path file(const std::string& name) { return fs::path(storage().folder()) / name; }
  // A directory in the place of the temporary file keeps the record from being written; removing
  // it lets writes through again. Both calls just return false when there is nothing to do, so a
  // state may be set twice.
  static void setWritable(const std::string& record, bool isWritable) {
    isWritable ? fs::remove(file(record + ".tmp")) : fs::create_directory(file(record + ".tmp"));
  }
  static void cutShort(const std::string& name) {
    if (fs::exists(file(name))) fs::resize_file(file(name), fs::file_size(file(name)) / 2);
  }
  // Until the cloud client is there.
  void begin() {
    start();
    ASSERT_TRUE(driver.until(VornCloud::exists));
  }
  // The old game has ended before meanwhile runs and the new one begins after it, so files can be
  // changed there with no game running.
  void restart(const std::function<void()>& meanwhile = [] {}) {
    quit();
    meanwhile();
    begin();
  }
  static void closeWindow() {
    program().quit();
    program().run();
  }

  void earn(int count) {
    cloud()->addDiamondsToUser(count);
    seen += count;
  }
  void takePack() {
    game()->itemPurchased(PacksConfig::GOLD_PACK_NAME);
    seen += PacksConfig::getPack(PacksConfig::GOLD_PACK_NAME)->diamonds();
  }
  // As a dialog does it: the purses are read first. The write is still on its way afterwards.
  void spend(int price) {
    bool hasEnded = false;
    const Callback onFailed = [&] { hasEnded = true; };
    // exchange() lets one purchase through at most, even if the event comes again or follows an
    // error. Only an "ok" lowers seen, so a price beyond the purses leaves the sum as it was.
    const Callback onRead = [&] {
      if (!std::exchange(hasEnded, true) && cloud()->buySomethingByDiamonds(price) == "ok") seen -= price;
    };
    cloud()->Event_DiamondsSynced.addListener(onRead);
    cloud()->Event_DiamondsSyncERROR.addListener(onFailed);
    cloud()->getDiamondCount();
    EXPECT_TRUE(driver.until([&] { return hasEnded; }));
    // Both listeners refer to hasEnded, which is gone once this returns.
    cloud()->Event_DiamondsSynced.removeListener(onRead);
    cloud()->Event_DiamondsSyncERROR.removeListener(onFailed);
  }
  void expectWhatWasSeen() {
    backend.settle();
    EXPECT_EQ(cloud()->diamonds(), seen);
    EXPECT_EQ(diamondsInRow(backend.player()), seen);
  }
  // The two purses are added up, so these tests don't notice which of them paid.
  static int diamondsInRow(const Value& row) { return row["diamonds"].toInt() + row["realDiamond"].toInt(); }
  static Ref<VornCloud> cloud() { return VornCloud::instance(); }

  TestBackend backend{driver};
  int seen = 50;
};

TEST(DiskTest, WhatOneRecordCouldNotTakeComesFromTheOther) {
  for (const std::string& record : {BACKEND, CACHE})
    for (const bool isFromTheFirstStart : {false, true}) {
      SCOPED_TRACE(record + (isFromTheFirstStart ? " was never saved" : ""));
      Saver player;
      player.setWritable(record, !isFromTheFirstStart);
      player.play();
      // The pack comes first because the 50 diamonds of the start would not cover a price of 60.
      for (const bool spends : {false, true}) {
        player.setWritable(record, false);
        spends ? player.spend(60) : player.takePack();
        player.backend.settle();
        // The record can be written again but has missed the last change, so the new start has to
        // take it from the other one.
        player.restart([&] { player.setWritable(record, true); });
        player.expectWhatWasSeen();
      }
    }
}

TEST(DiskTest, WhatOneRecordHasLostComesFromTheOther) {
  for (const std::string& record : {BACKEND, CACHE})
    for (const bool isBackupLost : {false, true}) {
      SCOPED_TRACE(record + (isBackupLost ? " and its backup" : ""));
      Saver player;
      player.play();
      for (const bool spends : {false, true}) {
        spends ? player.spend(60) : player.takePack();
        player.backend.settle();
        player.restart([&] {
          player.cutShort(record);
          if (isBackupLost) player.cutShort(record + ".bak");
        });
        player.expectWhatWasSeen();
      }
    }
}

TEST(DiskTest, ACacheThatCannotBeReadForOneRunCostsNothing) {
  Saver player;
  player.play();
  player.takePack();
  player.backend.settle();
  const fs::path cache = player.file(CACHE), aside = player.file("aside");
  // A directory takes the cache's name, so for this run it can be neither read nor written. The
  // backup goes too, or it could stand in.
  player.restart([&] {
    fs::rename(cache, aside);
    fs::remove(player.file(CACHE + ".bak"));
    fs::create_directory(cache);
  });
  player.earn(7);
  player.expectWhatWasSeen();
  // The old cache returns and knows nothing of the 7 diamonds earned while it was away; it must
  // not win over what was saved meanwhile.
  player.restart([&] {
    fs::remove(cache);
    fs::rename(aside, cache);
  });
  player.expectWhatWasSeen();
}

TEST(DiskTest, ALaterBuildWithAnAddressKeepsWhatTheCacheCouldNotTake) {
  Saver player;
  player.play();
  player.setWritable(CACHE, false);
  player.takePack();
  player.backend.settle();
  player.restart([&] {
    player.setWritable(CACHE, true);
    changeSetting("cloudAddress", "https://backend.test/parse/");
  });
  EXPECT_EQ(player.cloud()->diamonds(), player.seen);
}

// Rows as earlier versions have left them, with nothing beside them.
TEST(DiskTest, OnlyADamagedCacheInheritsTheLastPlayer) {
  for (const bool isDamaged : {false, true}) {
    Saver player;
    TestBackend::add("Player", parseJson(R"({"diamonds":1,"realDiamond":2})"));
    TestBackend::add("Player", parseJson(R"({"diamonds":50,"realDiamond":152})"));
    if (isDamaged) storage().write(CACHE, {1, 2, 3});
    // The last row has 50 + 152 = 202 diamonds, and the first, with 3, must not be chosen. With no
    // damage both are ignored and a new player begins with 50.
    player.seen = isDamaged ? 202 : 50;
    player.play();
    player.expectWhatWasSeen();
  }
}

TEST(DiskTest, DiamondsThatCannotBeSavedAreToldOnce) {
  for (const std::string& record : {BACKEND, CACHE}) {
    SCOPED_TRACE(record);
    Saver player;
    player.play();
    player.setWritable(record, false);
    // The second round fails to save as well, but the dialog must not come back.
    for (const bool isFirst : {true, false}) {
      player.earn(5);
      player.backend.settle();
      player.changeTo(make<MainMenu>());
      EXPECT_EQ(player.screen()->isHaveDialog<CantSavePopup>(), isFirst);
    }
  }
}

TEST(DiskTest, LeavingSavesWhatAFullDiskRefused) {
  const struct {
    const char* name;
    bool hasFocus, isClosed;
  } ways[] = {{"closed", true, true},
              {"closed without the focus", false, true},
              {"put aside and killed, as on a phone", true, false}};
  for (const auto& way : ways)
    for (const bool spends : {false, true}) {
      SCOPED_TRACE(std::string(way.name) + (spends ? ", after a spend" : ", after a pack"));
      bool isFull = false;
      Saver player;
      storage().open(storage().folder(), std::make_unique<FullDisk>(isFull));
      player.play();
      isFull = true;
      spends ? player.spend(30) : player.takePack();
      player.backend.settle();
      program().setFocus(way.hasFocus);
      // There is room again just before the game is left. Nothing has been earned or spent since,
      // so leaving itself has to write what was refused.
      isFull = false;
      way.isClosed ? player.closeWindow() : player.driver.deactivate();
      player.quit();
      // Looked at before the next start, which could otherwise mend the row unnoticed.
      EXPECT_EQ(player.diamondsInRow(TestBackend::rows("Player").at(0)), player.seen);
      player.begin();
      player.expectWhatWasSeen();
      EXPECT_EQ(player.game()->data->boughtGoldenPack, !spends);
      EXPECT_EQ(KVMobileUtils::isPayingUser(), !spends);
    }
}

// In each life one record is in trouble: now and then it can't be written, and the next start may find it
// damaged. The game is left at any moment.
TEST(DiskTest, NoDiamondIsLostOrDoubledWhicheverRecordFails) {
  constexpr int LIVES = 8, TURNS = 12;
  for (int run = 0; run < fromOutside("RUNS", 3); ++run) {
    // Runs use consecutive seeds, by default 1, 2 and 3. To repeat a failed run alone, give its
    // seed as SEED and 1 as RUNS.
    const unsigned seed = fromOutside("SEED", 1) + run;
    std::mt19937 dice(seed);
    Saver player;
    for (int life = 0; life < LIVES; ++life) {
      const std::string record = std::array{PROGRESS, CACHE, BACKEND}[dice() % 3];
      SCOPED_TRACE("seed " + std::to_string(seed) + ", life " + std::to_string(life) + ", " + record);
      player.setWritable(record, dice() % 2);
      player.begin();
      for (int turns = dice() % TURNS; turns > 0; --turns) {
        // Of eight rolls two earn, one takes a pack, two spend, one syncs and two switch the
        // record, which becomes writable for one count in three.
        const int roll = dice() % 8, count = 1 + dice() % 90;
        if (roll < 2) player.earn(count);
        if (roll == 2) player.takePack();
        if (roll == 3 || roll == 4) player.spend(count);
        if (roll == 5) player.cloud()->startSync();
        if (roll > 5) player.setWritable(record, count % 3 == 0);
        player.driver.step(dice() % 4);
        ASSERT_EQ(player.cloud()->diamonds(), player.seen);
      }
      // 0 damages the record and its backup, 1 the record alone, 2 and 3 nothing.
      const int damage = dice() % 4;
      // What the backend has not been sent yet would be in the damaged record alone.
      if (damage < 2 && record == CACHE) player.backend.settle();
      player.quit();
      player.setWritable(record, true);
      if (damage < 2) player.cutShort(record);
      if (damage < 1) player.cutShort(record + ".bak");
    }
    player.begin();
    player.expectWhatWasSeen();
    ASSERT_FALSE(HasFailure()) << "seed " << seed;
  }
}

}  // namespace
