#pragma once
#include "platform/device/phone/Mail.h"

// Mail where the system has no composer to call: a mailto link goes to the player's own program.
// What becomes of the mail stays unknown, so there is never an outcome.
class MailByLink : public Mail {
 public:
  bool available() const override { return true; }
  bool canSend() const override;
  void compose(const std::string& to, const std::string& subject, const std::string& text,
               Callback onOutcome) override;
};
