/*
 * Sets the size of the cell, chooses the level list that is played and fetches levels for the
 * level editor. init stores AppData first, because createLevelDataFromXML writes its result there,
 * and the server methods use it too. An answer to loadLevelsFromDB arrives in onLevels, a network
 * failure in onNoLevels, and listeners hear of loaded levels through levelAreLoadedEvent.
 */
#include "rules/levels/GamePlayConfig.h"

#include <algorithm>

#include "basics/Build.h"
#include "basics/DeviceAdapt.h"
#include "platform/data/Log.h"
#include "platform/data/Numbers.h"
#include "platform/data/Settings.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/LevelCheck.h"
#include "rules/levels/LevelServer.h"
#include "rules/player/AppData.h"

namespace {

std::vector<LevelData> shippedLevels() {
  const std::string path = "assets/program/levels.xml";
  const auto bytes = installed::read(path);
  // There is nothing to fall back to after the shipped list, so a missing file is an error.
  if (!bytes) throw Error("The level list is missing: " + path);
  const auto list = XmlDocument::parse(asText(*bytes), path);
  return EditingLevelDataManager::parseXML(list.root(), true);
}

// Every level is there, and each can be put on the board.
bool isWhole(const std::vector<LevelData>& levels) {
  // One mark for each number from 1 to LEVEL_COUNT. Duplicates and numbers outside the range don't
  // count against the list, but each entry must still pass levelFault.
  std::vector<bool> found(AppData::LEVEL_COUNT);
  for (const LevelData& level : levels)
    if (level.num >= 1 && level.num <= AppData::LEVEL_COUNT) found[level.num - 1] = true;
  return std::ranges::all_of(found, std::identity()) &&
         std::ranges::all_of(levels, [](const LevelData& level) { return levelFault(level).empty(); });
}

}  // namespace

bool GamePlayConfig::isIdCanBeInTask(int id) {
  return id != TilesInfo::TILE_SPEC_ONE && id != TilesInfo::TILE_SPEC_BOTTLE;
}

bool GamePlayConfig::isIdCanBeInColors(int id) {
  // Every id between these two counts as a booster, both ends included.
  const bool isBooster = id >= TilesInfo::TILE_NOCOLOR_BOMB && id <= TilesInfo::TILE_NOCOLOR_CROSS_ARROW;
  return !isBooster && !TilesInfo::isJamBottleTile(id) && id != TilesInfo::TILE_SPEC_FROM_ONE &&
         id != TilesInfo::TILE_SODA_MACHINE;
}

std::string GamePlayConfig::Facebook_AppID() {
  return setting(Build::isDeveloper ? "socialAppIdDeveloper" : "socialAppId");
}

std::string GamePlayConfig::FACEBOOK_POST_URL() { return setting("socialPostAddress"); }
std::string GamePlayConfig::FACEBOOK_POST_ICON_URL() { return setting("socialPostPicture"); }
std::string GamePlayConfig::GAME_ID() { return setting("levelServerGameId"); }

double GamePlayConfig::bombForce() { return DeviceAdapt::adaptSize(BOMB_FORCE); }

void GamePlayConfig::init(Ref<AppData> data, const LevelList& downloaded) {
  data_ = std::move(data);
  blockSize = toInt(DeviceAdapt::adaptSize(BLOCK_SIZE));
  blockScale = 1;
  // Divided by 2.0 to keep the half: a cell of 153 gives 76.5.
  TILE_OFFSET_X = TILE_OFFSET_Y = blockSize / 2.0;
  createLevelDataFromXML(downloaded);
}

void GamePlayConfig::createLevelDataFromXML(const LevelList& downloaded) {
  // Developer builds don't even call `downloaded`. The parsed list is stored before the check; if
  // it fails, the shipped one below overwrites it.
  if (const auto list = Build::isDeveloper ? std::nullopt : downloaded()) {
    data_->playableLevelsData = EditingLevelDataManager::parseXML(list->root(), true);
    if (isWhole(data_->playableLevelsData)) return;
  }
  data_->playableLevelsData = shippedLevels();
}

void GamePlayConfig::loadLevelsFromDB(Http& http, int levelId, int pageNum) {
  if (!Build::isDeveloper) return;
  // A levelId of -1 stands for no single level and asks for a page instead.
  const HttpRequest request =
      levelId != -1
          ? LevelServer::request("getOne", {{"levelId", std::to_string(levelId)}})
          : LevelServer::request("getAll", {{"gameId", GAME_ID()},
                                            {"userId", data_->personName},
                                            {"isPrivate", std::to_string(data_->isPrivateLevels)},
                                            {"pageNum", std::to_string(pageNum)},
                                            {"levelsPerPage", std::to_string(LevelServer::LEVELS_PER_PAGE)}});
  // Only the last question counts: an earlier page may arrive after it.
  if (const auto earlier = request_.lock()) earlier->cancel();
  // Held weakly, so the reference may already be empty when the next call looks for an earlier
  // request.
  request_ =
      http.send(request, bind(this, &GamePlayConfig::onLevels), bind(this, &GamePlayConfig::onNoLevels));
}

// A refusal leaves the old levelsData in place and sends no event. An answer without children
// reports 0 instead of reading `count`.
void GamePlayConfig::onLevels(const HttpAnswer& answer) {
  const LevelServer::Reply reply(answer);
  if (reply.isError) {
    logLine("The level server refused: " + reply.message);
    return;
  }
  data_->levelsData = EditingLevelDataManager::parseXML(reply.root);
  levelAreLoadedEvent.dispatch(reply.root.children().empty() ? 0 : reply.number("count"));
}

void GamePlayConfig::onNoLevels(const HttpFailure& failure) {
  logLine("[GamePlConfig] Cannot load levels, net ERROR:" + failure.text);
}
