#pragma once
#include "ui/dialogs/PopupDialog.h"

// Offers three start boosters of one tile type. It only asks; whoever opened it buys.
class BuyPreLevelBoosterDialog : public PopupDialog {
 public:
  explicit BuyPreLevelBoosterDialog(int boostType) : _currType(boostType) {}

  EventSender EVENT_Yes{this}, EVENT_No{this};

 private:
  void createDialog(const std::string& dialogName, bool atZero = false) override;
  void createButtons(int posY) override;
  void onYes() { answer(EVENT_Yes); }
  void onNo() { answer(EVENT_No); }
  void answer(const EventSender& event);

  const int _currType;
};
