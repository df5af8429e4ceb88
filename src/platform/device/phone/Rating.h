/*
 * Asks the player for a rating; by default nothing is shown and alreadyRated() stays false.
 */
#pragma once
#include <string>

#include "platform/base/Object.h"

class Rating : public Object {
 public:
  virtual bool available() const { return false; }
  virtual void start(const std::string& /*storeId*/, const std::string& /*title*/,
                     const std::string& /*message*/) {}
  virtual bool alreadyRated() const { return false; }
  virtual void prompt() {}
  virtual void openRatingPage() {}
};
