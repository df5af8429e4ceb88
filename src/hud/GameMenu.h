#pragma once
#include "hud/BaseGamePanel.h"

class LevelPreOrders;
class NewTaskElementView;
class TasksCountPanel;
class TouchButton;

// All that stands around the board. It makes the panels, stores them in the played level, and ends the
// level's intro. The level's `_level`, `layers`, `engine` and clock must be there before it.
class GameMenu : public BaseGamePanel {
 public:
  void build() override;
  void destroy() override;

  void prepareToShow() override;
  void startAnimateElems() override;
  void skipAnimate() override;
  void createPreOrders();  // the banner that announces the goals
  // Sends the children in. Ends the intro, unless it has to wait for the banner.
  void startAnimate(bool fast = false);
  void setAllAnimDone();  // the player may begin
  bool isAllAnimDone = false;

  // A child has picked up its goal: how many still wait, and whose turn is next.
  void updateCharactersCount();
  void createNextTaskCounter(int tileType);
  void hideNextTaskCounter();

  const Ref<TouchButton>& pauseButton() const { return pauseBtn; }

 private:
  void onPause();
  void showPauseButton();
  void setUpCharacters();
  void endIntro();
  void destroyPreOrders();

  std::vector<Ref<View>> panels_;
  Ref<TasksCountPanel> _taskCounter;
  Ref<LevelPreOrders> ordersCount;
  Ref<TouchButton> pauseBtn;
  Ref<NewTaskElementView> _nextTaskView;
  bool _isCharsSetuped = false;
};
