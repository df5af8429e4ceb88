#pragma once
#include <string>

#include "framework/Controller.h"

// Connects the player's social account. Without the social network of a phone it offers nothing.
class FacebookConManager : public Controller {
 public:
  // One chance of showing the offer to connect; whether it was opened.
  bool tryShowConnectFacebookDialog() { return false; }
  // Logs in; `location` names the screen or dialog that asked.
  void tryFBConnect(const std::string& /*location*/) {}

  bool isFacebookAction = false;  // from the start of a login or logout until its outcome
};
