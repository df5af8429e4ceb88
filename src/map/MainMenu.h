#pragma once
#include "app/screens/Screen.h"

class TouchButton;

// The first screen of a returning player: Play leads to the map, the other button to the settings.
class MainMenu : public Screen {
 public:
  MainMenu();
  void add() override;
  void onRemoveDialog(const Ref<Dialog>& dialog) override;
  void alignToBanner() override;
  void destroy() override;

 private:
  void createBack();
  void createButtons();
  void onPressPlayGameTouched();
  void onSettingsHandler();
  void onFBFriendsAreLoaded();
  void stopWaitingForFriends();
  void releaseButtons();
  double settingsY() const;

  Ref<TouchButton> playButton_, settingsButton_;
  bool isAllEnabled_ = false;
};
