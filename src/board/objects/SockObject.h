#pragma once
#include "board/objects/CollectingObject.h"

// The sock: takes the candies of matches beside it.
class SockObject : public CollectingObject {
 public:
  explicit SockObject(const SpecialElemsTask& record);

  int elemsCount() const { return elemsCount_; }  // still wanted
  int animatedObjCntr = 0;                        // candies on their way into it

  void addCounter() { setElemsCount(elemsCount_ - 1); }
  bool isTasksFinished() const override { return elemsCount_ <= 0; }
  Point getDestPoint() const;  // the middle of its opening, on the tile layer
  void animateTakeAnimation() { animateTake(); }
  void crush(bool /*par*/ = false) override { destroy(); }

  void showCounterView();  // the editor's "+" and "-"
  bool isEditCntrShowed = false;

 private:
  void addGraphics() override;
  void setElemsCount(int count);
  void wantMore() { setElemsCount(elemsCount_ + 1); }

  int elemsCount_;
};
