#pragma once
#include "ui/dialogs/Dialog.h"

class EffectPreComplete;

// Announces the won level on a band. It closes by itself, and the level goes on to its bonus.
class PreCompleteDialog : public Dialog {
 public:
  void build() override;
  void step() override;
  void destroy() override;

 private:
  void hold();
  void close();
  void onRemove() override;

  Ref<EffectPreComplete> effect_;
};
