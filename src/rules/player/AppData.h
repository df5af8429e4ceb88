#pragma once
#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "basics/EventSender.h"
#include "platform/data/Picture.h"
#include "platform/data/Record.h"
#include "rules/levels/EditingLevelData.h"

// A start booster that waits for the next level; count 0 once the level has taken it.
struct SelectedBooster {
  int type = 0, count = 0;
  bool operator==(const SelectedBooster&) const = default;
};

// What the player has and has done. Change the fields, then write(). Saving never throws.
class AppData : public Object {
 public:
  static constexpr int LEVEL_COUNT = 280;
  static constexpr std::array HINT_TIMES = {2, 3, 5, 8, -1};  // seconds; -1: no hints
  static constexpr int maxStarsCount = LEVEL_COUNT * 3;
  static constexpr const char* SAVE_FAILED = "Can't save the player's data to disk #1";  // for the error log

  void build() override;
  void initialize();  // reads the record; the first launch fills it
  void write();
  void clear(bool allData = false);  // progress and stocks; allData: the editor's name too
  void clearDisconnect();            // progress alone
  void onDeactivate();               // tries again what could not be saved

  // --- progress
  int maxDoneLevel() const { return maxDoneLevel_; }
  void setMaxDoneLevel(int level);      // writes
  void setMaxDoneLevelSafe(int level);  // only when it is the current level, and higher; writes
  int getScore(int level) const;
  int getStarCount(int level) const;
  int getTotalScore() const;
  int getTotalStarCount() const;
  void setScoreCount(int score);         // of the current level, when it is better; writes
  void starCount(int count, int level);  // when it is better; writes
  std::vector<int> scores, stars;        // level N at N - 1
  std::vector<int> loses;                // since the last win; level N at N

  // --- stocks
  int designerBoostCount = 0, colorBoostCount = 0, painterBoostCount = 0, icecreamBoostCount = 0;
  int popBombCount = 0, arrowBombCount = 0, crossBombCount = 0, colorBombCount = 0;
  std::vector<SelectedBooster> lastSelBoosters;
  bool boughtSilverPack = false, boughtGoldenPack = false;
  std::optional<double> lastBoostersPurchasedDate;  // ms since 1970; none after a reset
  static constexpr double NEVER_PURCHASED = 2010;   // what later starts read then

  // --- settings and schedules
  int currLanguage = 0;
  bool languageUpdated = false;  // false: the next start takes the language of the device
  int hintTime = 0;
  int adsCount = 0;
  int fbCounter = 0;
  int smartDailyBonusIndex = 0;  // 1 to 7; 0 before the first
  bool isCheapIAP = false;
  bool isCheater() const { return isCheater_; }
  void setIsCheater(bool cheater);  // writes
  // These are saved at once, each by itself.
  bool sndMuted() const { return kept("sndMuted", false).toFlag(); }
  void setSndMuted(bool muted) { keep("sndMuted", muted); }
  bool musMuted() const { return kept("musMuted", false).toFlag(); }
  void setMusMuted(bool muted) { keep("musMuted", muted); }
  double nextPushNotShown() const { return kept("lastPushNotShown", 0).toNumber(); }  // ms since 1970
  void setNextPushNotShown(double moment) { keep("lastPushNotShown", moment); }
  double lastSaleShown() const { return kept("lastSaleShown", 0).toNumber(); }  // ms since 1970
  void setLastSaleShown(double moment) { keep("lastSaleShown", moment); }
  int lastUpdateVersionSkipped() const { return kept("lastUpdateVersionSkipped", 0).toInt(); }
  void setLastUpdateVersionSkipped(int version) { keep("lastUpdateVersionSkipped", version); }

  // --- level editor
  std::string personName;
  int isPrivateLevels = 0;
  int editorLevelNum = 0, editorColorMaxCnt = 0, editorMoveCount = 0;

  // --- for this run only
  int levelNum = 1;
  int levelID = -1;      // of the current level at the editor's server
  int openedLevels = 0;  // tells a late answer of that server that it is about another level
  void openLevel(int id) {
    levelID = id;
    ++openedLevels;
  }
  bool arePlayableLevel = true;  // levels come from the playable list, else from the editor's server
  std::vector<LevelData> playableLevelsData, levelsData;
  EditingLevelData editingLevelData;
  std::shared_ptr<const Picture> profilePictureBitmap;
  bool savingProcess = false;
  bool notFlushed = false;  // the last save failed
  std::shared_ptr<Record> sharedObject;

  // Entries of the current list; none when no entry fits.
  const LevelData* getCurrentLevelDataByNum(int level = -1) const;
  int getVersionByNum(int level) const;  // -1 when none
  const LevelData* getCurrentLevelDataByID() const;

  EventSender hintsAreChanged{this};
  EventSender dataAreCleared{this};
  EventSender specialPackBoughtEvent{this};
  EventSender AnySpecialOfferBoughtEvent{this};
  EventSender savedLevelEvent{this};     // text, "error: ..." or "success: ..."
  EventSender saveFailedEvent{this};     // text for the error log
  EventSender accountLockedEvent{this};  // ads come back

 private:
  template <class Visitor>
  void eachField(Visitor&& visit);
  void store();
  void flush();
  Value kept(const char* key, Value whenMissing) const;
  void keep(const char* key, Value value);

  int maxDoneLevel_ = 0;
  bool isCheater_ = false;
};
