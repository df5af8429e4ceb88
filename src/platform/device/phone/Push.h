/*
 * Starts and registers for push messages; by default both calls do nothing.
 */
#pragma once
#include <string>

#include "platform/base/Object.h"

class Push : public Object {
 public:
  virtual bool available() const { return false; }
  virtual void start(const std::string& /*key*/, const std::string& /*sender*/) {}
  virtual void registerApp() {}
};
