#pragma once
#include "platform/base/Object.h"

class VornCloud : public Object {
 public:
  static bool exists();
  static Ref<VornCloud> instance();  // throws when there is none
};
