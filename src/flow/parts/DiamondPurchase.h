#pragma once
#include <string>

#include "framework/Controller.h"

// One attempt to pay with diamonds. It reads the purses anew behind the wait overlay and spends only if
// they still cover the price. Exactly one of the three callbacks follows start(); none once it is
// destroyed, and then nothing is spent either: the dialog that gives the goods owns it.
class DiamondPurchase : public Controller {
 public:
  struct Order {
    int price;
    std::string reason;  // "product:location", for the log
    double wait;         // seconds until the no-connection sign
    Callback onPaid;     // gives the goods
    Callback onTooFew, onFailed;
  };

  explicit DiamondPurchase(Order order) : order_(std::move(order)) {}
  void start();
  void destroy() override;

 private:
  void onSynced();
  void onSyncFailed();
  void stopWaiting();

  const Order order_;
  bool isWaiting_ = false;
};
