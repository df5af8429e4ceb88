#pragma once
#include "framework/View.h"

class StockBadge;

// The four tabs of the booster shop, each with its stock. The chosen one stands higher.
class BoosterTypeButtons : public View {
 public:
  explicit BoosterTypeButtons(int type) : type_(type) {}
  void build() override;
  void update();

  EventSender typeEvent{this};  // a tab was tapped: 1 to 4

 private:
  void onTab(int type);

  struct Tab {
    Ref<Container> picture;
    Ref<StockBadge> badge;
  };
  std::vector<Tab> tabs_;
  int type_;
};
