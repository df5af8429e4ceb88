#pragma once
#include "framework/Controller.h"
#include "hud/tutorial/TipData.h"

class Container;
class Node;
class TipHandView;
class TipShadow;
class TipView;

// The tip on display: puts it up, takes it down, and says what the player may do meanwhile. The
// application makes one for every tip. All of it runs on the main clock.
class TipManager : public Controller {
 public:
  void build() override;
  void showTip(const Ref<TipData>& tip);
  void destroyTip();
  // Takes the tip down and starts nothing: its screen goes.
  void destroy() override;

  bool isTip = false;
  bool isCanPlayNow() const { return _isCanPlayNow; }  // false during the tip's delay
  std::vector<Cell> movePoints() const { return _tipData ? _tipData->movingPoints : std::vector<Cell>(); }
  std::vector<Cell> hintPoints() const { return _tipData ? _tipData->hintPoints : std::vector<Cell>(); }
  bool disabledHint() const { return _tipData && _tipData->disabledHints; }
  bool boosterSwap() const { return !_tipData || _tipData->ableBoosterSwap; }
  bool lockTwoSideMove() const { return _tipData && _tipData->lockTwoSide; }
  int ableSpecial() const { return _tipData ? _tipData->ableSpecial : -1; }
  int ableBonus() const { return _tipData ? _tipData->ableBonusNum : -1; }
  bool isShaded(Cell cell) const;  // the tip leaves only other cells open

  // What is on the screen, or none.
  const Ref<TipData>& tipData() const { return _tipData; }
  const Ref<TipView>& tipView() const { return _tipView; }
  const Ref<TipHandView>& tipHandView() const { return _tipHandView; }
  const Ref<Node>& skipButton() const { return _skipButton; }

 private:
  void createBigButton();
  void blink();
  void createSkipButton();
  void onDelayEnded();
  void onSkip();
  void onBigButton();
  void takeDown();

  Ref<TipData> _tipData;
  Ref<Container> _target;
  Ref<TipShadow> _tipShadow;
  Ref<TipView> _tipView;
  Ref<TipHandView> _tipHandView;
  Ref<Node> _bigImage;  // takes all touches during the delay
  Ref<Node> _bigButton, _tapTxt;
  Ref<Node> _skipButton;
  bool _isCanPlayNow = false;
};
