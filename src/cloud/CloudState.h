#pragma once
#include <string>
#include <vector>

// Free and bought diamonds.
struct Diamonds {
  int free = 0, bought = 0;
  bool operator==(const Diamonds&) const = default;
};

// Both purses on their way to the backend, and the unconfirmed earnings among them.
struct PurseWrite {
  Diamonds purses, earnings;
};

// What the cloud keeps on the device between runs. These are the values of a first run, but for the start
// gift of free diamonds.
struct CachedState {
  std::string playerId, deviceCloudId;  // of the backend's rows; empty while there is none
  std::string deviceIFA;                // the advertising id
  bool hasLeftPlayer = false;           // to whom that id may still lead
  int maxDoneLevel = 0, maxUploadedLevel = 0;
  bool wasAnyPurchase = false;

  Diamonds purses;
  Diamonds unconfirmed;                      // earned, in the purses, and not yet known to the backend
  std::vector<PurseWrite> unansweredWrites;  // they may or may not have arrived; oldest first
  bool arePursesMerged = false;  // with this player's row; until then they may be those of another

  std::string facebookUserId;  // stays after a logout
  bool isFacebookConnected = false;
  bool wasFbLoaded = false;       // the status of the last login has been told
  bool wasSendedFbConn = false;   // a login has been told on this install
  bool wasFBConnected = false;    // the connect reward was granted on this install
  bool isRewardDue = false;       // it was announced, and its diamonds are not in the purse yet
  bool wasFBUserChecked = false;  // a login has looked for the account's players
  bool canShowFBDialog = true;
  std::vector<std::string> friendsBehindYouIds, invitedFriendsIds;
};

// With it, what comes from the backend in every run.
struct CloudState : CachedState {
  bool isCheapIAP = false;
  bool isGettedRewardServer = false;
  bool isIFAUpdated = false;
  bool isProperDeviceName = false;  // the Device row was written in this run
};
