// Connecting, inviting and ranking as a player sees them. With PICTURES=folder the screens are written there.
#include <filesystem>

#include "CloudTest.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/LevelScreen.h"
#include "cloud/dialogs/BeatenDialog.h"
#include "cloud/dialogs/CheckBox2.h"
#include "cloud/dialogs/FacebookDialog.h"
#include "cloud/social/FacebookConManager.h"
#include "flow/CompleteDialog.h"
#include "flow/DefeatDialog.h"
#include "flow/PreLevelDialog.h"
#include "map/LevelPackCloud.h"
#include "map/MainMenu.h"
#include "platform/data/Calendar.h"
#include "platform/data/Storage.h"
#include "platform/display/ScrollArea.h"
#include "platform/display/TextField.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/player/Language.h"
#include "shop/packs/CheaterDialog.h"
#include "shop/rewards/BatchDialog.h"
#include "support/Pictures.h"
#include "support/RunningGame.h"
#include "ui/buttons/TouchButton.h"
#include "ui/dialogs/FBSuccConnPopUpDialog.h"
#include "ui/dialogs/NoInternetDialog.h"
#include "ui/dialogs/YesNoInformationDialog.h"

namespace {

using testing::IsSupersetOf;

// The leaderboard of a dialog.
struct Strip {
  Ref<ScrollArea> area() const { return all<ScrollArea>(*dialog->content).at(0); }
  Ref<TouchButton> button() const { return all<TouchButton>(*area()).at(0); }
  // Place and name of every person.
  Texts people() const {
    Texts found;
    // The last child is left out, as it is not a person: with four people on the strip it is the
    // one at index 4.
    for (int i = 0; i < area()->content()->childCount() - 1; ++i) {
      const auto texts = all<TextField>(static_cast<Container&>(*area()->content()->childAt(i)));
      found.push_back(texts.at(0)->text() + texts.at(1)->text());
    }
    return found;
  }

  Ref<Dialog> dialog;
};

// A running game with a scripted backend and network, set to level 5. The manager's success event
// and its status updates go into one list, so a test can check their order and that a connect ends
// in a single status. The counter at 0 makes the first chance for an offer succeed.
struct SocialGame : RunningGame {
  explicit SocialGame(int width = 640, int height = 1136) : RunningGame(width, height) {
    data()->setMaxDoneLevel(5);
    data()->fbCounter = 0;
    data()->levelNum = 5;
    manager()->EVENT_SUCCESS_CON.addListener([this] { statuses.push_back("logged in"); });
    manager()->EVENT_UPDATE.addListener(
        [this](Object*, const std::string& status) { statuses.push_back(status); });
  }
  ~SocialGame() { EXPECT_THAT(driver.errors(), IsEmpty()); }

  // Only what has reached the device is left.
  void dieAndPlayAgain() {
    namespace fs = std::filesystem;
    const fs::path saved = storage().folder(), atDeath = saved.string() + " at death";
    // Copied before quit(), because quitting may save more than a sudden end would have. The copy
    // then replaces the folder and is opened before the game starts again.
    fs::copy(saved, atDeath, fs::copy_options::recursive);
    quit();
    fs::remove_all(saved);
    fs::rename(atDeath, saved);
    storage().open(saved);
    play();
  }
  template <class D>
  Ref<D> waitFor() {
    // The dialog alone is not enough: taps are only useful once the gate is gone too. The 90
    // frames after it let the dialog come to rest.
    EXPECT_TRUE(driver.until([] { return screen() && screen()->isHaveDialog<D>() && !game()->gate; }, 600));
    driver.step(90);
    return screen()->getDialog<D>();
  }
  // Of level 5.
  template <class D = PreLevelDialog>
  Strip openStrip(const Ref<D>& dialog = make<PreLevelDialog>(5)) {
    open(dialog);
    waitFor<D>();
    return {dialog};
  }
  void loadScores() {
    // Scores are indexed from 0, so 4 stands for level 5, as in data()->scores[4].
    cloud()->getCloudScoresByLevelNumWithinFriends(4, cloud()->friendIds());
    backend.settle();
  }
  static Texts texts(const Container& container) {
    Texts found;
    for (const auto& field : all<TextField>(container)) found.push_back(field->text());
    return found;
  }
  static Ref<VornCloud> cloud() { return VornCloud::instance(); }
  static Ref<AppData> data() { return game()->data; }
  static Ref<FacebookConManager> manager() { return game()->facebookMan; }

  TestBackend backend{driver};
  Ref<ScriptedSocial> social = ScriptedSocial::install(*this);
  Texts statuses;
};

struct ConnectTest : testing::Test, SocialGame {};

TEST_F(ConnectTest, TheOfferComesAtEveryThirdChanceUntilItIsSilenced) {
  std::vector<int> counters;
  for (int chance = 0; chance < 7; ++chance) {
    clear();
    // An offer sets the counter to 3, and each chance lowers it: 3, 2, 1, and the next one would
    // reach 0, offers again and is back at 3.
    EXPECT_EQ(manager()->tryShowConnectFacebookDialog(), chance % 3 == 0);
    counters.push_back(data()->fbCounter);
  }
  EXPECT_THAT(counters, ElementsAre(3, 2, 1, 3, 2, 1, 3));

  const auto offer = waitFor<FacebookDialog>();
  // Ticking the box and then closing with the last button silences the offer. The counter rests at
  // 3 from then on, until clearProgress() lets the next chance lower it to 2.
  driver.tap(*offer->checkBox->content);
  driver.tap(*all<TouchButton>(*offer->content).back());
  ASSERT_TRUE(driver.until([] { return screen()->dialogs().empty(); }));
  EXPECT_FALSE(manager()->tryShowConnectFacebookDialog());
  EXPECT_EQ(data()->fbCounter, 3);
  cloud()->clearProgress();
  manager()->tryShowConnectFacebookDialog();
  EXPECT_EQ(data()->fbCounter, 2);
}

TEST_F(ConnectTest, WithoutANetworkNothingIsOfferedAndNobodyWaits) {
  phone().social = make<SocialNetwork>();
  EXPECT_FALSE(manager()->tryShowConnectFacebookDialog());
  EXPECT_THAT(all<ScrollArea>(*openStrip().dialog->content), IsEmpty());
  manager()->tryFBConnect("MainMenu");
  // The failure must not arrive within the call but within the next two frames, so a caller can
  // finish its own work first.
  EXPECT_THAT(statuses, IsEmpty());
  driver.step(2);
  EXPECT_THAT(statuses, ElementsAre("FB_Failed"));
  EXPECT_FALSE(manager()->isFacebookAction);
}

TEST_F(ConnectTest, EveryConnectEndsInOneStatus) {
  const auto failsAfter = [this](int reads) {
    backend.modeOf = [reads](const HttpRequest& request) mutable {
      // Lets the first reads pass and refuses all after them. With 1, the first query sees 1 and
      // is answered, the second sees 0 and is refused. Each case gets its own count.
      return kindOf(request) == "GET Player" && reads-- <= 0 ? TestBackend::refuses : TestBackend::answers;
    };
  };
  const Texts failed = {"logged in", "FB_Failed"}, good = {"logged in", "FB_Success_REWARD"};
  const std::pair<std::function<void()>, Texts> cases[] = {
      {[&] { social->nextLogin = ScriptedSocial::Login::isCancelled; }, {"FB_Failed"}},
      {[&] { social->failsProfile = true; }, failed},
      {[&] { failsAfter(0); }, failed},  // the account's players
      {[&] { failsAfter(1); }, failed},  // the own row
      {[&] { failsAfter(2); }, failed},  // the merge
      {[&] { cloud()->state().playerId.clear(), backend.mode = TestBackend::offline; }, failed},
      {[&] { social->hasLogin = true; }, good},
      {[&] { driver.deactivate(); }, good}};
  for (const auto& [prepare, expected] : cases) {
    SCOPED_TRACE(&prepare - &cases[0].first);
    // Cases change the backend and the network, so everything is put back before the next one
    // prepares itself.
    backend.mode = TestBackend::answers;
    backend.modeOf = nullptr;
    social->nextLogin = ScriptedSocial::Login::succeeds;
    social->hasLogin = social->failsProfile = false;
    prepare();
    manager()->tryFBConnect("Settings");
    driver.wait(1);
    // Needed for the case that deactivates the program: its signals wait for the activation. For
    // the others it changes nothing.
    driver.activate();
    driver.step(2);
    EXPECT_EQ(std::exchange(statuses, {}), expected);
    EXPECT_FALSE(manager()->isFacebookAction);
  }
}

TEST_F(ConnectTest, TheOfferConnectsEvenAfterItsOverlayHasRunOut) {
  changeTo(make<MainMenu>());
  const auto offer = waitFor<FacebookDialog>();
  social->nextLogin = ScriptedSocial::Login::staysOpen;
  // Taps at 0, 4 and 8 seconds make two logins, because the overlay blocks the second tap and has
  // run out by the third.
  for (int tap = 0; tap < 3; ++tap) {  // the second meets the overlay
    driver.tap(*offer->connectButton);
    driver.step(4 * 60);
  }
  EXPECT_EQ(social->logins, 2);
  // The login ends long after the first tap, and the offer still has to close, pay the reward and
  // load the picture.
  social->finishLogin();
  EXPECT_TRUE(waitFor<BatchDialog>());
  EXPECT_TRUE(offer->isDisposed());
  EXPECT_EQ(backend.player().flag("fbReward"), true);
  EXPECT_TRUE(data()->profilePictureBitmap);
}

TEST_F(ConnectTest, TheDevelopersLoginLinksOnlyAnAccountThatIsKnown) {
  cloud()->cheat_LoggedIn();
  EXPECT_FALSE(cloud()->isFacebookConnected());
  // With an id in the state the same call links the player, without any login at the network.
  cloud()->state().facebookUserId = "me";
  cloud()->cheat_LoggedIn();
  backend.settle();
  EXPECT_TRUE(cloud()->isFacebookConnected() && cloud()->wasFBLoaded());
  EXPECT_EQ(backend.player().text("fbId"), "me");
}

TEST_F(ConnectTest, ALockedAccountCannotConnect) {
  data()->setIsCheater(true);
  EXPECT_EQ(manager()->tryConnectDisconnect("Settings"), "connect");
  EXPECT_TRUE(waitFor<CheaterDialog>());
  EXPECT_EQ(all<TouchButton>(*screen()->lastDialog()->content).size(), 1u) << "no mail, no support button";
  // A sum of three things that must all be zero: logins, statuses and the flag of a running
  // action.
  EXPECT_EQ(social->logins + statuses.size() + manager()->isFacebookAction, 0u);
}

TEST_F(ConnectTest, ALogoutIsConfirmedFirstAndSaysWhenItFails) {
  social->connect(driver);
  backend.mode = TestBackend::offline;
  // "No" comes first and must leave the login alone, otherwise "Yes" would have nothing to log out
  // from. With the backend offline, "Yes" ends in a failure and the progress stays.
  for (const char* answer : {"BTN_No", "BTN_Yes"}) {
    EXPECT_EQ(manager()->tryConnectDisconnect("Settings"), "confirm");
    for (const auto& button : all<TouchButton>(*waitFor<YesNoInformationDialog>()->content))
      if (texts(*button) == Texts{Language::getText(answer)}) driver.tap(*button);
    driver.step(90);
  }
  EXPECT_THAT(statuses, ElementsAre("FB_STAY_CLEAR", "FB_LOGOUT_FAILED"));
  EXPECT_TRUE(screen()->isHaveDialog<NoInternetDialog>());
  EXPECT_EQ(data()->maxDoneLevel(), 5);

  // Without a player there is nothing to ask the backend, so the status is there right after the
  // call, with no frame in between.
  cloud()->state().playerId.clear();  // this one answers within the call
  manager()->onConfirmLogOut();
  EXPECT_EQ(statuses.back(), "FB_LOGOUT");
  EXPECT_FALSE(manager()->isFacebookAction);
  EXPECT_EQ(data()->maxDoneLevel(), 5) << "no account has it";
}

TEST_F(ConnectTest, ALogoutFirstHandsOverWhatTheBackendLacks) {
  social->connect(driver);
  const std::string account = *cloud()->playerId();
  backend.mode = TestBackend::offline;
  // Index 6 is level 7. The backend is offline, so score, stars and the new level exist only on
  // the phone when the logout begins.
  data()->scores[6] = 700;
  data()->stars[6] = 3;
  data()->setMaxDoneLevel(7);
  cloud()->logVictory({.levelNum = 7, .maxDoneLevel = 7});
  backend.settle();
  // First the scores are refused, then the player's row; either one stops the logout and keeps
  // level 7. Only the last round, with nothing refused, may reset the phone to 0.
  for (const std::string lost : {"POST batch", "PUT Player", ""}) {
    backend.modeOf = [&](const HttpRequest& request) {
      return kindOf(request) == lost ? TestBackend::refuses : TestBackend::answers;
    };
    manager()->onConfirmLogOut();
    backend.settle();
    EXPECT_EQ(statuses.back(), lost.empty() ? "FB_LOGOUT" : "FB_LOGOUT_FAILED");
    EXPECT_EQ(data()->maxDoneLevel(), lost.empty() ? 0 : 7);
  }
  const Value player = Value::object({{"playerId", Rows::pointer(account)}});
  EXPECT_EQ(pick(backend.rows("LevelData", player).at(0), {"levelNum", "scores", "stars"}),
            R"({"levelNum":6,"scores":700,"stars":3})");
  EXPECT_EQ(backend.rows("Player", Value::object({{"objectId", account}})).at(0)["maxDoneLevel"].toInt(), 7);
}

TEST_F(ConnectTest, AWinDuringASlowLogoutIsNotLeftBehind) {
  social->connect(driver);
  backend.modeOf = [](const HttpRequest& request) {
    // Holds the logout at the creation of the next player, which leaves time for a win.
    return kindOf(request) == "POST Player" ? TestBackend::silent : TestBackend::answers;
  };
  manager()->onConfirmLogOut();
  backend.settle();
  data()->scores[2] = 300;  // better than before, at a level that was won long ago
  // The highest level stays 5, so comparing levels alone would miss this win. The better score has
  // to be enough to call the logout off.
  cloud()->logVictory({.levelNum = 3, .maxDoneLevel = 5});
  backend.modeOf = nullptr;
  backend.settle();
  EXPECT_EQ(statuses.back(), "FB_LOGOUT_FAILED");
  EXPECT_EQ(data()->scores[2], 300);
}

TEST(Connect, AGameThatEndsDuringALoginFinishesItInTheNextRun) {
  // The game is cut off at different stages of the login, from 2 frames after the tap to more than
  // 6 seconds.
  for (const int frames : {2, 6, 12, 60, 400}) {
    SCOPED_TRACE(frames);
    SocialGame game;
    game.changeTo(make<MainMenu>());
    game.driver.tap(*game.waitFor<FacebookDialog>()->connectButton);
    game.driver.step(frames);
    // The first run after the end is offline and can finish nothing, so it is not checked. The
    // second has to complete the login, and the third must not pay again: 50 + 18 = 68 both times.
    for (const auto mode : {TestBackend::offline, TestBackend::answers, TestBackend::answers}) {
      game.backend.mode = mode;
      game.dieAndPlayAgain();
      game.driver.step(8 * 60);
      if (mode == TestBackend::offline) continue;
      EXPECT_EQ(pick(game.backend.player(), {"fbId", "name", "fbReward", "diamonds"}),
                R"({"fbId":"me","name":"Robin","fbReward":true,"diamonds":68})");
    }
  }
}

TEST_F(ConnectTest, ALogoutKeepsAPlayerWhomNoLoginWouldFindAgain) {
  social->connect(driver);  // its id stays in the cache
  manager()->onConfirmLogOut();
  backend.settle();
  const auto player = cloud()->playerId();
  // Something to lose: level 12 and 50 + 100 = 150 diamonds on a player that is not linked to the
  // account yet.
  data()->setMaxDoneLevel(12);
  backend.setDiamonds(50, 100);

  social->userId = "another";
  for (const bool hasProfile : {false, true}) {
    SCOPED_TRACE(hasProfile ? "the link fails during the logout" : "the profile has failed");
    social->failsProfile = !hasProfile;
    backend.modeOf = [this](const HttpRequest& request) {
      // Reads the mode when a request comes, so the changes below also apply to links that are
      // tried later.
      return kindOf(request) == "PUT Player" ? backend.mode : TestBackend::answers;
    };
    // The link stays unanswered, so the logout begins while the client is connected but its player
    // does not carry the account's id.
    backend.mode = TestBackend::silent;
    manager()->tryFBConnect("Settings");
    backend.settle();
    ASSERT_TRUE(cloud()->isFacebookConnected());
    manager()->onConfirmLogOut();
    backend.mode = hasProfile ? TestBackend::refuses : TestBackend::answers;
    backend.settle();
    EXPECT_EQ(statuses.back(), "FB_LOGOUT");
    EXPECT_FALSE(cloud()->isFacebookConnected() || social->hasLogin);
    // The logout succeeds but keeps the same player. A new one would leave these diamonds on a row
    // that no later login could find.
    EXPECT_EQ(cloud()->playerId(), player);
    EXPECT_EQ(data()->maxDoneLevel(), 12);
    EXPECT_EQ(cloud()->diamonds(), 150);
  }
}

TEST_F(ConnectTest, TheRankingIsInOrderWhateverCameFirst) {
  // The own 500 ties with b and c: the player comes before them, and b before c. The friend with
  // 900 is added last and connected again, yet has to stand first.
  data()->scores[4] = 500;
  for (const auto& [id, score] : {std::pair{"b", 500}, {"c", 500}})
    social->addFriend(id, id, 9, {{5, score}});
  social->connect(driver);
  loadScores();
  social->addFriend("a", "a", 9, {{5, 900}});
  social->connect(driver);
  loadScores();
  const Strip strip = openStrip();
  EXPECT_THAT(strip.people(), ElementsAre("1a", "2" + Language::getText("you"), "3b", "4c"));
  EXPECT_EQ(strip.area()->content()->childAt(4)->x(), DeviceAdapt::adaptSize(908));

  driver.tap(*strip.button());
  EXPECT_THAT(social->invitations, ElementsAre("Quenzel 3: " + Language::getText("invite_desc")));
}

TEST_F(ConnectTest, AConnectFromTheLeaderboardOfTheMapEndsOnANewMap) {
  cloud()->dontShowFBDialofAgain();
  // The account already has a player whose reward is paid, so the login moves to it and ends in
  // the plain success dialog, not in the one with the reward.
  backend.add("Player", parseJson(R"({"fbId":"me","fbActive":true,"fbReward":true})"));
  social->addFriend("ann", "Ann", 9, {{5, 900}});
  cloud()->lastSmartDailyBonusDate = now();
  changeTo(make<LevelPackCloud>());
  driver.step(120);
  const auto map = screen();
  driver.tap(*openStrip().button());
  EXPECT_TRUE(waitFor<FBSuccConnPopUpDialog>());
  // The map has to be rebuilt for the other player, and by then the friend's score for level 5
  // must be loaded.
  EXPECT_NE(screen(), map);
  EXPECT_EQ(cloud()->getPreLoadedScoreDataByLevel(4).size(), 1u);
  // Waits past the dialog to see that no overlay was left running and reports a lost connection.
  driver.step(6 * 60);
  EXPECT_FALSE(game()->gameBlocker->isNoInternBeen());
}

TEST_F(ConnectTest, AConnectFromTheLeaderboardOfALevelBringsTheFriendsIn) {
  social->addFriend("ann", "Ann", 9, {{5, 900}});
  // The level's data has to exist before its screen is made.
  ASSERT_TRUE(EditingLevelDataManager(*data()).createEditingLvlDataByLvlNum(5));
  changeTo(make<LevelScreen>());
  driver.step(8 * 60);  // the level's opening takes every tap
  const Strip strip = openStrip(make<DefeatDialog>());
  driver.tap(*strip.button());
  EXPECT_TRUE(waitFor<BatchDialog>());
  // The strip that is already open gets filled: Ann stands first, and the second place is the
  // player's.
  EXPECT_THAT(strip.people(), ElementsAre("1Ann", testing::_));
}

TEST_F(ConnectTest, AConnectFromTheLeaderboardThatOutlastsItsOverlayRestartsTheGame) {
  social->nextLogin = ScriptedSocial::Login::staysOpen;
  driver.tap(*openStrip().button());
  driver.step(14 * 60);
  // After 14 seconds the overlay still waits; 90 frames later it has given up. Both checks
  // together fix when that happens.
  EXPECT_FALSE(game()->gameBlocker->isNoInternBeen());
  driver.step(90);
  ASSERT_TRUE(game()->gameBlocker->isNoInternBeen());
  // Held on to so that its disposal can be seen, which shows that the late login has restarted the
  // game.
  const auto before = cloud();
  social->finishLogin();
  ASSERT_TRUE(driver.until([&] { return before->isDisposed(); }, 60));
  arrive();
  EXPECT_TRUE(cloud()->isFacebookConnected());
  EXPECT_EQ(backend.player().text("fbId"), "me");
  EXPECT_TRUE(waitFor<BatchDialog>());
  clear();
  // The start amount and one reward: the restart must not pay it a second time.
  EXPECT_EQ(cloud()->diamonds(), 50 + 18);
}

TEST_F(ConnectTest, FourPassingFriendsAreShown) {
  social->addFriend("a", "Alexandra", 11);
  social->addFriend("b", "Bernadette", 12);
  social->addFriend("e", "Eve", 12);
  social->connect(driver);
  // Of five entries one is unknown, which leaves four with "a" counted twice. Two friends are
  // named, Eve is not, and the ten letters of Bernadette are cut to nine with two dots.
  open(make<BeatenDialog>(Texts{"a", "b", "unknown", "a", "e"}));
  const Texts shown = texts(*waitFor<BeatenDialog>()->content);
  EXPECT_THAT(shown, IsSupersetOf({"Alexandra", "level 12", "Bernadett..", "4"}));
  EXPECT_THAT(shown, testing::Not(testing::Contains("Eve")));
}

TEST(SocialPictures, AllStaysOnTheStage) {
  for (const auto& [width, height] : {std::pair{640, 1136}, {1200, 1600}}) {
    SocialGame game(width, height);
    const auto look = [&, width = width](const std::string& name) {
      game.driver.step(120);
      for (const auto& button : all<TouchButton>(*game.screen()->lastDialog()->content)) {
        const Rect area = button->getBounds(&program().stage());
        // Checks the left and right edge only; the height shows in the pictures.
        EXPECT_TRUE(area.left >= 0 && area.left + area.width <= width) << name;
      }
      Pictures::take(game.driver, name + "-" + std::to_string(width));
      game.clear();
    };
    const auto offer = game.open(make<FacebookDialog>());
    game.driver.step(60);
    game.driver.tap(*offer->checkBox->content);
    look("offer");
    game.openStrip();
    look("strip-alone");

    const Texts names = {"Ann", "Maximiliane", "Jürgen", "Оксана", "Bob", "WWWWWWWWWWW", "Zoë"};
    // The scores halve from friend to friend: 61728, 30864, 15432 and so on. The own 20000
    // therefore lands in third place.
    for (int score = 123456; const auto& name : names)
      game.social->addFriend(name, name, 211, {{5, score /= 2}});
    game.data()->scores[4] = 20000;
    game.social->connect(game.driver);
    game.loadScores();
    Language::current = Language::ger_lang;
    game.open(make<BeatenDialog>(Texts(names.begin() + 1, names.end())));
    look("beaten");
    const auto strip = game.openStrip(make<CompleteDialog>(3, 20000)).area();
    const double y = strip->getBounds(&program().stage()).top + 40;
    // Two swipes over 70% of the width bring the strip to its end, where the invite button is. The
    // check below makes sure that neither of them pressed it.
    for (int i = 0; i < 2; ++i) game.driver.swipe({width * 0.8, y}, {width * 0.1, y}), game.driver.step(60);
    look("strip-at-its-end");
    EXPECT_THAT(game.social->invitations, IsEmpty());
  }
}

}  // namespace
