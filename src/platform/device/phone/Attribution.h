#pragma once
#include <string>

#include "platform/base/Object.h"

// Tells where an installation came from. Its own news (conversion, failure, app open) is not used.
class Attribution : public Object {
 public:
  // The events that the service itself knows, and the field of the second.
  static constexpr const char *TUTORIAL_DONE = "tutorialDone", *LEVEL_ACHIEVED = "levelAchieved";
  static constexpr const char* LEVEL = "level";

  virtual bool available() const { return false; }
  virtual void trackUninstalls(const std::string& /*pushSender*/) {}
  virtual void start(const std::string& /*developerKey*/) {}  // device ids are never collected
  virtual void trackLaunch() {}
  virtual void requestDeepLink() {}
  virtual void event(const std::string& /*name*/, const std::string& /*value*/) {}
};
