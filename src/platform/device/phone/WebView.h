#pragma once
#include <string>

#include "platform/base/Geometry.h"
#include "platform/base/Signal.h"

// A web page above the game.
class WebView : public Object {
 public:
  struct Navigation {
    std::string address;
    bool cancelled = false;
  };

  virtual bool available() const { return false; }
  virtual void open(const std::string& /*address*/, Rect /*area*/) {}
  virtual void close() {}

  Signal onNavigation;  // Navigation&, before it happens
};
