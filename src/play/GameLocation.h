#pragma once
#include "basics/EventSender.h"
#include "framework/Controller.h"

class CharacterPanel;
class Engine;
class LevelBase;
class LevelLayers;
class MovePanel;

// The played level; there is one only while a level is shown.
class GameLocation : public Controller {
 public:
  static Ref<GameLocation> instance();
  static Ref<GameLocation> createInstance();
  static void destroyInstance();

  // Builds the level on its layers and reports the screen ready.
  void create();
  void destroy() override;
  void doReAlignLayers() {}
  void showHint() {}
  void stopHintAnimation() {}
  bool moveProgress() const { return false; }
  int levelScore() const { return 0; }

  Ref<Engine> engine;
  Ref<LevelLayers> layers;
  Ref<Clock> gameJuggler;  // on the main clock unless the level is paused
  Ref<LevelBase> _level;
  Ref<MovePanel> movePanel;
  Ref<CharacterPanel> characterPanel;
  int grabbedStarsCount = 0;
  bool isPaused = false, isDefeated = false, isRestarted = false;

  EventSender pauseEvent{this}, preCompleteEvent{this}, completeEvent{this};
  EventSender preDefeatEvent{this}, defeatEvent{this};
  EventSender boosterEvent{this};  // number of a panel booster without stock
};
