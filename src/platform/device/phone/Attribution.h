#pragma once
#include <string>

#include "platform/base/Object.h"

// Tells where an installation came from. Its own news (conversion, failure, app open) is not used.
class Attribution : public Object {
 public:
  virtual bool available() const { return false; }
  virtual void trackUninstalls(const std::string& /*pushSender*/) {}
  virtual void start(const std::string& /*developerKey*/) {}  // device ids are never collected
  virtual void trackLaunch() {}
  virtual void event(const std::string& /*name*/, const std::string& /*value*/) {}
};
