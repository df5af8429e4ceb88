#pragma once
#include "board/stones/Stone.h"

// A chest that opens at the third hit beside it.
class StoneChest : public Stone {
 public:
  void setChestCount(int count);  // after a hit: plays its step and gives its points
  bool isActivated() const { return isActivated_; }
  void setIsActivated(bool activated) { isActivated_ |= activated; }  // for good
  void animateChest();                                                // the lid opens
  bool canDeleteAfterZeroCounter() const override { return true; }
  void destroy() override;

 protected:
  void addStoneGraphics() override;
  void addAdditionGraphics() override {}
  void updateSpecialGraphics() override {}

 private:
  void playStep(const char* from, const char* to);
  void endStep() { isMoviePlayed_ = false; }

  Ref<Movie> movie_;
  Ref<SomeCounter> counter_;
  bool isMoviePlayed_ = false, isActivated_ = false;
};
