#include "editor/backend/DataBaseManager.h"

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
  if (levelId != -1) fields.emplace_back("levelId", std::to_string(levelId));
  return fields;
}

std::string errorText(const std::string& reason) {
  if (reason == "User is undefined!") return "error: User is endefined!";
  if (reason == "Device is undefined!") return "error: Device is endefined!";
  return "error: " + reason;
}

}  // namespace

void DataBaseManager::build() { LevelServer::local = &LocalLevelServer::answer; }

void DataBaseManager::destroy() {
  onRemoveLevel.destroy();
  Controller::destroy();
}

bool DataBaseManager::canSaveLevel() const { return appData()->editingLevelData.isAtLeastOneGoal(); }

void DataBaseManager::saveLeveltoDB(int levelNum, int levelId) {
  if (!Build::isDeveloper) return;
  AppData& data = *appData();
  data.savingProcess = true;
  openedAtSave_ = data.openedLevels;
  HttpRequest::Fields fields = sender(levelId);
  fields.emplace_back("levelNum", std::to_string(levelNum));
  fields.emplace_back("isPrivate", std::to_string(data.isPrivateLevels));
  fields.emplace_back("levelXML", EditingLevelDataManager::createLevelXML(data.editingLevelData, true));
  http().send(LevelServer::request("save", std::move(fields)), bind(this, &DataBaseManager::onSaved),
              bind(this, &DataBaseManager::onNotSaved));
}

void DataBaseManager::onSaved(const HttpAnswer& answer) {
  if (isDisposed()) return;
  const LevelServer::Reply reply(answer);
  if (reply.isError) return report(errorText(reply.message));
  AppData& data = *appData();
  // Given to another level, the id would make its next save overwrite this one.
  if (data.openedLevels == openedAtSave_) data.levelID = reply.number("levelId");
  data.savingProcess = false;
  report("success: " + reply.message);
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

void DataBaseManager::onRemoved(const HttpAnswer& answer) {
  if (const LevelServer::Reply reply(answer); reply.isError)
    logLine("The level was not removed: " + reply.message);
  else
    onRemoveLevel.dispatch();
}

void DataBaseManager::onNotRemoved() { logLine("The level was not removed: no answer from the server"); }
