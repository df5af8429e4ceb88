#pragma once
#include "cloud/CloudHelper.h"

// The backend's log classes, which the game only writes. Nobody waits for a row; one that fails is lost.
class CloudLogs : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  void saveVictoryData(const LevelStatsData& result) const { saveResult("Victories", result, "true"); }
  void saveFailureData(const LevelStatsData& result) const { saveResult("Failures", result, "false"); }
  void saveEventData(const Value& fields) const;
  void saveErrorData(const ErrorRecord& error) const;
  void saveBoostersPurchasedData(const std::string& forWhat, int levelNum) const;
  void saveFreeBonusData(const Value& fields) const;
  void saveIAPData(const Value& fields) const;
  void saveFbConnectData(const std::string& location) const;
  void saveResetProgressData() const;
  void saveStatsData(const Value& fields) const;

  static Value errorRow(const ErrorRecord& error, const std::string& playerId);

 private:
  // What the cloud adds to the fields of a row.
  enum class Fact { player, level, version, balances };
  Value completed(const Value& fields, std::initializer_list<Fact> facts) const;
  void saveResult(const char* className, const LevelStatsData& result, const char* victory) const;
};
