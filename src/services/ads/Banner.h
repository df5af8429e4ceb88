#pragma once
#include <optional>

#include "services/KVMobileUtils.h"

// The strip of advertising at an edge of the screen.
class Banner : public Object {
 public:
  static int heightOn(double screenHeight, std::optional<double> dotsPerInch);  // device pixels

  void show(Rect area);
  void hide();
  void disable();

  // One that was asked for before the remote configuration came.
  void releaseWaiting();
  void forgetWaiting() { isWaiting_ = false; }

  // Off the screen for a while, and back if it is still wanted.
  void stepAside();
  void comeBack();

  int strategy = KVMobileUtils::SHOW_ADS;

 private:
  std::optional<Rect> wanted_;
  bool isWaiting_ = false;
};
