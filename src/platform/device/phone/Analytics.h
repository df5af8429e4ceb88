/*
 * Takes events and errors for a service; the defaults do nothing, so callers needn't ask
 * available() before a call.
 */
#pragma once
#include <string>

#include "platform/base/Object.h"
#include "platform/data/Value.h"

class Analytics : public Object {
 public:
  virtual bool available() const { return false; }
  virtual void start(const std::string& /*key*/) {}
  virtual void event(const std::string& /*name*/, const Value& /*values*/ = {}) {}
  virtual void error(const std::string& /*name*/, const std::string& /*text*/) {}
};
