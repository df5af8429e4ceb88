/*
 * Shows the reminder about removing ads, with a close button and a main button that opens the
 * diamond shop and takes this dialog away.
 */
#include "shop/packs/NoAdsDialog.h"

#include "rules/player/Language.h"
#include "shop/packs/DiamondsDialog.h"

NoAdsDialog::NoAdsDialog()
    : NoticeDialog({.back = "NoAds_DialogMc",
                    .title = Language::TITLE_REMOVE_ADS,
                    .headline = Language::REMOVE_ADS_DESC_2,
                    .body = Language::REMOVE_ADS_DESC,
                    .bodyBand = LOW_BODY}) {}

void NoAdsDialog::createButtons() {
  addCloseButton(bind(this, &NoAdsDialog::onClose));
  addMainButton(Language::OPEN_SHOP, bind(this, &NoAdsDialog::onShop));
}

void NoAdsDialog::onShop() {
  // A press that is not taken ends here, before the shop is opened or the dialog removed.
  if (!takePress()) return;
  DiamondsDialog::open();
  onRemove();  // at once: it lies over the shop
}
