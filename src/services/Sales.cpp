/*
 * Keeps two kinds of offer in the services record and works out on request whether one is running
 * now. replace() sets both without a flush; deal() and pushSale() read them back and add the
 * minutes passed and remaining. tryToShowAlert() takes whichever current() finds and lets a fixed
 * pause go by between alerts.
 */
#include "services/Sales.h"

#include <cmath>

#include "platform/data/Calendar.h"
#include "platform/device/phone/Alerts.h"
#include "services/KVMobileUtils.h"
#include "services/Services.h"

namespace {

constexpr double MINUTE = KVMobileUtils::MINUTE, DAY = KVMobileUtils::DAY;
constexpr int NEVER_AGAIN = 10000;  // days
constexpr double BETWEEN_ALERTS = 180 * MINUTE;

Value withTimes(Value entry, double passed, double remaining) {
  entry.set("timepassed", passed / MINUTE);
  entry.set("timeremaining", remaining / MINUTE);
  return entry;
}

}  // namespace

void Sales::replace(const Value& deal, const Value& pushSales) {
  // Copies: the entries are written into.
  Value own = deal.clone();
  // An entry that says nothing about it is open to paying users too; deal() checks this flag.
  if (own.kind() == Value::Kind::object && !own.has("allusers")) own.set("allusers", true);
  services().record.set("iapsaledata", own);
  services().record.set("iappushdata", pushSales.clone());
}

std::optional<Value> Sales::deal() {
  const ServicesRecord& record = services().record;
  const Value entry = record["iapsaledata"];
  const auto start = parseDate(entry.text("start").value_or(""));
  const auto end = parseDate(entry.text("end").value_or(""));
  const double moment = now();
  // A date that is missing or cannot be parsed means no deal, and both borders are exclusive.
  if (!start || !end || moment <= *start || moment >= *end) return std::nullopt;
  if (record.isPayingUser() && !entry["allusers"].toFlag()) return std::nullopt;
  return withTimes(entry, moment - *start, *end - moment);
}

std::optional<Value> Sales::pushSale() {
  const ServicesRecord& record = services().record;
  if (record.isPayingUser()) return std::nullopt;
  const double days = record.since("firstlaunchtime") / DAY;
  const Value entries = record["iappushdata"];
  for (Value entry : entries.items()) {
    if (entry.kind() != Value::Kind::object) continue;
    if (!entry.has("repeat")) entry.set("repeat", NEVER_AGAIN);
    const double start = entry["start"].toNumber(), duration = entry["duration"].toNumber();
    // With start 3, duration 2 and repeat 7, day 11.5 gives fmod(8.5, 7) = 1.5: running, 2160
    // minutes passed and 720 remaining.
    const double passed = std::fmod(days - start, entry["repeat"].toNumber());
    // Before its start the remainder is negative and would pass as shorter than the duration,
    // hence the first test. The first running entry wins.
    if (start <= days && passed < duration) return withTimes(entry, passed * DAY, (duration - passed) * DAY);
  }
  return std::nullopt;
}

std::optional<Value> Sales::current() {
  const auto sale = pushSale();
  return sale ? sale : deal();
}

bool Sales::tryToShowAlert(const Callback& grant) {
  const auto sale = current();
  if (!sale || services().record.since("lastsale") <= BETWEEN_ALERTS) return false;
  // Saved before the player answers, so that a refusal also starts the pause.
  services().record.save("lastsale", now());
  KVMobileUtils::showAlert((*sale)["text"].toText().value_or(""), "AWESOME DEAL!", "No thanks", "I want it!",
                           [grant, product = (*sale)["product"].toText()](const Alerts::Choice& choice) {
                             if (product && choice.label == "I want it!") grant(*product);
                           });
  return true;
}
