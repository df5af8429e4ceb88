#pragma once
#include <vector>

#include "platform/base/Object.h"

// A child that waits for its sweets.
class CharacterBase : public Object {
 public:
  int charAnimID() const { return 0; }
};

class CharacterPanel : public Object {
 public:
  std::vector<Ref<CharacterBase>> getAvailibleChars() const { return {}; }
};
