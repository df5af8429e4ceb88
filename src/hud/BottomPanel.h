#pragma once
#include <array>

#include "hud/BaseGamePanel.h"

class BonusIcon;
class LevelNumObject;
class ScorePanel;

// The bar below the board: level number, score and the four panel boosters.
class BottomPanel : public BaseGamePanel {
 public:
  void build() override;
  void destroy() override;

  void alignContent();  // above the banner, while there is one
  void boostersEnabled(bool on);
  const std::array<Ref<BonusIcon>, 4>& boosters() const { return boosters_; }
  void startAnimateElems() override;
  void skipAnimate() override;

 private:
  void showNextBooster();

  Ref<Node> _backCont;
  Ref<LevelNumObject> lvlNumPan;
  Ref<ScorePanel> scorePanel_;
  std::array<Ref<BonusIcon>, 4> boosters_;
};
