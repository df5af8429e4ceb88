#pragma once
#include "app/screens/Screen.h"

// The screen on which a level is played: steps the level and opens the dialogs that it asks for.
// Whoever makes it has set the level in the saved state before.
class LevelScreen : public Screen {
 public:
  LevelScreen();
  void add() override;
  void alignToBanner() override;
  void step() override;
  void onRemoveDialog(const Ref<Dialog>& dialog) override;
  void destroy() override;

 protected:
  // The played level reports it, when its board is built.
  bool isReadyWhenAdded() const override { return false; }

 private:
  void stopLevel();
  void onPause();
  void onPreComplete();
  void onComplete();
  void onPreDefeat();
  void onDefeat();
  void onBooster(Object* level, int booster);
  bool isAligned_ = true;  // to the banner
};
