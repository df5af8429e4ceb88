#pragma once
#include <optional>

#include "platform/base/Callback.h"
#include "platform/data/Value.h"

// The timed offers. They are saved, so that they also run while no configuration can be fetched.
class Sales {
 public:
  static void replace(const Value& deal, const Value& pushSales);

  static std::optional<Value> deal();      // runs between two dates
  static std::optional<Value> pushSale();  // runs some days after the installation; not for those who pay
  static std::optional<Value> current();
  static bool tryToShowAlert(const Callback& grant);
};
