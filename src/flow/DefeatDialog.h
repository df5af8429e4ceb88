#pragma once
#include <vector>

#include "flow/LevelEndDialog.h"

// The lost level: records the loss when it was really tried, and leads home or to another attempt.
class DefeatDialog : public LevelEndDialog {
 public:
  // One of the children who are still waiting for their sweets is shown; without any, just any child.
  explicit DefeatDialog(int stars = 0, std::vector<int> characterIds = {})
      : _starsCnt(stars), characterIds_(std::move(characterIds)) {}
  void build() override;

 private:
  void dialogAppearanceEnd() override;
  void onHome();
  void onRetry();

  const int _starsCnt;
  const std::vector<int> characterIds_;
};
