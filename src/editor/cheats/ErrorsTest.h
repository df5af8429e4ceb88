#pragma once
#include "editor/cheats/TestScreenBase.h"

// The cheat menu's test screen: dialogs on demand, and two made-up reports for the backend's error log.
class ErrorsTest : public TestScreenBase {
 public:
  void add() override;
};
