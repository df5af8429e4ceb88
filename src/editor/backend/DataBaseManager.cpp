/*
 * Sends the current level to the level server, or asks for the removal of one, and passes on the
 * outcome. A save keeps a copy of what it sent, because the answer comes later and the level may
 * have changed by then. On success the level's id and the lists in AppData are brought up to date
 * before `savedLevelEvent` is raised. A failed save raises the same event with an error text,
 * whereas a failed removal is only logged.
 */
#include "editor/backend/DataBaseManager.h"

#include <algorithm>

#include "basics/Build.h"
#include "cloud/VornCloud.h"
#include "editor/backend/LocalLevelServer.h"
#include "platform/data/Log.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/levels/LevelServer.h"
#include "rules/player/AppData.h"

namespace {

// Who asks, and the level that it is about.
HttpRequest::Fields sender(int levelId) {
  HttpRequest::Fields fields{{"userId", Controller::appData()->personName},
                             {"deviceId", Controller::cloud()->deviceCloudId()},
                             {"gameId", GamePlayConfig::GAME_ID()}};
  // For a new level the field is left out altogether; -1 is not sent.
  if (levelId != -1) fields.emplace_back("levelId", std::to_string(levelId));
  return fields;
}

// Two known reasons get a fixed text, and any other is passed on as it came.
std::string errorText(const std::string& reason) {
  if (reason == "User is undefined!") return "error: User is endefined!";
  if (reason == "Device is undefined!") return "error: Device is endefined!";
  return "error: " + reason;
}

}  // namespace

// Sets the function that answers for the local level server, so this has to run before requests
// that rely on it.
void DataBaseManager::build() { LevelServer::local = &LocalLevelServer::answer; }

void DataBaseManager::destroy() {
  onRemoveLevel.destroy();
  Controller::destroy();
}

// `saveLeveltoDB` does not ask this itself; a caller that wants the rule kept asks first.
bool DataBaseManager::canSaveLevel() const { return appData()->editingLevelData.isAtLeastOneGoal(); }

void DataBaseManager::saveLeveltoDB(int levelNum, int levelId) {
  // Returns before `savingProcess` is set, so in a release build no outcome follows either.
  if (!Build::isDeveloper) return;
  AppData& data = *appData();
  data.savingProcess = true;
  openedAtSave_ = data.openedLevels;
  sentLevel_ = EditingLevelDataManager::createLevelXML(data.editingLevelData, true);
  HttpRequest::Fields fields = sender(levelId);
  fields.emplace_back("levelNum", std::to_string(levelNum));
  fields.emplace_back("isPrivate", std::to_string(data.isPrivateLevels));
  fields.emplace_back("levelXML", sentLevel_);
  const HttpRequest request = LevelServer::request("save", std::move(fields));
  // The map's list is touched only by a public level that goes to the game's own server.
  isForTheMap_ = request.ownServer && !data.isPrivateLevels;
  http().send(request, bind(this, &DataBaseManager::onSaved), bind(this, &DataBaseManager::onNotSaved));
}

void DataBaseManager::onSaved(const HttpAnswer& answer) {
  // The answer can arrive after this manager was destroyed, when there is nobody left to tell.
  if (isDisposed()) return;
  const LevelServer::Reply reply(answer);
  if (reply.isError) return report(errorText(reply.message));
  AppData& data = *appData();
  // Given to another level, the id would make its next save overwrite this one.
  if (data.openedLevels == openedAtSave_) data.levelID = reply.number("levelId");
  refreshLists(reply.number("levelId"));
  // Cleared before the report, so that listeners to the event already find the saving finished.
  data.savingProcess = false;
  report("success: " + reply.message);
}

// A retry and the map take their level from lists that were read before the save.
void DataBaseManager::refreshLists(int levelId) {
  AppData& data = *appData();
  // The level is read back from the text that was sent, not from the current data, which may have
  // been edited since. The parser expects a list of levels, hence the enclosing element and the
  // first entry.
  const auto sent = XmlDocument::parse("<data>" + sentLevel_ + "</data>");
  LevelData level = EditingLevelDataManager::parseXML(sent.root(), true).at(0);
  const auto onMap = std::ranges::find(data.playableLevelsData, level.num, &LevelData::num);
  if (isForTheMap_ && onMap != data.playableLevelsData.end()) {
    // The entry on the map keeps its version. It is also copied before the id is set below, so the
    // server's id goes only to the copy in `levelsData`.
    level.version = onMap->version;
    *onMap = level;
  }
  // In front: the page may hold another level of that number, and the first one is played.
  level.id = levelId;
  // An older copy with this id goes first, so a level saved again is listed once. After the
  // insertion this would erase the new copy too.
  std::erase_if(data.levelsData, [=](const LevelData& listed) { return listed.id == levelId; });
  data.levelsData.insert(data.levelsData.begin(), std::move(level));
}

void DataBaseManager::onNotSaved() {
  if (!isDisposed()) report(errorText("No answer from the server"));
}

void DataBaseManager::report(const std::string& outcome) {
  // After an error the notice ends the saving; between two screens there is none.
  if (!currentScreen()) appData()->savingProcess = false;
  appData()->savedLevelEvent.dispatch(outcome);
}

void DataBaseManager::removeLevelFromDB(int levelId) {
  if (!Build::isDeveloper) return;
  http().send(LevelServer::request("removeOne", sender(levelId)), bind(this, &DataBaseManager::onRemoved),
              bind(this, &DataBaseManager::onNotRemoved));
}

// Listeners are told only of a removal that the server confirmed; a refusal leaves nothing but a
// line in the log.
void DataBaseManager::onRemoved(const HttpAnswer& answer) {
  if (const LevelServer::Reply reply(answer); reply.isError)
    logLine("The level was not removed: " + reply.message);
  else
    onRemoveLevel.dispatch();
}

void DataBaseManager::onNotRemoved() { logLine("The level was not removed: no answer from the server"); }
