#pragma once
#include <string>

#include "platform/base/Object.h"

// Shows an address in the system's own program for it: http, https, mailto and, on a phone, market.
class AddressOpener : public Object {
 public:
  virtual bool available() const { return true; }
  virtual bool canOpen(const std::string& address) const;  // by its kind
  // What can't be opened here is logged.
  virtual void open(const std::string& address);
};
