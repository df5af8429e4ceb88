#pragma once
#include "cloud/CloudHelper.h"
#include "cloud/backend/Answer.h"

// Finds the player of an install that knows none: by the advertising id, then by the social account. Only
// when the backend really has none is a new one created; after a failure the next sync asks again.
class PlayerLookup : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  void initCloud();  // one at a time
  void onPlayerGone();
  void createPlayer(OnAnswer onFailure);

 private:
  void onIFAReceived(const Answer& answer);
  void onDeviceCountInit(const Answer& answer);
  void fail();

  bool isRunning_ = false;
  std::string removedDevice_;  // of a player who was gone
};
