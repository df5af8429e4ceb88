/*
 * Saves the cached cloud state as keyed fields of a record, restores it at the start, and mirrors
 * it into the backend's tables when that backend runs inside the program. initialize() has to come
 * first, since it opens the record that read() and write() use; it then reads, catches up with the
 * mirrored copy where needed, and writes back. Both directions share the key table in eachField(),
 * with stored() turning a field into a Value and load() turning it back.
 */
#include "cloud/sync/CloudLocalSave.h"

#include <algorithm>
#include <utility>

#include "cloud/CloudWorkers.h"
#include "cloud/backend/LocalTables.h"
#include "cloud/backend/Rows.h"
#include "platform/data/Json.h"
#include "platform/data/Record.h"
#include "rules/player/AppData.h"

namespace {

// The keys are the names on disk and need not match the members: "exteraRealDiamondCount" holds
// unconfirmed.bought. If a key is changed, whatever was saved under the old one is no longer
// found.
template <class Visitor>
void eachField(CachedState& state, Visitor visit) {
  visit("wasAnyPurchase", state.wasAnyPurchase);
  visit("diamondCount", state.purses.free);
  visit("extraDiamondCount", state.unconfirmed.free);
  visit("realDiamondCount", state.purses.bought);
  visit("exteraRealDiamondCount", state.unconfirmed.bought);
  visit("deviceName", state.deviceCloudId);
  visit("playerId", state.playerId);
  visit("deviceIFA", state.deviceIFA);
  visit("hasLeftPlayer", state.hasLeftPlayer);
  visit("facebookUserId", state.facebookUserId);
  visit("isFacebookConnected", state.isFacebookConnected);
  visit("wasFbLoaded", state.wasFbLoaded);
  visit("wasSendedFbConn", state.wasSendedFbConn);
  visit("wasFBConnected", state.wasFBConnected);
  visit("isRewardDue", state.isRewardDue);
  visit("wasFBUserChecked", state.wasFBUserChecked);
  visit("friendsBehindYouIds", state.friendsBehindYouIds);
  visit("invitedFriendsIds", state.invitedFriendsIds);
  visit("maxDoneLevel", state.maxDoneLevel);
  visit("maxUploadedLevel", state.maxUploadedLevel);
  visit("canShowFbDialog", state.canShowFBDialog);
  visit("unansweredWrites", state.unansweredWrites);
  visit("arePursesMerged", state.arePursesMerged);
}

Value stored(const Value& plain) { return plain; }
Value stored(const std::vector<std::string>& texts) { return Rows::list(texts); }
// Four numbers in a fixed order, which load() takes apart by position: purses {120, 5} with
// earnings {20, 0} become [120, 5, 20, 0].
Value stored(const std::vector<PurseWrite>& writes) {
  Value list = Value::list();
  for (const auto& [purses, earnings] : writes)
    list.push(Value::list({purses.free, purses.bought, earnings.free, earnings.bought}));
  return list;
}

int count(const Value& value) { return std::clamp(value.toInt(), 0, Rows::LARGEST); }

void load(const Value& value, bool& flag) {
  if (value.kind() == Value::Kind::boolean) flag = value.toFlag();
}
void load(const Value& value, int& number) {
  if (value.kind() == Value::Kind::number) number = count(value);
}
void load(const Value& value, std::string& text) {
  if (value.kind() == Value::Kind::text) text = *value.toText();
}
void load(const Value& value, std::vector<std::string>& texts) { texts = Rows::texts(value); }
// Appends, so the list has to be empty beforehand; in read(), reset() sees to that.
void load(const Value& value, std::vector<PurseWrite>& writes) {
  for (const Value& write : value.items())
    writes.push_back({{count(write.at(0)), count(write.at(1))}, {count(write.at(2)), count(write.at(3))}});
}

}  // namespace

void CloudLocalSave::initialize() {
  record_ = Record::open(cloud.startData().gameName + "_cloud");
  read();
  // A build with an address, too, needs what the one before it could save nowhere else.
  if (hasLocalBackend() || LocalTables().cacheCopy()["isOnlyCopy"].toFlag()) catchUpWithLocalBackend();
  write();
  // Nobody else writes that row, so it can only have missed something.
  if (hasLocalBackend() && state.arePursesMerged) workers().player.updatePurses({});
}

void CloudLocalSave::catchUpWithLocalBackend() {
  const LocalTables tables;
  const Value copy = tables.cacheCopy();
  const int copiedChanges = count(copy["fields"]["changes"]);
  // A count of 6 in the copy against 4 in the record means that the record is behind. With equal
  // or lower counts in the copy, the record's state stands.
  if (copiedChanges > changes_) {
    if (record_->wasFoundDamaged() || copy["isOnlyCopy"].toFlag()) {
      store(copy["fields"]);
      read();
    } else {  // another install's, and a fresh one must not inherit it
      // With the higher count taken over, the next change counted in write() exceeds it, and this
      // record is the newer one from then on.
      changes_ = copiedChanges;
      state.arePursesMerged = false;
    }
  } else if (copy.isMissing() && record_->wasFoundDamaged() && !cloud.isCloudCreated()) {
    const auto players = tables.find("Player", {.limit = SIZE_MAX});
    if (!players.empty()) state.playerId = Rows::id(players.back());
  }
}

void CloudLocalSave::reset() {
  static_cast<CachedState&>(state) = {.deviceIFA = state.deviceIFA,
                                      .purses = {.free = cloud.startData().start_diamond_count}};
  state.isProperDeviceName = false;
}

// changes_ is not reset, so the emptied state still counts as newer than an older copy in the
// backend's tables.
void CloudLocalSave::clear() {
  reset();
  write();
}

void CloudLocalSave::read() {
  reset();
  if (!record_->get("wasPlay").toFlag()) return;
  changes_ = count(record_->get("changes"));
  if (const Value date = record_->get("lastSmartDailyBonusDate"); date.kind() == Value::Kind::date)
    cloud.lastSmartDailyBonusDate = date.toNumber();
  eachField(state, [this](const char* key, auto& field) { load(record_->get(key), field); });
  state.maxDoneLevel = std::min(state.maxDoneLevel, AppData::LEVEL_COUNT);
}

void CloudLocalSave::store(const Value& fields) {
  for (const auto& [key, value] : fields.fields()) record_->set(key, value);
}

void CloudLocalSave::write() {
  Value fields = Value::object(
      {{"wasPlay", true}, {"lastSmartDailyBonusDate", Value::Date{cloud.lastSmartDailyBonusDate}}});
  eachField(state, [&](const char* key, const auto& field) { fields.set(key, stored(field)); });
  fields.set("isProperDeviceName", state.isProperDeviceName);
  // The text is made before "changes" joins the fields; otherwise the count would alter the text
  // and so raise itself at each write.
  if (const std::string text = writeJson(fields); std::exchange(counted_, text) != text) ++changes_;
  fields.set("changes", changes_);
  store(fields);
  const bool hasFailed = !record_->flush();
  if (hasLocalBackend()) {
    LocalTables tables;
    tables.setCacheCopy(Value::object({{"fields", fields}, {"isOnlyCopy", hasFailed}}));
    // After a failed flush the record lacks this state, so the tables that hold the copy are saved
    // right here. An earlier failed save of the tables is also tried again.
    if (hasFailed || tables.hasSaveFailed()) tables.save();
  }
  // A row of failures is reported once: failure, failure, success, failure gives two reports. The
  // flag follows the latest flush, which hasSaveFailed() relies on.
  if (!std::exchange(isFailureReported_, hasFailed) && hasFailed)
    cloud.saveErrorDATA({.version = cloud.startData().gameVersion, .message = AppData::SAVE_FAILED});
}

bool CloudLocalSave::hasSaveFailed() const {
  return isFailureReported_ || (hasLocalBackend() && LocalTables().hasSaveFailed());
}
