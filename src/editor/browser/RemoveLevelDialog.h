#pragma once
#include "ui/dialogs/Dialog.h"

// Asks before a level is removed from the editor's server.
class RemoveLevelDialog : public Dialog {
 public:
  void build() override;

  EventSender yesSelectedEvent{this};

 private:
  void onYes();
  void onNo();
};
