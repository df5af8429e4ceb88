#pragma once
#include <string>

#include "framework/View.h"

class TextField;

// The small round badge with a number, on a stone or an object.
class SomeCounter : public View {
 public:
  // Its top left corner stands at that place of `target`, in design units.
  SomeCounter(const Ref<Container>& target, Point nonAdaptPos, std::string defValue = "");
  void build() override;

  void changeCounter(int value);  // with a pop, in a played level
  void destroy() override;

  // On a narrow screen badges are larger, and stand nearer to the top left by so many design units.
  static double boardScale();
  static double narrowShift();

 private:
  void showValue();

  WeakRef<Container> target_;
  Point posStart_;
  std::string defValue_;
  Ref<TextField> text_;
  int value_ = 0;
};
