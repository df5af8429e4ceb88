#pragma once
#include "framework/View.h"

// The sign on a stone that the armed booster refuses. Belongs on the level's engine.
class NotInvalid : public View {
 public:
  explicit NotInvalid(Point position) : position_(position) {}  // stage units
  void build() override;
  void destroy() override;

 private:
  void onFaded() { setShouldDestroy(true); }

  const Point position_;
};
