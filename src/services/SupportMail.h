#pragma once
#include <optional>
#include <string>

#include "platform/base/Callback.h"
#include "platform/data/Value.h"

// A request to the support, with the facts that they need below the player's own words.
struct SupportMail {
  static constexpr const char* ANY_ISSUE = "Please describe your issue";

  std::string title = "Support request";
  std::optional<std::string> reason;
  std::string description = std::string(ANY_ISSUE) + ":";
  std::string notice = "The information below will help us review your issue. Please do not delete it.";
  std::optional<std::string> product;
  Value data;  // a line for each field
  Callback onSent, onCancelled, onFailed;

  void compose() const;
  // The player first picks the problem from a list of the system.
  void composeAfterPicking() const;

 private:
  std::string subject() const;
  std::string body() const;
};
