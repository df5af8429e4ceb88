/*
 * Builds the menu screen and leads from it to the map or the settings. add() sets up music,
 * background and buttons, then decides which dialog to offer, and only at its end lets taps
 * through. A tap on either button closes that gate again, so a second tap cannot open something
 * twice. If Facebook is connected, the friends are requested as well, and their arrival may bring
 * up a dialog about those who have beaten the player.
 */
#include "map/MainMenu.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "app/Banner.h"
#include "app/Main.h"
#include "app/screens/ScreenNames.h"
#include "cloud/VornCloud.h"
#include "cloud/dialogs/BeatenDialog.h"
#include "cloud/social/FacebookConManager.h"
#include "framework/ImageUtil.h"
#include "framework/sound/MusicManager.h"
#include "framework/sound/SoundManager.h"
#include "map/LevelPackCloud.h"
#include "platform/device/AssetSet.h"
#include "rules/player/AppData.h"
#include "services/KVMobileUtils.h"
#include "shop/settings/SettingsDialog.h"
#include "shop/settings/UpdateGameDialog.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoPathTouchButton.h"
#include "ui/dialogs/NoInternetDialog.h"

namespace {
// Design units; heights above the lower edge.
constexpr int PLAY_X = 768, PLAY_ABOVE = 438;
constexpr int SETTINGS_X = 32, SETTINGS_ABOVE = 172;
constexpr double PLAY_SCALE = 1.5, SETTINGS_SCALE = 0.76;
}  // namespace

MainMenu::MainMenu() : Screen(ScreenNames::MAIN_MENU) {}

void MainMenu::add() {
  Screen::add();
  app()->mus->playLoop(SoundManager::getMusic(SoundManager::MUSIC_MENU));
  createBack();
  createButtons();
  app()->showCantSaveDialog();
  // The connection is resumed only if it exists but its data has not been loaded yet, and not for
  // a player marked as a cheater.
  if (cloud()->isFacebookConnected() && !cloud()->wasFBLoaded() && !appData()->isCheater())
    app()->facebookMan->resumeConnect("MainMenu");
  // A due update comes first. The Facebook offer is made only if no dialog is open by now, so it
  // does not pile up on one shown earlier in add().
  if (UpdateGameDialog::isDue())
    addDialog(make<UpdateGameDialog>(Main::newVersionNum, Main::isUpdateForced));
  else if (dialogs().empty())
    app()->facebookMan->tryShowConnectFacebookDialog();
  isAllEnabled_ = true;
}

void MainMenu::createBack() {
  const auto back = ImageUtil::createImage(assets()->atlas("main_menu"), "bg_main_m");
  // Width and height are set separately, so the picture fills the stage whatever its proportions.
  back->setWidth(Main::stageWidth);
  back->setHeight(Main::stageHeight);
  content->addChild(back);
  const auto car = ImageUtil::createLoopPlayMovie("car_mc", app()->animMainMenu);
  car->setPosition(Main::stageWidth / 2, Main::stageHeight / 2);
  // The movie moves only while a clock drives it; adding it to the content merely makes it
  // visible.
  mainClock().add(car);
  content->addChild(car);
}

// Shared by createButtons() and alignToBanner(), so both agree on the place. If adaptSize() left
// numbers unchanged, a stage 2048 high with a banner of 100 would give 2048 - 172 - 100 = 1776.
double MainMenu::settingsY() const { return Main::stageHeight - adaptSize(SETTINGS_ABOVE) - bannerHeight(); }

void MainMenu::createButtons() {
  // Drops buttons of an earlier call, so building again does not leave two sets. On the first call
  // the pointers are still null, which freeTouchButton() has to accept.
  releaseButtons();
  playButton_ = ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_PLAY,
                                                std::nullopt, bind(this, &MainMenu::onPressPlayGameTouched),
                                                0xFFFFFF, false, 1, false);
  playButton_->setScale(PLAY_SCALE);
  // The pivot is set before the position, so PLAY_X and PLAY_ABOVE give the place of that pivot.
  playButton_->alignPivot();
  playButton_->setPosition(adaptSize(PLAY_X), Main::stageHeight - adaptSize(PLAY_ABOVE) - bannerHeight());
  content->addChild(playButton_);

  if (cloud()->isFacebookConnected()) {
    // Listening starts before the request, so an answer that comes during the call is heard.
    EventSender::addLis(cloud()->Event_FB_FriendsPicturesLoaded, bind(this, &MainMenu::onFBFriendsAreLoaded));
    cloud()->getAllFriends();
  }

  settingsButton_ = ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_BLUE, ButtonUtil::ICON_TONE_OPTIONS,
                                                    std::nullopt, bind(this, &MainMenu::onSettingsHandler));
  settingsButton_->setScale(SETTINGS_SCALE);
  settingsButton_->setPosition(adaptSize(SETTINGS_X), settingsY());
  content->addChild(settingsButton_);
}

void MainMenu::onFBFriendsAreLoaded() {
  // One answer is enough: without this, a later load of friends would open the dialog again.
  stopWaitingForFriends();
  if (!cloud()->getFiendsBeatenYou().empty()) addDialog(make<BeatenDialog>());
}

void MainMenu::stopWaitingForFriends() {
  // Removal works by an equal bind, so object and method must be the same as in createButtons().
  // destroy() also calls this when nothing was registered or the answer has already come.
  EventSender::remLis(cloud()->Event_FB_FriendsPicturesLoaded, bind(this, &MainMenu::onFBFriendsAreLoaded));
}

void MainMenu::onPressPlayGameTouched() {
  if (!isAllEnabled_) return;
  // Not set back here, since the screen is about to be replaced.
  isAllEnabled_ = false;
  playButton_->setIsEnabled(false);
  app()->snd->playSound(SoundManager::SND_CLICK);
  // Nothing after this touches a member, as the menu may already be on its way out.
  app()->changeScreen(make<LevelPackCloud>());
  KVMobileUtils::showFullscreenAd(KVMobileUtils::ADLOCATION_ACTIVATE);
}

void MainMenu::onSettingsHandler() {
  if (!isAllEnabled_) return;
  // Stays false while the settings are open; onRemoveDialog() sets it back.
  isAllEnabled_ = false;
  app()->snd->playSound(SoundManager::SND_CLICK);
  addDialog(make<SettingsDialog>());
}

void MainMenu::onRemoveDialog(const Ref<Dialog>& dialog) {
  // Closing one of these two kinds gives the buttons back. Other dialogs leave the gate as it is,
  // and the base class hears of all of them.
  if (std::dynamic_pointer_cast<NoInternetDialog>(dialog) ||
      std::dynamic_pointer_cast<SettingsDialog>(dialog))
    isAllEnabled_ = true;
  Screen::onRemoveDialog(dialog);
}

// Uses the button unchecked, so it may be called only between createButtons() and
// releaseButtons().
void MainMenu::alignToBanner() { settingsButton_->setY(settingsY()); }

void MainMenu::releaseButtons() {
  freeTouchButton(std::exchange(playButton_, nullptr));
  freeTouchButton(std::exchange(settingsButton_, nullptr));
}

void MainMenu::destroy() {
  // The cloud's signal holds a handler bound to this screen, so it is taken off before anything is
  // released.
  stopWaitingForFriends();
  releaseButtons();
  Screen::destroy();
}
