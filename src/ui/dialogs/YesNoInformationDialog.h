/*
 * Offers the answers as two events, so an owner can listen without a subclass.
 */
#pragma once
#include "ui/dialogs/InformationDialogBase.h"

// Asks; either answer closes it.
class YesNoInformationDialog : public InformationDialogBase {
 public:
  using InformationDialogBase::InformationDialogBase;

  EventSender EVENT_Yes{this}, EVENT_No{this};

 protected:
  void createButtons(int posY) override;

 private:
  void onYes() { answer(EVENT_Yes); }
  void onNo() { answer(EVENT_No); }
  // Gets the event to send, the only thing in which the two buttons differ.
  void answer(const EventSender& event);
};
