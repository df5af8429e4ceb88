/*
 * Keeps the player's progress, stocks and settings in fields and mirrors them in one record.
 * build() opens the record, then initialize() either fills the fields from it or, on a first
 * launch, resets them. A change goes into the field first, then store() copies the fields to the
 * record and flush() saves that; write() does both. kept() and keep() work on the record directly,
 * for values that have no field. The level lookups at the end use lists that are not saved.
 */
#include "rules/player/AppData.h"

#include <algorithm>
#include <numeric>

#include "platform/data/Numbers.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/levels/TilesInfo.h"
#include "rules/player/Language.h"

namespace {

void load(const Value& stored, int& field) { field = stored.toInt(); }
void load(const Value& stored, bool& field) { field = stored.toFlag(); }
void load(const Value& stored, std::string& field) { field = stored.toText().value_or(""); }

// Missing places are zeros.
std::vector<int> numbers(const Value& stored, int count) {
  std::vector<int> list(count);
  for (int i = 0; i < count; ++i) list[i] = stored.at(i).toInt();
  return list;
}

Value listOf(const std::vector<int>& numbers) { return Value::list({numbers.begin(), numbers.end()}); }

std::vector<SelectedBooster> boosters(const Value& stored) {
  std::vector<SelectedBooster> list;
  for (const Value& pair : stored.items()) list.push_back({pair.at(0).toInt(), pair.at(1).toInt()});
  return list;
}

Value listOf(const std::vector<SelectedBooster>& boosters) {
  Value list = Value::list();
  // A used-up booster becomes an empty list: its position is kept, its type is not.
  for (const auto& [type, count] : boosters)
    list.push(count > 0 ? Value::list({type, count}) : Value::list());
  return list;
}

// Summed as double because 280 scores of 8,000,000 make 2,240,000,000, more than a 32-bit int
// holds.
int sum(const std::vector<int>& list) { return toInt(std::accumulate(list.begin(), list.end(), 0.0)); }

int at(const std::vector<int>& list, int index) {
  return index >= 0 && index < static_cast<int>(list.size()) ? list[index] : 0;
}

}  // namespace

void AppData::build() {
  sharedObject = Record::open("quenzel_3");
  scores.resize(LEVEL_COUNT);
  stars.resize(LEVEL_COUNT);
  loses.resize(LEVEL_COUNT + 1);
}

// Every plain field with its key and what it holds when the record lacks the key.
template <class Visitor>
void AppData::eachField(Visitor&& visit) {
  // Loading and saving both run over this list, so a field added here is read and written. The
  // defaults serve an existing record without the key; a first launch takes its values from
  // clear(), so hintTime is 0 here but 5 there.
  visit("maxDoneLevel", maxDoneLevel_, 0);
  visit("designerBoostCount", designerBoostCount, 0);
  visit("colorBoostCount", colorBoostCount, 0);
  visit("painterBoostCount", painterBoostCount, 0);
  visit("icecreamBoostCount", icecreamBoostCount, 0);
  visit("popBombCount", popBombCount, GamePlayConfig::POP_BOMB_START_COUNT);
  visit("arrowBombCount", arrowBombCount, GamePlayConfig::ARROW_BOMB_START_COUNT);
  visit("crossBombCount", crossBombCount, GamePlayConfig::CROSS_BOMB_START_COUNT);
  visit("colorBombCount", colorBombCount, GamePlayConfig::COLOR_BOMB_START_COUNT);
  visit("boughtSilverPack", boughtSilverPack, false);
  visit("boughtGoldenPack", boughtGoldenPack, false);
  visit("currLanguage", currLanguage, Language::eng_lang);
  visit("languageUpdated", languageUpdated, false);
  visit("hintTime", hintTime, 0);
  visit("adsCount", adsCount, 0);
  visit("fbCounter", fbCounter, 0);
  visit("smartDailyBonusIndex", smartDailyBonusIndex, 0);
  // This flag, isCheapIAP and smartDailyBonusIndex survive a reset: clear() does not touch them.
  visit("isCheater", isCheater_, false);
  visit("isCheapIAP", isCheapIAP, false);
  visit("personId", personName, "");
  visit("isPrivateLevels", isPrivateLevels, 0);
  visit("editorLevelNum", editorLevelNum, 0);
  visit("editorColorMaxCnt", editorColorMaxCnt, 0);
  visit("editorMoveCount", editorMoveCount, 0);
}

void AppData::initialize() {
  if (!sharedObject->has("wasPlay")) {
    clear(true);
    // Last: a start that is killed before it has everything is a first one again.
    keep("wasPlay", true);
    return;
  }
  eachField([this](const char* key, auto& field, auto whenMissing) { load(kept(key, whenMissing), field); });
  if (currLanguage < 0 || currLanguage >= LANGUAGE_COUNT) currLanguage = Language::eng_lang;
  scores = numbers(sharedObject->get("scores"), LEVEL_COUNT);
  stars = numbers(sharedObject->get("stars"), LEVEL_COUNT);
  loses = numbers(sharedObject->get("loses"), LEVEL_COUNT + 1);
  lastSelBoosters = boosters(kept("lastSelBoosters", Value::list()));
  const Value purchased = sharedObject->get("lastBoostersPurchasedDate");
  // The null that store() writes after a reset is no date and becomes NEVER_PURCHASED, which the
  // next store() saves as a date.
  lastBoostersPurchasedDate = purchased.kind() == Value::Kind::date ? purchased.toNumber() : NEVER_PURCHASED;
}

void AppData::write() {
  store();
  flush();
}

void AppData::store() {
  eachField([this](const char* key, const auto& field, auto) { sharedObject->set(key, field); });
  sharedObject->set("scores", listOf(scores));
  sharedObject->set("stars", listOf(stars));
  sharedObject->set("loses", listOf(loses));
  sharedObject->set("lastSelBoosters", listOf(lastSelBoosters));
  const auto& purchased = lastBoostersPurchasedDate;
  sharedObject->set("lastBoostersPurchasedDate", purchased ? Value(Value::Date{*purchased}) : nullptr);
}

void AppData::flush() {
  if (sharedObject->flush()) {
    notFlushed = false;
  } else if (!notFlushed) {
    // Set before the event, so a listener that saves and fails again causes no second one. Further
    // failures here stay silent until a save succeeds.
    notFlushed = true;
    guarded([this] { saveFailedEvent.dispatch(std::string(SAVE_FAILED)); });
  }
}

// Retries the record as last stored; fields changed since then are not copied. Unlike flush(), it
// reports each failed try.
void AppData::onDeactivate() {
  if (!notFlushed) return;
  if (sharedObject->flush())
    notFlushed = false;
  else
    guarded([this] { saveFailedEvent.dispatch("Can't save the player's data to disk #7"); });
}

void AppData::clearDisconnect() {
  hintTime = 5;
  // Filled in place, because the setters that write by level rely on the sizes set earlier.
  std::ranges::fill(scores, 0);
  std::ranges::fill(stars, 0);
  std::ranges::fill(loses, 0);
  fbCounter = GamePlayConfig::FB_DIALOG_FREQUENCY;
  isPrivateLevels = 0;
  editorLevelNum = 1;
  editorColorMaxCnt = TilesInfo::STONE_TYPE_END;
  editorMoveCount = 25;
  adsCount = 0;
  maxDoneLevel_ = 0;
  languageUpdated = true;
  currLanguage = Language::getDeviceLanguage();
  // Part of every record, though nothing here asks for them.
  sharedObject->set("awards", Value::list());
  sharedObject->set("isProperDeviceName", false);
  sharedObject->set("pressedRateIt", false);
  sharedObject->set("lastShare", 0);
  store();
  guarded([this] { dataAreCleared.dispatch(); });  // whatever a listener does, the reset is saved
  flush();
}

void AppData::clear(bool allData) {
  if (allData) personName.clear();
  // This already stores and raises dataAreCleared, with the stocks still at their old values; the
  // write() at the end saves the new ones.
  clearDisconnect();
  lastBoostersPurchasedDate.reset();
  boughtSilverPack = boughtGoldenPack = false;
  popBombCount = GamePlayConfig::POP_BOMB_START_COUNT;
  arrowBombCount = GamePlayConfig::ARROW_BOMB_START_COUNT;
  crossBombCount = GamePlayConfig::CROSS_BOMB_START_COUNT;
  colorBombCount = GamePlayConfig::COLOR_BOMB_START_COUNT;
  lastSelBoosters.clear();
  designerBoostCount = GamePlayConfig::DESIGNER_BOOSTER_START_COUNT;
  colorBoostCount = GamePlayConfig::COLOR_BOOSTER_START_COUNT;
  painterBoostCount = GamePlayConfig::PAINTER_BOOSTER_START_COUNT;
  icecreamBoostCount = GamePlayConfig::ICECREAM_BOOSTER_START_COUNT;
  write();
}

void AppData::setMaxDoneLevel(int level) {
  maxDoneLevel_ = level;
  write();
}

void AppData::setMaxDoneLevelSafe(int level) {
  // With 10 done and level 12 current, 12 is accepted although 11 is skipped; replaying 5 changes
  // nothing. setMaxDoneLevel() itself checks none of this.
  if (level == levelNum && level > maxDoneLevel_ && level <= LEVEL_COUNT) setMaxDoneLevel(level);
}

int AppData::getScore(int level) const { return at(scores, level - 1); }
int AppData::getStarCount(int level) const { return at(stars, level - 1); }
int AppData::getTotalScore() const { return sum(scores); }
int AppData::getTotalStarCount() const { return sum(stars); }

void AppData::setScoreCount(int score) {
  // The range check is needed since scores is indexed directly below: getScore() gives 0 for level
  // 281, which a new score would beat.
  if (levelNum < 1 || levelNum > LEVEL_COUNT || score <= getScore(levelNum)) return;
  scores[levelNum - 1] = score;
  write();
}

void AppData::starCount(int count, int level) {
  if (level < 1 || level > LEVEL_COUNT || count <= getStarCount(level)) return;
  stars[level - 1] = count;
  write();
}

void AppData::setIsCheater(bool cheater) {
  // Only the change from false to true raises the event, and listeners run after the flag is set
  // and written.
  const bool locks = cheater && !isCheater_;
  isCheater_ = cheater;
  write();
  if (locks) accountLockedEvent.dispatch();
}

Value AppData::kept(const char* key, Value whenMissing) const {
  // The default goes into the record in memory and reaches the disk with a later flush. The method
  // can be const because only the record behind the pointer changes.
  if (!sharedObject->has(key)) sharedObject->set(key, std::move(whenMissing));
  return sharedObject->get(key);
}

void AppData::keep(const char* key, Value value) {
  sharedObject->set(key, std::move(value));
  // Flushes the whole record, but fields changed without store() are not in it.
  flush();
}

const LevelData* AppData::getCurrentLevelDataByNum(int level) const {
  const auto& levels = arePlayableLevel ? playableLevelsData : levelsData;
  // The result points into the list, so it must not be kept across a change of that list.
  const auto found = std::ranges::find(levels, level == -1 ? levelNum : level, &LevelData::num);
  return found == levels.end() ? nullptr : &*found;
}

int AppData::getVersionByNum(int level) const {
  const LevelData* found = getCurrentLevelDataByNum(level);
  return found ? found->version : -1;
}

// Searches levelsData even while arePlayableLevel is set, and falls back to the first entry when
// levelID is not found; null means that the list is empty.
const LevelData* AppData::getCurrentLevelDataByID() const {
  if (levelsData.empty()) return nullptr;
  const auto found = std::ranges::find(levelsData, levelID, &LevelData::id);
  return found == levelsData.end() ? &levelsData.front() : &*found;
}
