/*
 * Decides where a tip's views lie and finds what a lesson points at outside them.
 */
#include "hud/tutorial/TipPart.h"

#include "app/AppLayers.h"
#include "app/screens/Screen.h"
#include "hud/BottomPanel.h"
#include "hud/tutorial/TaughtDialog.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "ui/dialogs/Dialog.h"

namespace {
// In the order of the buttons.
constexpr std::array BUTTON_LESSONS = {TipData::DESIGNER, TipData::COLOR_BOOSTER, TipData::PAINTER,
                                       TipData::ICECREAM};
}  // namespace

// An open TaughtDialog wins over the level's menu layer, even inside a level.
Ref<Container> TipPart::layer() {
  return loc() && !taughtDialog() ? layers()->gameMenu : appLayers()->superDialog;
}

Ref<BonusIcon> TipPart::taughtButton() const {
  // The lesson's place in the list is the button's index: PAINTER stands third, so it gives
  // boosters()[2].
  const auto lesson = std::ranges::find(BUTTON_LESSONS, _tipData->ableBonusNum);
  if (!loc() || lesson == BUTTON_LESSONS.end()) return nullptr;
  return loc()->bottomPanel->boosters()[lesson - BUTTON_LESSONS.begin()];
}

Ref<TaughtDialog> TipPart::taughtDialog() {
  return currentScreen() ? currentScreen()->getDialog<TaughtDialog>() : nullptr;
}
