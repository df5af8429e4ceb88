#pragma once
#include "basics/EventSender.h"
#include "framework/Controller.h"

class BoardEntrance;
class TouchButton;

// The opening of a level: the board appears, the chosen start boosters are put on it, the panels come in.
// A tap skips it, unless start boosters were chosen.
class LevelShower : public Controller {
 public:
  void build() override;
  void destroy() override;

  void prepareLevelShow();
  void startShow();
  bool isCanSkipPreLevelShow() const { return _isShowStarted && !preLevelBoostersIsCanSet(); }
  void skipUIAnimations();
  void onEndUiAnimation();  // the panels stand

  void setPreDefeatBoosters();  // puts those on the board that came with bought moves

  EventSender showingEndedEvent{this};

 private:
  bool preLevelBoostersIsCanSet() const { return !_preLevelBoosters.empty(); }
  void onFirstRow();
  void onBoardShown();
  // On random cells, as far as there are any; false when not one is placed.
  bool placeBoosters(const std::vector<int>& types, Callback onPlaced);
  void startUiAnimation();
  void skip();

  bool _isShowStarted = false;
  std::vector<int> _preLevelBoosters;
  Ref<BoardEntrance> entrance_;
  Ref<TouchButton> _bigBtn;
};
