#pragma once
#include "ui/dialogs/BaseDialog.h"

class SoundsIndicators;
class TextMeshButton;

// Over the paused level: go on, leave or start again; sounds, the idle hint, support. The level screen
// stops the level before it opens this, and lets it run when this is removed.
class PauseDialog : public BaseDialog {
 public:
  static constexpr int WIDTH = 968, HEIGHT = 1286;  // design units

  void build() override;
  void destroy() override;

 private:
  void dialogAppearanceEnd() override;
  void createSettings();
  void onButtonsShowEnded() override;
  void onHome();
  void onRestart();
  void askToQuit();
  void quit();
  void onSupport();
  void onHint();
  void onRemove() override;

  Ref<SoundsIndicators> sounds_;
  Ref<TextMeshButton> hintButton_;
  int hintIndex = 0;  // in AppData::HINT_TIMES
  bool isQuit_ = false;
};
