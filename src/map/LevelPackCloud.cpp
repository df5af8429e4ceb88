#include "map/LevelPackCloud.h"

#include "app/Application.h"
#include "app/screens/ScreenNames.h"
#include "framework/sound/SoundManager.h"
#include "map/MainMenu.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoPathTouchButton.h"

LevelPackCloud::LevelPackCloud(bool, int, bool, bool) : Screen(ScreenNames::LEVEL_PACK) {}

void LevelPackCloud::add() {
  Screen::add();
  createBackGround();
  homeButton_ = ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_BLUE, ButtonUtil::ICON_TONE_HOME,
                                                Point{32, 32}, bind(this, &LevelPackCloud::onHome));
  content->addChild(homeButton_);
}

void LevelPackCloud::onHome() {
  homeButton_->setIsEnabled(false);
  app()->snd->playSound(SoundManager::SND_CLICK);
  app()->changeScreen(make<MainMenu>());
}

void LevelPackCloud::destroy() {
  freeTouchButton(std::exchange(homeButton_, nullptr));
  Screen::destroy();
}
