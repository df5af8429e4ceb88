#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/base/Callback.h"

// The system's own messages and lists.
class Alerts : public Object {
 public:
  struct Choice {
    std::string label, affirmative, negative;
  };

  virtual bool available() const { return false; }
  // One button when `negative` is empty. onChosen gets a Choice; without the service it is never called.
  virtual void show(const std::string& /*title*/, const std::string& /*message*/,
                    const std::string& /*affirmative*/, const std::string& /*negative*/,
                    Callback /*onChosen*/) {}
  // onPicked gets a position, or -1 when cancelled.
  virtual void pick(const std::string& /*title*/, const std::vector<std::string>& /*items*/, int /*first*/,
                    Callback onPicked);
};
