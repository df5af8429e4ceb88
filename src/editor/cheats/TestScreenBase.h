#pragma once
#include "app/screens/Screen.h"

// What both test screens have: buttons that open the game's dialogs outside a level.
class TestScreenBase : public Screen {
 public:
  TestScreenBase();
  void add() override;
  void destroy() override;

 protected:
  static constexpr int SHOWN_LEVEL = 22;  // by the pre-level dialogs
  static void chooseLevel(int level);     // of the playable ones, where the list has it
  void addButton(const std::string& label, Point place, Callback action);  // design units
};
