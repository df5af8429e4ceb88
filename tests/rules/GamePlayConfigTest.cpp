/*
 * Checks which list of levels the game plays: the one installed with it or a downloaded one. The
 * fixture installs 280 levels of 20 moves, and the downloaded lists have 99, so the move count of
 * level 5 tells which list was taken. The installed folder, the developer flag and the scale
 * factor are global and must be put back after use.
 */
#include "rules/levels/GamePlayConfig.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "basics/Build.h"
#include "basics/DeviceAdapt.h"
#include "rules/player/AppData.h"
#include "support/TempFolder.h"

namespace {

// Levels from `last` down to 1, all alike.
std::string levelList(int last, int moves) {
  std::string list = "<data>";
  for (int num = last; num > 0; --num)
    list +=
        "<level num=\"" + std::to_string(num) + "\" moveCount=\"" + std::to_string(moves) +
        "\" colors=\"1,2,3,4\" elementTasks=\"1:9:0\"><row>0,0,0,0</row><row>0,0,0,0</row><row>0,0,0,0</row>"
        "<row>0,0,0,0</row></level>";
  return list + "</data>";
}

class LevelListTest : public testing::Test {
 protected:
  void SetUp() override {
    std::filesystem::create_directories(folder.path() + "/assets/program");
    // The temporary stream closes at the end of this statement, so the file is complete before
    // init() reads it.
    std::ofstream(folder.path() + "/assets/program/levels.xml") << levelList(280, 20);
    installed::setFolder(folder.path());
    storage().open(folder.path());
    data = make<AppData>();
  }
  void TearDown() override {
    installed::setFolder(formerFolder);
    Build::isDeveloper = false;
  }
  // How many moves level 5 has then.
  int movesWith(const std::optional<std::string>& downloaded) {
    config->init(data,
                 [&] { return downloaded ? std::optional(XmlDocument::parse(*downloaded)) : std::nullopt; });
    return data->getCurrentLevelDataByNum(5)->moves;
  }

  TempFolder folder;
  // Read while the fixture is constructed, before SetUp() changes the folder.
  const std::string formerFolder = installed::folder();
  Ref<AppData> data;
  Ref<GamePlayConfig> config = make<GamePlayConfig>();
};

TEST_F(LevelListTest, PlaysADownloadedListOnlyWhenItIsWhole) {
  EXPECT_EQ(movesWith(std::nullopt), 20);
  // One level short of the installed list, so it is refused as a whole.
  EXPECT_EQ(movesWith(levelList(279, 99)), 20);
  EXPECT_EQ(movesWith(levelList(280, 99)), 99);
  EXPECT_EQ(data->getVersionByNum(281), -1);

  std::string doubled = levelList(280, 99);
  // The closing quote keeps this from hitting 70 or 77. The list still has 280 entries, so
  // counting them would not reveal the gap.
  doubled.replace(doubled.find("num=\"7\""), 7, "num=\"8\"");
  EXPECT_EQ(movesWith(doubled), 20) << "level 7 can't be found";

  std::string endless = levelList(280, 99);
  // Puts the attribute into the tag of the first level listed, number 280. One bad level is enough
  // to lose the list, for level 5 too.
  endless.replace(endless.find("<row>") - 1, 1, " columnColors=\"0:1\">");
  EXPECT_EQ(movesWith(endless), 20) << "a column of one color never comes to rest";
}

TEST_F(LevelListTest, DevelopersPlayTheShippedOne) {
  Build::isDeveloper = true;
  EXPECT_EQ(movesWith(levelList(280, 99)), 20);
}

TEST_F(LevelListTest, StartsWithTheCellThatArtIsDrawnFor) {
  for (const auto& [factor, size] : {std::pair{2, 76}, {4, 152}}) {
    DeviceAdapt::MainScaleFactor = factor;
    movesWith(std::nullopt);
    // The cell is 38 for each unit of the factor: 2 gives 76 and 4 gives 152, and the offset is
    // half a cell.
    EXPECT_EQ(config->blockSize, size);
    EXPECT_EQ(config->TILE_OFFSET_X, size / 2.0);
  }
  DeviceAdapt::MainScaleFactor = 2;
}

}  // namespace
