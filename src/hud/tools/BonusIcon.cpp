/*
 * Runs a booster button from the tap to the spent unit. A tap goes through onBtnClick to useBonus,
 * which disarms an armed button, sends boosterEvent if the stock is empty, and otherwise sets the
 * level's flags, shows the cancel button and calls onArmed. Once the derived class has a target it
 * calls spend, which charges the unit, starts the action and disarms through cancelUse. The member
 * pointers in Tool let the same code work on each booster's own stock, flag and counter in the
 * shared AppData and GameLocation.
 */
#include "hud/tools/BonusIcon.h"

#include "app/Application.h"
#include "app/screens/Screen.h"
#include "basics/MMath.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/TextUtil.h"
#include "hud/tools/FirstBomb.h"
#include "hud/tools/ForeBomb.h"
#include "hud/tools/ScreenShadow.h"
#include "hud/tools/SecBomb.h"
#include "hud/tools/ThirdBomb.h"
#include "hud/tutorial/TipManager.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/LevelLayers.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/player/AppData.h"
#include "shop/packs/CheaterDialog.h"
#include "ui/buttons/AnimTouchButton.h"
#include "ui/buttons/BonusButton.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/Squash.h"

namespace {
// Design units.
constexpr Point LOCK{100, 100}, CANCEL{-14, 5};
constexpr double STOCK_X = 22, STOCK_Y = 24, LONG_STOCK_Y = 28;
constexpr int LONG_STOCK = 100;  // from here on the digits are smaller
constexpr double CANCEL_START_SCALE = 0.1;
}  // namespace

BonusIcon::BonusIcon(int x, int y, int startLevel, const Tool& tool)
    : tool_(tool), position_{adaptSize(x), adaptSize(y)}, isAvailable_(appData()->levelNum >= startLevel) {}

void BonusIcon::build() {
  createContent(nullptr, position_);
  btn_ = ButtonUtil::createBonusButton(tool_.icon, std::nullopt, isAvailable_,
                                       bind(this, &BonusIcon::onBtnClick));
  btn_->setIsEnabled(false);
  content->addChild(btn_);
  // A locked button gets no text field, and updateTextField relies on that to leave it alone.
  if (isAvailable_) {
    txt_ = TextUtil::createTxt(0, 0, "", TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_40, Align::left, -1,
                               0xFFFFFF);
    content->addChild(txt_);
    updateTextField();
  } else {
    content->addChild(ImageUtil::createImage(commonAtlas(), "booster_lockMc", LOCK))->alignPivot();
  }
}

void BonusIcon::destroy() {
  for (const auto& chooser : std::exchange(choosers_, {})) chooser->destroy();
  btn_ = nullptr;
  txt_ = nullptr;
  unSelectImage_ = nullptr;
  View::destroy();
}

bool BonusIcon::isEnabled() const { return btn_ && btn_->isEnabled(); }

void BonusIcon::setIsEnabled(bool enabled) {
  if (btn_) btn_->setIsEnabled(enabled);
}

int& BonusIcon::stock() const { return *appData().*tool_.stock; }

void BonusIcon::updateTextField() {
  if (!txt_) return;
  const int count = stock();
  const bool isLong = count >= LONG_STOCK;
  txt_->setText(count > 0 ? std::to_string(count) : "");
  txt_->setFontSize(isLong ? TextUtil::TXT_30 : TextUtil::TXT_40);
  // The width is that of the new text in its new size, so this must come after both setters. A
  // stock of 99 stands at 24, and 100, in smaller digits, at 28.
  txt_->setPosition(adaptSize(STOCK_X) - txt_->width() / 2, adaptSize(isLong ? LONG_STOCK_Y : STOCK_Y));
  // While armed, the number stays hidden and the circle or plus is left as it is.
  if (unSelectImage_) return;
  txt_->setVisible(count > 0);
  count > 0 ? btn_->showCircleImage() : btn_->showPlusImage();
}

// Both the button and its cancel button come here. A cheater gets the dialog instead of the
// booster, except while a tip is shown.
void BonusIcon::onBtnClick() {
  const auto tip = app()->tipManager;
  if (loc()->isTipCanOrNow() && tip && !tip->isCanPlayNow()) return;
  if (appData()->isCheater() && !isTipShown()) return currentScreen()->addDialog(make<CheaterDialog>());
  app()->snd->playSound(SoundNames::SND_CLICK);
  useBonus();
}

void BonusIcon::useBonus() {
  // A second tap disarms, but not while a tip is shown: then it goes on to canBeArmed, which
  // refuses as long as the booster's own flag is set.
  if (unSelectImage_ && !isTipShown()) {
    cancelUse();
    return loc()->startHintTimer();  // aiming has stopped it
  }
  if (!canBeArmed()) return;
  if (stock() <= 0) return loc()->boosterEvent.dispatch(tool_.number);
  showUnSelectIndicator();
  *loc().*tool_.taked = true;
  loc()->boosterSelectedId = tool_.selectedId;
  onArmed();
}

// Only one booster can be armed at a time: any taken flag, its own included, refuses.
bool BonusIcon::canBeArmed() const {
  const GameLocation& level = *loc();
  return isAvailable_ && level._level->isCanPlayNow() && !level.isFirstBoosterTaked &&
         !level.isSecondBoosterTaked && !level.isThirdBoosterTaked && !level.isForeBoosterTaked;
}

void BonusIcon::onArmed() {
  if (!isLesson(tool_.lesson))
    return showShadow(make<ScreenShadow>(ScreenShadow::Layout::aiming), ScreenShadow::FADE_TIME);
  app()->checkOnDeleteTip();  // the next tip brings its own shadow
  raise();
}

void BonusIcon::cancelUse() {
  onUnSelect();
  hideUnSelectIndicator();
}

// Clears the level's side only, with -1 for no choice in all three ids; the cancel button and the
// darkened neighbours are left to hideUnSelectIndicator.
void BonusIcon::onUnSelect() {
  GameLocation& level = *loc();
  level.*tool_.taked = false;
  level.boosterSelectedId = level.firstColorFromChange = level.secColorToChange = -1;
  level.isBoosterActived = false;
  hideChooserButtons();
  hideShadow();
}

void BonusIcon::spend(OneMatchData::Type kind, Cell cell) {
  app()->checkOnDeleteTip();
  // After a choice the turn starts here, and ends the hint before the action pushes any stone.
  if (loc()->isBoosterActived) loc()->_level->endPathSetBooster();
  isActivated = false;
  // The unit is charged and saved before the action starts. The button keeps its old look until
  // cancelUse refreshes it, so a last unit turns into a plus there.
  --stock();
  ++(*loc().*tool_.used);
  appData()->write();

  OneMatchData match;
  match.type = kind;
  match.coordinates = {cell};
  loc()->actionHandler->parseMatchCreateActions(std::move(match));
  app()->snd->playSound(tool_.fireSound);
  cancelUse();  // the action has read what was chosen
}

void BonusIcon::awaitChoice(ScreenShadow::Layout layout, Cell target) {
  app()->checkOnDeleteTip();
  showShadow(make<ScreenShadow>(layout, target), 0);
  // The flag stays up until onUnSelect clears it, and spend reads it to know that a choice came
  // first.
  loc()->isBoosterActived = true;
  app()->snd->playSound(SoundNames::SND_SupBoosterSet);
}

void BonusIcon::showUnSelectIndicator() {
  unSelectImage_ =
      ButtonUtil::createButton("remove_boosters", "", CANCEL, bind(this, &BonusIcon::onBtnClick));
  content->addChild(unSelectImage_);
  unSelectImage_->setScale(CANCEL_START_SCALE);
  Squash::animCancelIcon(unSelectImage_);
  // txt_ exists here, since canBeArmed lets no locked button through.
  txt_->setVisible(false);
  for (const auto& other : others()) other->makeDark();
}

void BonusIcon::hideUnSelectIndicator() {
  if (unSelectImage_) {
    // The field must be null before updateTextField runs, or the number would stay hidden.
    freeTouchButton(std::exchange(unSelectImage_, nullptr));
    for (const auto& other : others()) other->makeLight();
  }
  updateTextField();
}

std::vector<Ref<BonusIcon>> BonusIcon::others() const {
  const GameLocation& level = *loc();
  std::vector<Ref<BonusIcon>> buttons{level.buttonFirstBooster, level.buttonSecondBooster,
                                      level.buttonThirdBooster, level.buttonForeBooster};
  std::erase_if(buttons, [&](const auto& button) { return !button || button.get() == this; });
  return buttons;
}

void BonusIcon::raise() {
  for (const auto& other : others())
    GameLocation::checkChildIndex(layers()->gameMenu, other->content, content);
}

void BonusIcon::showShadow(const Ref<ScreenShadow>& shadow, double fadeTime) {
  // The level's field is switched first, so it does not point to the old overlay while that one is
  // destroyed.
  if (const auto last = std::exchange(loc()->screenShad, shadow)) last->destroy();
  shadow->show(fadeTime);
  raise();
  GameLocation::checkChildIndex(layers()->gameMenu, shadow->content, content);
}

void BonusIcon::hideShadow() {
  if (const auto shadow = loc()->screenShad) shadow->hide();
}

bool BonusIcon::isTipShown() { return app()->tipManager && app()->tipManager->isTip; }

bool BonusIcon::isLesson(int ableBonus) {
  return isTipShown() && app()->tipManager->ableBonus() == ableBonus;
}

Ref<AnimTouchButton> BonusIcon::addChooser(Container& parent, const std::string& appearMovie,
                                           const std::string& hideMovie, Point position, double degrees,
                                           Callback onChosen) {
  const auto button = ButtonUtil::createAnimatedbutton(appearMovie, hideMovie, std::nullopt,
                                                       std::move(onChosen), loc()->gameJuggler);
  button->setPosition(position.x, position.y);
  button->setRotation(MMath::degToRad(degrees));
  parent.addChild(button);
  // Kept here as well as in the parent, so that destroy and hideChooserButtons can reach it.
  choosers_.push_back(button);
  return button;
}

void BonusIcon::hideChooserButtons() {
  // The list is emptied before the loop, so choosers() reports no open choice once the buttons
  // begin to hide.
  for (const auto& chooser : std::exchange(choosers_, {})) {
    chooser->setIsEnabled(false);  // a finger may be on it already
    chooser->hideButton();
  }
}
