/*
 * Lets the player pick start boosters, buy missing ones and start the level with the choice. The
 * slots stay locked until the awning has opened; then either all of them open, or the lesson opens
 * the first alone. An empty slot leads through a confirming dialog to a purchase, whose three
 * outcomes all unlock the dialog again. Play writes the selected slots to lastSelBoosters, from
 * where they outlive the dialog.
 */
#include "flow/PreLevelBoostersDialog.h"

#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/LevelScreen.h"
#include "flow/BuyPreLevelBoosterDialog.h"
#include "flow/parts/DiamondPurchase.h"
#include "flow/parts/OneBooterSelObject.h"
#include "flow/parts/StartBooster.h"
#include "flow/parts/TasksDataObject.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "hud/tutorial/TipManager.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "rules/levels/TilesInfo.h"
#include "shop/packs/CheaterDialog.h"
#include "shop/packs/DiamondsDialog.h"
#include "ui/buttons/TouchButton.h"
#include "ui/currency/CurrencyAddMenu.h"

namespace {

struct Slot {
  int type;
  int x, y;  // of its middle, in design units
};
// The order counts: onResume turns a slot's index into a booster type through
// getBoosterTypeByIndex, and the lesson teaches the first slot.
constexpr Slot SLOTS[] = {{TilesInfo::TILE_NOCOLOR_BOMB, 356, 664},
                          {TilesInfo::TILE_NOCOLOR_VERT_ARROW, 612, 664},
                          {TilesInfo::TILE_NOCOLOR_CROSS_ARROW, 356, 900},
                          {TilesInfo::TILE_COLOR_KILLER, 612, 900}};
constexpr double SLOT_SCALE = 1.15;
constexpr Point BOARD_OVER_SLOTS{478, 270};

constexpr int LESSON_LEVEL = 6, FIRST_TIP = -1;
constexpr double LESSON_DELAY = 0.2, PURSE_WAIT = 10;  // seconds

bool isTipShown(int ableSpecial) {
  const auto tips = Controller::app()->tipManager;
  return tips && tips->isTip && tips->ableSpecial() == ableSpecial;
}

bool isLessonShown() { return isTipShown(TipData::START_BOOSTER) || isTipShown(TipData::PLAY_BUTTON); }

}  // namespace

int PreLevelBoostersDialog::getBoosterCostByType(int type) {
  const StartBooster* kind = StartBooster::of(type);
  return kind ? kind->price : -1;
}

void PreLevelBoostersDialog::dialogAppearanceEnd() {
  PreLevelBaseDialog::dialogAppearanceEnd();
  createBox();
  createTitleText();
  createButtons();
  createSlots();
  hangBoard(TasksDataObject::goals(_ordersCnt), BOARD_OVER_SLOTS);
  createLeaderBoard();
  if (std::dynamic_pointer_cast<LevelScreen>(currentScreen()))
    counter_ = CurrencyAddMenu::open(true, "PrelevelBoosters");
  // Comes last, because its callback unlocks the slots and they must exist by then.
  openAwning(_starsCnt, bind(this, &PreLevelBoostersDialog::onAwningOpen));
}

void PreLevelBoostersDialog::createSlots() {
  for (const auto& [type, x, y] : SLOTS) {
    const auto slot = make<OneBooterSelObject>(type);
    setStartTarnsform(*panel_->addChild(slot->content), x, y, SLOT_SCALE, SLOT_SCALE);
    slot->setEnabled(false);
    slot->onNeedByBooster.addListener(bind(this, &PreLevelBoostersDialog::onNeedByBooster));
    _boostersIcons.push_back(slot);
  }
  // Only the first slot is listened to, as the lesson's first tip waits for it. Outside that tip
  // the handler does nothing.
  _boostersIcons.front()->onSelectBooster.addListener(bind(this, &PreLevelBoostersDialog::onFirstSlotChosen));
}

void PreLevelBoostersDialog::onAwningOpen() {
  if (appData()->levelNum != LESSON_LEVEL) {
    for (const auto& slot : _boostersIcons) slot->setEnabled(true);
    // A refused account at the lesson level gets the buttons but neither the lesson nor any open
    // slot.
    enable();
  } else if (CheaterDialog::refuses()) {
    enable();
  } else {
    app()->_tipNum = FIRST_TIP;
    app()->checkOnTip(LESSON_LEVEL);
    // Only the first slot opens during the lesson; nothing here unlocks the other three.
    addDelayedCall(mainClock(), LESSON_DELAY, bind(this, &PreLevelBoostersDialog::enableFirstSlot));
  }
}

void PreLevelBoostersDialog::enableFirstSlot() {
  _boostersIcons.front()->setEnabled(true);
  enable();
}

void PreLevelBoostersDialog::updateBoostersCount() {
  for (const auto& slot : _boostersIcons) slot->updateBoosterCount();
}

void PreLevelBoostersDialog::onResume() {
  // Tested here as well as in the base class, because the tip and the saved choice are changed
  // before the base class looks at the press.
  if (!isAllEnabled()) return;
  if (isTipShown(TipData::PLAY_BUTTON)) {
    hideTipFirst();
    app()->simplyDeleteTip();
  }
  auto& chosen = appData()->lastSelBoosters;
  chosen.clear();
  for (int index = 0; const auto& slot : _boostersIcons) {
    if (slot->isSelected() && slot->boosterCount() > 0)
      chosen.push_back({LevelBase::getBoosterTypeByIndex(index), 1});
    // Goes up for skipped slots too, so that it stays the position in SLOTS: with the first and
    // third chosen, the indices used are 0 and 2.
    ++index;
  }
  PreLevelBaseDialog::onResume();
}

void PreLevelBoostersDialog::onClosePress() {
  // The lesson covers the button, but a finger may have been on it before.
  if (isLessonShown()) return;
  // A press while the dialog is locked must leave the list alone, since onResume may just have
  // filled it.
  if (isAllEnabled()) appData()->lastSelBoosters.clear();
  PreLevelBaseDialog::onClosePress();
}

void PreLevelBoostersDialog::startDestroy() {
  for (const auto& slot : _boostersIcons) slot->setEnabled(false);
  // destroy removes the counter again for a dialog that never came through here; removeCounter
  // does nothing the second time.
  removeCounter();
  PreLevelBaseDialog::startDestroy();
}

void PreLevelBoostersDialog::removeCounter() {
  if (counter_) std::exchange(counter_, nullptr)->destroy();
}

void PreLevelBoostersDialog::destroy() {
  // Has to come before the base class's destroy, because hideTipFirst still works on the panel's
  // cover and on blackBack_.
  if (isLessonShown()) {  // it would stay over the map, pointing at nothing
    hideTipFirst();
    app()->resetTips();
  }
  if (purchase_) purchase_->destroy();
  removeCounter();
  // The list is emptied before the slots are destroyed, so a late updateBoostersCount finds none
  // of them.
  for (const auto& slot : std::exchange(_boostersIcons, {})) slot->destroy();
  PreLevelBaseDialog::destroy();
}

// --- the lesson

Ref<Node> PreLevelBoostersDialog::firstIconPicture() const { return _boostersIcons.front()->content; }

Ref<Node> PreLevelBoostersDialog::playButtonPicture() const { return _playButton; }

void PreLevelBoostersDialog::showTipFirst() { coverAllBut(firstIconPicture()); }

void PreLevelBoostersDialog::showTipSecond() { coverAllBut(_playButton); }

void PreLevelBoostersDialog::coverAllBut(Ref<Node> open) {
  // Takes away the cover of an earlier tip first, so that two never lie on each other. The new
  // cover goes on top of the panel, and adding the open element again lifts it above the cover.
  hideTipFirst();
  if (app()->currencyCount) app()->currencyCount->content->setVisible(false);
  blackBack_->setVisible(false);
  // A stage wider on every side, because the panel may still be settling.
  _blackImage = panel_->addChild(ImageUtil::createSquare("blackBack", -Main::stageWidth, -Main::stageHeight,
                                                         3 * Main::stageWidth, 3 * Main::stageHeight, false,
                                                         nullptr, true));
  if (!panel_->hasChild(open)) open = shared(open->parent());  // the movie that pops it in
  panel_->addChild(open);
}

void PreLevelBoostersDialog::hideTipFirst() {
  // Without a cover nothing was hidden, so the call may come at any time and leaves the counter
  // and the background as they are.
  if (!_blackImage) return;
  std::exchange(_blackImage, nullptr)->dispose();
  if (app()->currencyCount) app()->currencyCount->content->setVisible(true);
  blackBack_->setVisible(true);
}

void PreLevelBoostersDialog::onFirstSlotChosen() {
  if (!isTipShown(TipData::START_BOOSTER)) return;
  // Uncovers before the tip is dropped; done afterwards, it could take away a cover that the next
  // tip had just put up.
  hideTipFirst();
  app()->checkOnDeleteTip();
}

// --- buying

void PreLevelBoostersDialog::onNeedByBooster(Object*, int type) {
  if (!isAllEnabled()) return;  // the running purchase keeps its kind
  // Kept because the confirmation, the payment and the delivery come later and are not told the
  // type.
  _boosterTypeBuy = type;
  const auto offer = make<BuyPreLevelBoosterDialog>(type);
  offer->EVENT_Yes.addListener(bind(this, &PreLevelBoostersDialog::onConfirmBuy));
  currentScreen()->addDialog(offer);
}

void PreLevelBoostersDialog::onConfirmBuy() {
  if (!isAllEnabled() || CheaterDialog::refuses()) return;
  setIsAllEnabled(false);
  // Dereferenced unchecked, so the type must be one that StartBooster::of knows; it comes from a
  // slot made from SLOTS.
  const StartBooster& kind = *StartBooster::of(_boosterTypeBuy);
  const std::string item = Goods::KINDS[kind.goods].item;
  purchase_ = make<DiamondPurchase>(
      DiamondPurchase::Order{.price = kind.price,
                             .reason = "prelvl_booster_" + item + ":PreLvlBoostDial",
                             .wait = PURSE_WAIT,
                             .onPaid = bind(this, &PreLevelBoostersDialog::onPaid),
                             .onTooFew = bind(this, &PreLevelBoostersDialog::openBuyCurrencyDialog),
                             .onFailed = bind(this, &PreLevelBoostersDialog::enable)});
  purchase_->start();
}

void PreLevelBoostersDialog::onPaid() {
  // The stock grows and is written before the slots are refreshed, so they show the new count.
  Goods::stockOf(StartBooster::of(_boosterTypeBuy)->goods) += StartBooster::PACK;
  appData()->write();
  if (const auto level = loc()) level->isPreDefeated = false;
  app()->snd->playSound(SoundManager::SND_BuyS);
  updateBoostersCount();
  enable();
}

void PreLevelBoostersDialog::openBuyCurrencyDialog() {
  // counter_ exists only when the dialog was opened on the level screen, and is null again once
  // closing has begun; otherwise the shop is opened directly.
  if (counter_)
    counter_->onAddTouched();
  else
    DiamondsDialog::open();
  enable();
}
