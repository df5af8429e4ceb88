/*
 * Keeps the values that outlive a run, in one record for each game id. Construction opens it,
 * counts the launch, fills gaps with first values and flushes. set() changes a value without
 * writing the record out, while save() flushes at once.
 */
#include "services/ServicesRecord.h"

#include "platform/data/Calendar.h"
#include "platform/data/Record.h"

namespace {
constexpr int LEVEL_LISTS_PER_VERSION = 10;
}

ServicesRecord::ServicesRecord(const Value& config)
    : config_(config), record_(Record::open("kvdata_" + config["gameid"].toText().value_or(""))) {
  // Has to come before countLaunch(), which creates "firstlaunch" and would hide that this is a
  // new record.
  if (!record_->has("firstlaunch")) set("lastFullscreenAdTime", now());
  if (!record_->has("lastRewardedAdTime")) set("lastRewardedAdTime", now());
  countLaunch();
  addFirstValues();
  flush();
}

void ServicesRecord::countLaunch() {
  // The presence of the key decides, not its value: the first launch stores true, the next one
  // false.
  const bool isFirst = !record_->has("firstlaunch");
  set("firstlaunch", isFirst);
  set("firstlaunchtime", isFirst ? now() : storage().created().value_or(0));
}

void ServicesRecord::addFirstValues() {
  const Value::Field first[] = {
      {"lastsale", 0},
      {"payinguser", false},
      {"promoCaches", Value::object()},
      {"iapsaledata", nullptr},
      {"iappushdata", nullptr},
      {"notificationsEnabled", config_["notifications"]["autoregister"].toFlag()},
      {"levelsversion", shippedLevels()},
  };
  // Values from earlier runs stay; a key that is new in this build gets its first value.
  for (const auto& [key, value] : first)
    if (!record_->has(key)) set(key, value);
}

void ServicesRecord::clear() {
  record_->clear();
  // The record is empty now, so this counts as a first launch again.
  countLaunch();
  addFirstValues();
  flush();
}

Value ServicesRecord::operator[](std::string_view key) const { return record_->get(key); }

double ServicesRecord::since(std::string_view moment) const { return now() - (*this)[moment].toNumber(); }

// Version 3 gives 30 and version 4 gives 40, which leaves room for newer lists in between.
int ServicesRecord::shippedLevels() const { return config_["version"].toInt() * LEVEL_LISTS_PER_VERSION; }

void ServicesRecord::set(std::string_view key, Value value) { record_->set(key, std::move(value)); }

void ServicesRecord::save(std::string_view key, Value value) {
  set(key, std::move(value));
  flush();
}

// Each flush overwrites the mark, so a later success ends the retries.
void ServicesRecord::flush() { isNotFlushed_ = !record_->flush(); }

void ServicesRecord::retryFlush() {
  if (isNotFlushed_) flush();
}
