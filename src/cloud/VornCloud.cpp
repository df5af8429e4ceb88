#include "cloud/VornCloud.h"

#include "cloud/Parse.h"
#include "platform/data/Log.h"
#include "platform/data/Record.h"
#include "platform/device/Program.h"

namespace {

Ref<VornCloud>& holder() {
  static Ref<VornCloud> client;
  return client;
}

void postLog(const std::string& className, const Value& row) {
  Parse::Post(
      className, row, [] {}, [className] { logLine("Not logged: " + className); });
}

Value playerPointer() {
  const auto id = VornCloud::exists() ? VornCloud::instance()->playerId() : std::nullopt;
  if (!id || id->empty()) return {};
  return Value::object({{"__type", "Pointer"}, {"objectId", *id}, {"className", "Player"}});
}

}  // namespace

void VornCloud::init(InitCloudData start) {
  if (holder()) throw Error("Error: VornCloud already exist. Use: VornCloud.instance;");
  holder() = make<VornCloud>(std::move(start));
}

bool VornCloud::exists() { return holder() != nullptr; }

Ref<VornCloud> VornCloud::instance() {
  if (!holder()) throw Error("Error: VornCloud need init. Use: VornCloud.init (params:InitCloudData);");
  return holder();
}

void VornCloud::destroyInst() {
  instance();
  holder() = nullptr;
}

void VornCloud::build() {
  record_ = Record::open(start_.gameName + "_cloud");
  if (!record_->has("wasPlay")) {
    record_->set("wasPlay", true);
    diamondCount = start_.start_diamond_count;
    saveLockalData();
    return;
  }
  playerId_ = record_->get("playerId").toText();
  wasAnyPurchase_ = record_->get("wasAnyPurchase").toFlag();
  isFacebookConnected_ = record_->get("isFacebookConnected").toFlag();
  wasFBConnected_ = record_->get("wasFBConnected").toFlag();
  wasFbLoaded_ = record_->get("wasFbLoaded").toFlag();
  diamondCount = record_->get("diamondCount").toInt();
  realDiamondCount = record_->get("realDiamondCount").toInt();
  if (const Value date = record_->get("lastSmartDailyBonusDate"); date.kind() == Value::Kind::date)
    lastSmartDailyBonusDate = date.toNumber();
}

void VornCloud::saveLockalData() {
  record_->set("lastSmartDailyBonusDate", Value::Date{lastSmartDailyBonusDate});
  record_->set("wasAnyPurchase", wasAnyPurchase_);
  record_->set("diamondCount", diamondCount);
  record_->set("realDiamondCount", realDiamondCount);
  record_->set("wasFBConnected", wasFBConnected_);
  record_->flush();
}

void VornCloud::startSync(bool) { logLine("Cloud sync: not there yet"); }

void VornCloud::addDiamondsToUser(int count) {
  diamondCount += count;
  saveLockalData();
  program().whenActive([this, self = shared(this)] { Event_DiamondsSynced.dispatch(); });
}

// Not there yet: fails like a request without a connection.
void VornCloud::getDiamondCount() {
  program().queueTurn([this, self = shared(this)] {
    program().whenActive([this, self] { Event_DiamondsSyncERROR.dispatch(); });
  });
}

void VornCloud::getCloudScoresByLevelNumWithinFriends(int, const std::vector<std::string>&) {
  program().queueTurn([this, self = shared(this)] { Event_FriendsLevelsScoresLoaded.dispatch(); });
}

void VornCloud::tryAddFBReward() {
  wasFBConnected_ = true;
  Event_FB_ConnReward.dispatch();
}

Value VornCloud::errorRow(const ErrorRecord& error) {
  Value row = Value::object();
  if (const Value player = playerPointer(); !player.isMissing()) row.set("playerId", player);
  row.set("version", error.version);
  row.set("message", error.message);
  if (error.id) row.set("errorId", *error.id);
  if (error.name) row.set("name", *error.name);
  if (error.stacktrace) row.set("stacktrace", *error.stacktrace);
  if (!error.description.empty()) row.set("description", error.description);
  return row;
}

void VornCloud::saveErrorDATA(const ErrorRecord& error) { postLog("Errors", errorRow(error)); }

void VornCloud::logFreeBooster(Value row) {
  const auto client = instance();
  if (const Value player = playerPointer(); !player.isMissing()) row.set("playerId", player);
  row.set("version", client->start_.gameVersion);
  row.set("diamondsLeft", client->diamondCount + client->realDiamondCount);
  row.set("realDiamondLeft", client->realDiamondCount);
  postLog("FreeBonus", row);
}

void VornCloud::createNewScoreData(const std::vector<LevelScoreData>&) { startSync(); }
void VornCloud::updateScoreDataToCloud(const std::vector<LevelScoreData>&) { startSync(); }
