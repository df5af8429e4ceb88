#pragma once
#include "hud/BaseGamePanel.h"

class VornTextField;

// The level's score, on the bottom bar.
class ScorePanel : public BaseGamePanel {
 public:
  void build() override;
  void updatescoreText(int score);

 private:
  Ref<VornTextField> _scoreText;
  std::string label_;
};
