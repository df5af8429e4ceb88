#pragma once
#include "cloud/CloudHelper.h"

// The sync: reads the Player row and settles, field by field, whether its value or the device's counts.
class CloudManager : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  void sync(bool shouldLogUserSession);
  void syncGameProgress();
  Value lackingIn(const Value& row) const;  // what this device knows better, but for the purses
  void clearProgress(bool removeReal);
  void clearAllData();

 private:
  void gameProgressReceived(const Value& row);
  void grantBoosters(const Value& row, Value& changed);
  void syncDevice();

  bool shouldLogUserSession_ = false;
};
