#pragma once
#include "shop/NoticeDialog.h"

// Reminds a player who keeps seeing ads that any purchase removes them, and leads to the shop.
class NoAdsDialog : public NoticeDialog {
 public:
  NoAdsDialog();
  Layer layer() const override { return Layer::superBottom; }

 protected:
  void createButtons() override;

 private:
  void onShop();
};
