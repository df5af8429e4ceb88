#pragma once
#include "platform/base/Object.h"

class Node;

// What the lesson on start boosters needs of the dialog before a level.
class TaughtDialog {
 public:
  virtual ~TaughtDialog() = default;
  virtual void updateBoostersCount() = 0;
  // Darkens all but the first start booster, or all but the play button.
  virtual void showTipFirst() = 0;
  virtual void showTipSecond() = 0;
  // What the hand points at.
  virtual Ref<Node> firstIconPicture() const = 0;
  virtual Ref<Node> playButtonPicture() const = 0;
};
