/*
 * Takes a login from the leaderboard's button through to a refreshed ranking, as a chain of
 * listeners that are removed once they have served. start() waits for the login and its status; a
 * good status leads to succeed(), on the map after a change of screen. From there the friends are
 * loaded, then their scores, and at last the dialog redraws its board. The first listeners are
 * added with bind, the later ones with hold, so that the chain can outlive its cell.
 */
#include "cloud/dialogs/LeaderBoardConnect.h"

#include "app/Application.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/LevelScreen.h"
#include "app/screens/ScreenManager.h"
#include "cloud/VornCloud.h"
#include "cloud/social/FacebookConManager.h"
#include "map/LevelPackCloud.h"
#include "rules/player/AppData.h"
#include "ui/dialogs/BaseDialog.h"
#include "ui/dialogs/FBSuccConnPopUpDialog.h"

namespace {
constexpr double WAIT_FOR_LOGIN = 15, WAIT_FOR_STATUS = 5;  // seconds
}

void LeaderBoardConnect::start() {
  const auto manager = app()->facebookMan;
  app()->gameBlocker->createBlock(WAIT_FOR_LOGIN, true);
  // Both listeners are in place before tryFBConnect(), so even an answer given at once is heard.
  EventSender::addLis(manager->EVENT_SUCCESS_CON, bind(this, &LeaderBoardConnect::onLoggedIn));
  EventSender::addLis(manager->EVENT_UPDATE, bind(this, &LeaderBoardConnect::onStatus));
  manager->tryFBConnect("Leaderboard");
}

void LeaderBoardConnect::onLoggedIn() {
  app()->gameBlocker->destroyBlock(true);
  EventSender::remLis(app()->facebookMan->EVENT_SUCCESS_CON, bind(this, &LeaderBoardConnect::onLoggedIn));
  onAccountChanged_();
  app()->gameBlocker->createBlock(WAIT_FOR_STATUS, true);
}

void LeaderBoardConnect::onStatus(Object*, const std::string& status) {
  // The login listener goes here too, in case the status comes without onLoggedIn() having run.
  EventSender::remLis(app()->facebookMan->EVENT_SUCCESS_CON, bind(this, &LeaderBoardConnect::onLoggedIn));
  EventSender::remLis(app()->facebookMan->EVENT_UPDATE, bind(this, &LeaderBoardConnect::onStatus));
  const auto overlay = app()->gameBlocker;
  isRewardDue_ = status == FacebookConManager::SUCCESS_REWARD;
  if (!isRewardDue_ && status != FacebookConManager::SUCCESS_CONNECT) {
    onAccountChanged_();  // a login may have been taken back
    return overlay->destroyBlock();
  }
  if (overlay->isNoInternBeen()) return overlay->destroyBlock(true, true);

  overlay->destroyBlock(true);
  const auto screen = currentScreen();
  if (std::dynamic_pointer_cast<LevelPackCloud>(screen)) {
    // Added before the change is asked for. succeed() then works on the new screen, not on the one
    // about to go.
    EventSender::addLis(app()->screenManager->onChangeEvent,
                        hold(this, &LeaderBoardConnect::onScreenChanged));
    app()->changeScreen(make<LevelPackCloud>());
  } else if (std::dynamic_pointer_cast<LevelScreen>(screen)) {
    succeed(*screen);
  }
}

void LeaderBoardConnect::onScreenChanged(Object*, const Ref<Screen>& screen) {
  EventSender::remLis(app()->screenManager->onChangeEvent, bind(this, &LeaderBoardConnect::onScreenChanged));
  succeed(*screen);
}

void LeaderBoardConnect::succeed(Screen& screen) {
  if (isRewardDue_)
    cloud()->tryAddFBReward();
  else
    screen.addDialog(make<FBSuccConnPopUpDialog>());
  // The cell may be gone by now.
  EventSender::addLis(cloud()->Event_FB_FriendsPicturesLoaded,
                      hold(this, &LeaderBoardConnect::onFriendsLoaded));
  cloud()->getAllFriends();
}

void LeaderBoardConnect::onFriendsLoaded() {
  const auto client = cloud();
  // With no friends yet the listener stays, so a later load can still carry on from here.
  if (client->friendsData.empty()) return;
  EventSender::remLis(client->Event_FB_FriendsPicturesLoaded,
                      bind(this, &LeaderBoardConnect::onFriendsLoaded));
  EventSender::addLis(client->Event_FriendsLevelsScoresLoaded,
                      hold(this, &LeaderBoardConnect::onScoresLoaded));
  // Asks for one less than levelNum: level 12 goes out as 11.
  client->getCloudScoresByLevelNumWithinFriends(appData()->levelNum - 1, client->friendIds());
}

void LeaderBoardConnect::onScoresLoaded() {
  EventSender::remLis(cloud()->Event_FriendsLevelsScoresLoaded,
                      bind(this, &LeaderBoardConnect::onScoresLoaded));
  // The weak reference doesn't keep the dialog while the scores load. If it has gone by then,
  // nothing is redrawn.
  if (const auto dialog = dialog_.lock(); dialog && !dialog->isDisposed()) dialog->updateLeaderBoard();
}
