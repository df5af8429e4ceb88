#pragma once
#include <string>

#include "framework/Controller.h"

// Connects the player's social account. Without the social network of a phone it offers nothing.
class FacebookConManager : public Controller {
 public:
  bool isFacebookAction = false;  // from the start of a login or logout until its outcome
};
