#pragma once
#include "cloud/CloudHelper.h"
#include "cloud/sync/Turns.h"

// The only way to this install's Player row: its reads and writes take turns. Each goes to whoever is the
// player when its turn comes; without one it ends as `missing`. No answer comes within the call.
class PlayerRow : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  void read(OnAnswer onAnswer);  // done without a row: the player is gone
  void update(const Value& fields, OnAnswer onAnswer = {});
  // Adds both purses, as they are when its turn comes; success confirms the earnings in them.
  void updatePurses(const Value& fields, OnAnswer onAnswer = {});
  // The same, but the bought purse is read first: another device may have changed it.
  void updateFreePurse(const Value& fields);
  void overtake() { turns_.overtake(); }

  // These give a new row; the caller moves to it. The first takes this device's level and purses along.
  void create(const Value& profile, OnAnswer onAnswer);
  void createEmpty(OnAnswer onAnswer);
  bool isCreating() const { return creations_ > 0; }
  // Empty ids for none.
  void moveTo(const std::string& playerId, const std::string& deviceId = "");

 private:
  Turns::Request withPlayer(Turns::Request request);
  void sendPurses(const Value& fields, OnAnswer answered);

  Turns turns_;
  int creations_ = 0;
};
