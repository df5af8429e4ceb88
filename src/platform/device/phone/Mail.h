#pragma once
#include <string>

#include "platform/base/Signal.h"

class Mail : public Object {
 public:
  enum class Outcome { sent, saved, cancelled, failed };

  virtual bool available() const { return false; }
  virtual bool canSend() const { return false; }
  // onOutcome gets an Outcome, at most once.
  virtual void compose(const std::string& /*to*/, const std::string& /*subject*/, const std::string& /*text*/,
                       Callback /*onOutcome*/) {}
};
