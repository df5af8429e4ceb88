#pragma once
#include <array>

#include "actions/boosters/BoosterBaseAction.h"

// The popcorn bomb: bursts, then hits the eight cells around it one after another.
class SimpleBombAction : public BoosterBaseAction {
 public:
  explicit SimpleBombAction(const OneMatchData& matchData) : cell_(matchData.coordinates.front()) {}

 protected:
  using Pattern = std::array<Cell, 8>;  // offsets, in the order of the hits
  static constexpr Pattern bombSimpleRemPattern{
      {{-1, -1}, {0, -1}, {1, -1}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}}};
  static constexpr Pattern bombRombRemPattern{
      {{-2, 0}, {-1, -1}, {0, -2}, {1, -1}, {2, 0}, {1, 1}, {0, 2}, {-1, 1}}};
  static constexpr Pattern bombTriangleRemPattern{
      {{0, -1}, {1, 0}, {2, 1}, {1, 1}, {0, 1}, {-1, 1}, {-2, 1}, {-1, 0}}};
  static constexpr Pattern bombPlusRemPattern{
      {{-2, 0}, {-1, 0}, {0, -2}, {0, -1}, {1, 0}, {2, 0}, {0, 1}, {0, 2}}};

  void run() override;
  // Blasts from the stone on the cell; a booster that was made in this wave stays as it is.
  void blast();
  virtual const Pattern& setRemPattern() const { return bombSimpleRemPattern; }
  virtual void bombAddToMatches();
  virtual void showBombEffect(const Ref<StoneBase>& stone);  // a bomb leaves with it

  const Cell cell_;
  std::vector<Cell> vectPoints_;  // to hit; may lie off the board

 private:
  void startWaiterAction();

  std::size_t delCntr_ = 0;
};
