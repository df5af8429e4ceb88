#pragma once
#include "editor/cheats/TestScreenBase.h"

// The fuller test screen: it has a level without a board, shows some widgets, and can put load on the
// backend. No button leads to it: change to it from the code that is being tried out.
class TestScreen : public TestScreenBase {
 public:
  void add() override;
  void destroy() override;

 private:
  void createWidgets();
  static void mailSupport();
  void startLoadTest();
  void stopLoadTest() { isLoadTestOn_ = false; }
  void sendBatch();

  std::vector<Ref<View>> widgets_;
  bool isLoadTestOn_ = false;
};
