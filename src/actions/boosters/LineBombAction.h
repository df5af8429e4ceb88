#pragma once
#include "actions/boosters/BoosterBaseAction.h"

// What the two arrows and the cross share: the booster leaves at once and sends rays from its cell.
class LineBombAction : public BoosterBaseAction {
 public:
  // The stones are those of the player's swap; none when another booster sets this one off.
  explicit LineBombAction(const OneMatchData& matchData, const Ref<StoneBase>& firstStone = nullptr,
                          const Ref<StoneBase>& secStone = nullptr)
      : cell_(matchData.coordinates.front()), isPair_(areBoosters(firstStone, secStone)) {}

 protected:
  void run() override;
  virtual void sendRays() = 0;

  const Cell cell_;

 private:
  const bool isPair_;
};
