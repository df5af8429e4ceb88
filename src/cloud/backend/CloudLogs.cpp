/*
 * Builds rows for the backend's log classes and posts them without waiting for an answer.
 * completed() adds to a row what the cloud knows itself, such as player and version, and post()
 * sends it off. Error rows skip completed() and take their version from the error record;
 * statistics go to a backend function instead of a class. State is read at the moment of the call,
 * so a caller has to change it first if the row is to show the new values.
 */
#include "cloud/backend/CloudLogs.h"

#include "cloud/backend/Parse.h"
#include "cloud/backend/Rows.h"

namespace {
void post(const char* className, const Value& row) { Parse::Post(className, row, {}, {}); }
}  // namespace

// Facts are set after the caller's fields, so a fact replaces a field of the same name. The player
// is left out while isCloudCreated() is false.
Value CloudLogs::completed(const Value& fields, std::initializer_list<Fact> facts) const {
  Value row = Rows::joined(fields, {});
  for (const Fact fact : facts) {
    switch (fact) {
      case Fact::player:
        if (cloud.isCloudCreated()) row.set("playerId", Rows::pointer(state.playerId));
        break;
      case Fact::level:
        row.set("maxDoneLevel", state.maxDoneLevel);
        break;
      case Fact::version:
        row.set("version", cloud.startData().gameVersion);
        break;
      case Fact::balances:
        row.set("diamondsLeft", cloud.diamonds());
        row.set("realDiamondLeft", state.purses.bought);
        break;
    }
  }
  return row;
}

// The row keeps the maxDoneLevel of the result, which is why only the version is added at the end:
// Fact::level would overwrite it with the one in the state. The victory flag is the text "true" or
// "false", not a bool.
void CloudLogs::saveResult(const char* className, const LevelStatsData& result, const char* victory) const {
  Value row = Value::object({{"levelNum", result.levelNum},
                             {"levelVersion", result.levelVersion},
                             {"leftMoves", result.leftMoves},
                             {"maxDoneLevel", result.maxDoneLevel},
                             {"scores", result.scores},
                             {"stars", result.stars},
                             {"continues", result.continues},
                             {"continues_one", result.continues_one},
                             {"continues_two", result.continues_two},
                             {"continues_three", result.continues_three},
                             {"continues_next", result.continues_next},
                             {"totalScore", result.totalScore},
                             {"totalStars", result.totalStars},
                             {"designerBoost", result.designerBoost},
                             {"colorBoost", result.colorBoost},
                             {"painterBoost", result.painterBoost},
                             {"icecreamBoost", result.icecreamBoost},
                             {"popBomb", result.popBomb},
                             {"arrowBomb", result.arrowBomb},
                             {"crossBomb", result.crossBomb},
                             {"colorBomb", result.colorBomb}});
  // Optional counts are left out when unset, so that "not known" differs from zero.
  if (result.fuuu) row.set("fuuu", *result.fuuu);
  if (result.loses) row.set("loses", *result.loses);
  row.set("victory", victory);
  row.set("playerId", Rows::pointer(state.playerId));
  post(className, completed(row, {Fact::version}));
}

void CloudLogs::saveEventData(const Value& fields) const {
  post("Events", completed(fields, {Fact::player, Fact::level, Fact::version}));
}

Value CloudLogs::errorRow(const ErrorRecord& error, const std::string& playerId) {
  Value row = Value::object();
  // An error may come before there is a player; the row then goes out without the pointer.
  if (!playerId.empty()) row.set("playerId", Rows::pointer(playerId));
  row.set("version", error.version);
  row.set("message", error.message);
  if (error.id) row.set("errorId", *error.id);
  if (error.name) row.set("name", *error.name);
  if (error.stacktrace) row.set("stacktrace", *error.stacktrace);
  if (!error.description.empty()) row.set("description", error.description);
  return row;
}

void CloudLogs::saveErrorData(const ErrorRecord& error) const {
  consoleLog("Error: " + error.message);
  post("Errors", errorRow(error, state.playerId));
}

void CloudLogs::saveBoostersPurchasedData(const std::string& forWhat, int levelNum) const {
  // Given "a:b:c", the product is "a" and the location "b"; the rest is dropped. Without a colon
  // the whole text is the product, since substr takes npos as "up to the end", and the row has no
  // location.
  const std::size_t colon = forWhat.find(':');
  Value row = Value::object({{"product", forWhat.substr(0, colon)}});
  if (colon != std::string::npos) {
    const std::string rest = forWhat.substr(colon + 1);
    row.set("location", rest.substr(0, rest.find(':')));
  }
  row.set("levelNum", levelNum);
  post("BoostersPurchased", completed(row, {Fact::player, Fact::level, Fact::version, Fact::balances}));
}

void CloudLogs::saveFreeBonusData(const Value& fields) const {
  post("FreeBonus", completed(fields, {Fact::player, Fact::version, Fact::balances}));
}

void CloudLogs::saveIAPData(const Value& fields) const {
  post("IAPs", completed(fields, {Fact::player, Fact::version, Fact::balances}));
}

void CloudLogs::saveFbConnectData(const std::string& location) const {
  Value row = completed({}, {Fact::player});
  // An empty location is sent as an explicit null, while a row without a player has no playerId at
  // all.
  row.set("location", location.empty() ? Value(nullptr) : Value(location));
  post("FbUsers", completed(row, {Fact::level, Fact::version}));
}

void CloudLogs::saveResetProgressData() const {
  post("ResetProgress", completed({}, {Fact::player, Fact::version, Fact::level}));
}

void CloudLogs::saveStatsData(const Value& fields) const {
  Parse::sendVictFailStats(completed(fields, {Fact::version}), {}, {});
}
