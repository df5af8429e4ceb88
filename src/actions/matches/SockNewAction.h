#pragma once
#include "actions/BaseAction.h"
#include "rules/matches/OneMatchData.h"

class SockObject;

// The stones of a match beside socks fly, one after the other, into each of them.
class SockNewAction : public BaseAction {
 public:
  explicit SockNewAction(OneMatchData match) : match_(std::move(match)) {}

 private:
  struct FlyTileInfo {
    Cell cell;
    int type, counter;
    Ref<SockObject> sock;
    int arcRow;            // the flight arches above it
    Ref<StoneBase> shown;  // stands in for the stone until it leaves
  };
  void run() override;
  void planFlights();
  void clearAndCreate();
  void launchNext();
  void onLanded(const Ref<SockObject>& sock, int counter);

  OneMatchData match_;
  std::vector<FlyTileInfo> flights_;
  std::size_t launched_ = 0, landed_ = 0;
};
