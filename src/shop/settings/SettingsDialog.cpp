/*
 * Runs the settings window: it picks a back that fits the available rows, has SettingsControls
 * fill it, and answers the buttons. Controls are not updated in place; a change of language,
 * account or purchases makes createControls() build them anew. Most actions block input first and
 * open a popup, and onPopupEnded() gives the input back. The same method catches up on a purchase
 * made meanwhile.
 */
#include "shop/settings/SettingsDialog.h"

#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "cloud/VornCloud.h"
#include "cloud/social/FacebookConManager.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/DoubleTextField.h"
#include "map/LevelPackCloud.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "shop/packs/CheaterDialog.h"
#include "shop/packs/DiamondsDialog.h"
#include "shop/settings/LanguageChangeDialog.h"
#include "shop/settings/SettingsControls.h"
#include "shop/settings/SupportPopupDialog.h"
#include "ui/dialogs/YesNoInformationDialog.h"

namespace {

// Design units.
constexpr int WIDTH = 1008, HEIGHT = 1346, SHORT_HEIGHT = 1000;
constexpr Point CLOSE_PLACE{886, 4};
constexpr double REMOVE_ADS_DELAY = 0.2;  // seconds
constexpr const char* BACK_WITHOUT_ADS = "settings_dialog_2Mc";

}  // namespace

void SettingsDialog::build() {
  BaseDialog::build();
  // The back must match the rows that SettingsControls will create: full with the ads row, without
  // it if only the social row is left, short if neither is there.
  if (SettingsControls::offersRemoveAds())
    dropIn("settings_dialogMc", WIDTH, HEIGHT);
  else if (VornCloud::isSocialAvailable())
    dropIn(BACK_WITHOUT_ADS, WIDTH, HEIGHT);
  else
    dropIn("settings_dialog_shortMc", WIDTH, SHORT_HEIGHT);
}

void SettingsDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  createTitle(Language::TITLE_SETTINGS);
  createControls();
  if (const auto button = controls_->removeAdsButton) {
    // Only the button of the first build is held back like this; when createControls() runs again,
    // the new one is visible at once.
    button->setVisible(false);
    addDelayedCall(mainClock(), REMOVE_ADS_DELAY, bind(this, &SettingsDialog::showRemoveAds));
  }
  addCloseButton(bind(this, &SettingsDialog::onClose), CLOSE_PLACE);
  initButtonsShow();
  setIsAllEnabled(true);
  openMarkizAnimation("ui_markiz_options2_anim");
}

void SettingsDialog::createControls() {
  if (controls_) controls_->destroy();
  // The panel height is kept in screen units, while SettingsControls reckons in design units.
  controls_ = make<SettingsControls>(
      WIDTH, static_cast<int>(deAdaptsize(height_)),
      SettingsControls::Handlers{.language = bind(this, &SettingsDialog::onLanguage),
                                 .social = bind(this, &SettingsDialog::onSocial),
                                 .privacy = bind(this, &SettingsDialog::onPrivacy),
                                 .clear = bind(this, &SettingsDialog::onClear),
                                 .support = bind(this, &SettingsDialog::onSupport),
                                 .removeAds = bind(this, &SettingsDialog::onRemoveAds)});
  panel_->addChild(controls_->content);
}

void SettingsDialog::showRemoveAds() {
  // The button is looked up again because the controls may have been rebuilt during the delay,
  // perhaps without it.
  const auto button = controls_->removeAdsButton;
  if (!button) return;
  button->setVisible(true);
  mainClock().add(ImageUtil::createOPSampleMovieContRemove("leaderboard_fb_opening_sample",
                                                           app()->menuAnimLib, button, controls_->content));
}

void SettingsDialog::tryRemoveNoAds() {
  // Returns while the controls do not exist yet, when there is no button to remove, or when ads
  // can still be removed. Once the controls are rebuilt the button is gone, so calls from both
  // onAnyBuyHandler() and onPopupEnded() do the work once.
  if (!controls_ || !controls_->removeAdsButton || SettingsControls::offersRemoveAds()) return;
  createControls();
  freeMovieOC(dialogBackMovie_, panel_);
  // This back is taken even without a social row, because it has the height of the one it
  // replaces; the short one would not fit the panel.
  createDialog(BACK_WITHOUT_ADS, true);
  // Goes straight to the end of the movie, as the dialog is already in place.
  dialogBackMovie_->goTo(Movie::LAST_FRAME);
}

void SettingsDialog::openPopup(const Ref<Dialog>& popup) {
  setBlackToFront();
  // Every popup opened here must report its end, since onPopupEnded() is what enables the dialog
  // again and moves the black back behind it.
  popup->removeEvent.addListener(bind(this, &SettingsDialog::onPopupEnded));
  currentScreen()->addDialog(popup);
}

void SettingsDialog::onPopupEnded() {
  setIsAllEnabled(true);
  tryRemoveNoAds();
  setBlackToBack();
}

void SettingsDialog::onLanguage() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  if (!isAllEnabled()) return;
  // Stops a second press from opening another chooser; onPopupEnded() undoes it.
  setIsAllEnabled(false);
  const auto chooser = make<LanguageChangeDialog>();
  chooser->Event_ChangeLang.addListener(bind(this, &SettingsDialog::updateLanguage));
  openPopup(chooser);
}

void SettingsDialog::updateLanguage(const Ref<LanguageChangeDialog>& chooser, int language) {
  chooser->startRem();
  // The language has to be switched before the map, the title and the controls are refreshed,
  // because they take their texts from it. at() throws for an unknown index.
  Language::languageVec.at(language)();
  appData()->currLanguage = language;
  appData()->write();
  // The settings can also be open on a screen other than the map; the cast then gives null and
  // there is nothing to refresh.
  if (const auto map = std::dynamic_pointer_cast<LevelPackCloud>(currentScreen())) map->updateButtons();
  dialogTitle_->setText(Language::getText(Language::TITLE_SETTINGS));
  createControls();
}

void SettingsDialog::onSocial() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  if (!isAllEnabled() || CheaterDialog::refuses()) return;
  app()->facebookMan->switchAccount("Settings", shared(this), bind(this, &SettingsDialog::onSocialStatus));
}

void SettingsDialog::onSocialStatus(const std::string& status) {
  // The social button is built anew, so that it shows the account as it is after the switch.
  createControls();
  facebookEventChanger(status);
}

void SettingsDialog::onRemoveAds() {
  if (!takePress()) return;
  if (const auto shop = DiamondsDialog::open())
    shop->removeEvent.addListener(bind(this, &SettingsDialog::onPopupEnded));
  else
    setIsAllEnabled(true);
}

void SettingsDialog::onSupport() {
  if (takePress()) openPopup(make<SupportPopupDialog>());
}

void SettingsDialog::onPrivacy() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  KVMobileUtils::openPrivacyPolicy();
}

void SettingsDialog::onClear() {
  if (!takePress()) return;
  const auto question = make<YesNoInformationDialog>(Language::getText(Language::TITLE_Warning),
                                                     Language::getText(Language::TXT_ClearAllData));
  question->EVENT_Yes.addListener(bind(this, &SettingsDialog::clearProgress));
  openPopup(question);
}

// Runs only after a yes to the question of onClear(). The data is saved after it has been cleared,
// and the screen is reloaded last, so that it starts from the empty progress.
void SettingsDialog::clearProgress() {
  appData()->clear();
  cloud()->clearProgress();
  appData()->write();
  reloadScreen();
}

void SettingsDialog::destroy() {
  if (controls_) std::exchange(controls_, nullptr)->destroy();
  BaseDialog::destroy();
}
