// The settings with their popups, and the two prompts.
#include "Shopper.h"
#include "app/screens/GameBlocker.h"
#include "map/MainMenu.h"
#include "shop/packs/CheaterDialog.h"
#include "shop/packs/DiamondsDialog.h"
#include "shop/rewards/BatchDialog.h"
#include "shop/settings/LanguageChangeDialog.h"
#include "shop/settings/PushNotificationsDialog.h"
#include "shop/settings/SettingsDialog.h"
#include "shop/settings/SupportPopupDialog.h"
#include "shop/settings/UpdateGameDialog.h"
#include "support/Pictures.h"
#include "support/TestBackend.h"
#include "ui/buttons/LanguageSelectButton.h"
#include "ui/dialogs/OkInformationDialog.h"
#include "ui/dialogs/YesNoInformationDialog.h"

namespace {

const auto game = PlayedGame::game;
const auto screen = PlayedGame::screen;
constexpr const char* CLOSE = "close_icon_e1";

// The block ends the first player before the second is built, so the phone without services is
// gone when the one with them starts. The first list is exact, since an entry too many is the
// failure looked for.
TEST(Settings, WhatWouldLeadNowhereIsLeftOut) {
  {
    Shopper player(Shopper::none);
    EXPECT_THAT(textsIn(player.open<SettingsDialog>()->content),
                UnorderedElementsAre("Settings", "Settings", "English", "Sound", "Music", "Clear\nProgress"));
  }
  Shopper player(Shopper::every);
  EXPECT_THAT(textsIn(player.open<SettingsDialog>()->content),
              IsSupersetOf({"Connect", "+18", "Privacy\nPolicy", "Contact\nSupport", "Remove\nAds"}));
  player.hand.press("Privacy_icon");
  EXPECT_THAT(player.phone->addresses->opened, ElementsAre("https://game.example/privacy"));
}

TEST(Settings, ALanguageChangesEveryOpenTextAndIsKept) {
  Shopper player(Shopper::none, 20);
  // Marks today's bonus as received, which keeps its dialog from opening over the map.
  player.skipDailyBonus();
  player.toMap();
  const auto settings = player.open<SettingsDialog>();
  player.hand.press("FlagUS");
  const auto chooser = player.hand.await<LanguageChangeDialog>();
  EXPECT_THAT(textsIn(chooser->content), ElementsAre("English", "Deutsch", "Français", "Español", "Português",
                                                     "Italiano", "Nederlands", "Українська"));
  Pictures::take(player.driver, "map-chooser");
  player.hand.press("Українська");
  // Pressed while the chooser is closing: the first choice must stand and the second press do
  // nothing.
  player.hand.press("Deutsch");
  EXPECT_EQ(Language::current, Language::ukr_lang);
  // Collected from the whole game, so the map below the settings has to change its texts as well.
  const auto texts = textsIn(game()->appRoot);
  for (const char* key :
       {Language::TITLE_SETTINGS, Language::TXT_SOUND, Language::TXT_Clear, Language::TXT_SALE})
    EXPECT_THAT(texts, Contains(Language::getText(key)));
  player.hand.await<SettingsDialog>();
  Pictures::take(player.driver, "map-settings");

  // A tap beside the chooser reaches nothing below it.
  const auto close = player.hand.button(CLOSE);
  player.hand.press("FlagUA");
  player.hand.await<LanguageChangeDialog>();
  EXPECT_THAT(artIn(player.hand.button("Українська")), Contains("choiceLanguageFrame"));
  // The button belongs to the settings, which the chooser now covers. The tap may close the
  // chooser but must leave the same settings open, not close both.
  player.driver.tap(*close);
  EXPECT_EQ(player.hand.await<SettingsDialog>(), settings);

  player.playAgain();
  EXPECT_EQ(Language::current, Language::ukr_lang);
}

// Tells apart what clearing resets and what it keeps. Stars, levels, stocks and the mark of the
// silver pack go back to the beginning; bought diamonds, the day of the bonus, the muted sound and
// the running language stay.
TEST(Settings, ClearingProgressKeepsWhatWasBoughtAndTheRunningLanguage) {
  Shopper player(Shopper::none, 20);
  player.skipDailyBonus();
  game()->itemPurchased("qz7_silver_pack");
  TestBackend backend(player.driver);
  backend.settle();
  // 12 and 40 make the 52 checked after the refusal. Clearing puts the 12 back to the starting 50
  // and keeps the 40 that were bought, hence 90 at the end.
  backend.setDiamonds(12, 40);
  // Holds the function, so every saved() below fetches the data anew, also after clearing.
  const auto saved = player.saved;
  saved()->starCount(3, 7);
  saved()->smartDailyBonusIndex = 3;
  // Sets the running and the saved language together. Clearing leaves the running one, so German
  // remains until playAgain brings back English.
  Language::current = saved()->currLanguage = Language::ger_lang;
  player.toMap();
  const auto map = screen();
  const auto answer = [&](const char* key) {
    player.hand.press("clear_icon");
    player.hand.await<YesNoInformationDialog>();
    player.hand.press(Language::getText(key));
  };

  player.open<SettingsDialog>();
  player.hand.press("sound_icon");
  // The refusal comes first, while there is still something to lose: the settings return and the
  // diamonds stay at 52.
  answer(Language::BTN_No);
  player.hand.await<SettingsDialog>();
  EXPECT_EQ(player.cloud()->diamonds(), 52);
  answer(Language::BTN_Yes);
  player.arrive();
  EXPECT_NE(screen(), map);
  // The map is a new object but the same kind of screen, so the player stays where they were.
  EXPECT_EQ(screen()->name, map->name);
  player.clear();
  player.open<LanguageChangeDialog>();
  EXPECT_EQ(Language::current, Language::ger_lang);

  // The first round checks the game right after clearing, the second what was kept over playAgain.
  for (int run = 0; run < 2; ++run) {
    player.driver.step(60);
    EXPECT_THAT(player.goods(), ElementsAre(90, 2, 2, 2, 2, 3, 3, 3, 3));
    // Neither number can be negative, so a sum of 0 means that both are.
    EXPECT_EQ(saved()->maxDoneLevel() + saved()->getTotalStarCount(), 0);
    EXPECT_FALSE(saved()->boughtSilverPack);
    EXPECT_EQ(saved()->smartDailyBonusIndex, 3);
    EXPECT_TRUE(saved()->sndMuted());
    player.playAgain();
  }
  EXPECT_EQ(Language::current, Language::eng_lang);
}

// Runs once on an empty screen and once on the map, because the shop must leave a counter behind
// in the second case only.
TEST(Settings, RemoveAdsLeadsToTheShopAndIsGoneAfterAPurchase) {
  for (const bool onMap : {false, true}) {
    Shopper player(Shopper::every);
    if (onMap) player.toMap();
    const auto settings = player.open<SettingsDialog>();
    player.hand.press("Remove\nAds");
    player.hand.await<DiamondsDialog>();
    player.hand.press("$1.99");
    player.hand.await<OkInformationDialog>();
    player.hand.press("OK");
    player.hand.await<SettingsDialog>();
    // Asked of the dialog that was opened before the purchase: it has to drop its button while it
    // is open, not just when it is next built.
    EXPECT_THAT(textsIn(settings->content), Not(Contains("Remove\nAds")));
    Pictures::take(player.driver, "settings-paid");
    player.hand.press(CLOSE);
    player.hand.awaitNone();
    EXPECT_EQ(game()->currencyCount != nullptr, onMap);
  }
}

TEST(Settings, ConnectingPaysOnceAndEveryOtherOutcomeLeavesThemUsable) {
  Shopper player(Shopper::every);
  player.changeTo(make<MainMenu>());
  player.open<SettingsDialog>();
  player.social->nextLogin = ScriptedSocial::Login::isCancelled;
  player.hand.press("Connect");
  player.driver.step(90);
  // A cancelled login may be answered with a notice or with nothing. Either way the settings must
  // be usable again afterwards.
  if (screen()->isHaveDialog<OkInformationDialog>()) player.hand.press("OK");
  player.hand.await<SettingsDialog>();

  player.social->nextLogin = ScriptedSocial::Login::succeeds;
  player.hand.press("Connect");
  player.hand.await<BatchDialog>();
  player.driver.step(60);
  player.hand.press("Ok_icon_e1");
  player.hand.awaitNone();
  // 50 and the 18 for connecting; the cancelled attempt paid nothing.
  EXPECT_EQ(player.cloud()->diamonds(), 68);

  player.open<SettingsDialog>();
  player.hand.press("Log out");
  player.hand.await<YesNoInformationDialog>();
  player.hand.press("No");
  player.hand.await<SettingsDialog>();
  // For a locked account the same button leads to the notice about the lock instead of the
  // question, and the connection stays.
  player.saved()->setIsCheater(true);
  player.hand.press("Log out");
  player.hand.await<CheaterDialog>();
  EXPECT_TRUE(player.cloud()->isFacebookConnected());
}

// The login is left open until the settings have been closed, and in the second run asked for
// again. A single answer then arrives for one or two requests, and the reward must still come
// once: 68 and not 86.
TEST(Settings, ASlowLoginPaysOnceWhetherTheyAreClosedOrOpenedAgain) {
  for (const bool asksAgain : {false, true}) {
    Shopper player(Shopper::every);
    player.changeTo(make<MainMenu>());
    player.social->nextLogin = ScriptedSocial::Login::staysOpen;
    const auto connect = [&] {
      player.open<SettingsDialog>();
      player.hand.press("Connect");
      player.driver.step(60 * 8);  // the overlay has lifted
    };
    connect();
    player.hand.press(ButtonUtil::ICON_TONE_CLOSE);
    player.hand.awaitNone();
    if (asksAgain) connect();
    player.social->finishLogin();
    player.hand.await<BatchDialog>();
    player.driver.step(180);
    EXPECT_EQ(player.cloud()->diamonds(), 68) << asksAgain;
  }
}

TEST(Support, TheMailNamesTheProblemAndThePlayerAndItsFateIsTold) {
  Shopper player(Shopper::every);
  player.saved()->levelNum = 37;
  const auto mail = player.phone->mail;
  // Starts from an empty screen each time and taps the problem twice. The second tap may not
  // compose another mail, which the size of 1 below confirms.
  const auto write = [&](const char* problem) {
    player.clear();
    player.open<SettingsDialog>();
    player.hand.press("mail_icon");
    player.hand.await<SupportPopupDialog>();
    const auto button = player.hand.button(problem);
    player.driver.tap(*button);
    player.driver.tap(*button);
  };
  const auto notice = [&] { return textsIn(player.hand.await<OkInformationDialog>()->content); };

  write("Purchases");
  ASSERT_EQ(mail->composed.size(), 1u);
  EXPECT_THAT(mail->composed[0].subject, HasSubstr("Purchases (Purchases)"));
  for (const char* line :
       {"https://store.example/payments.\n", "Level: 37", "isCheap:: false", "MaxDoneLevel: 12"})
    EXPECT_THAT(mail->composed[0].text, HasSubstr(line));
  mail->end(Mail::Outcome::sent);
  // A mail that was sent needs no notice, so the settings simply return; the two other outcomes
  // are each told.
  player.hand.await<SettingsDialog>();

  write("Gameplay");
  // at() throws if the second mail was not composed, instead of reading past the end.
  EXPECT_THAT(mail->composed.at(1).text, HasSubstr(Language::getText(Language::SUP_MAIL_DESCR3)));
  mail->end(Mail::Outcome::cancelled);
  EXPECT_THAT(notice(), Contains("Your mail was not sent."));

  mail->hasAccount = false;
  write("Technical problem");
  EXPECT_THAT(notice(), Contains("There is no mail account"));
}

TEST(Prompts, RemindersAreAskedForEveryFiveDaysUntilTheAnswerIsYes) {
  Shopper player(Shopper::every, 6);
  // Undoes the 1000 days by which Shopper puts this prompt off.
  player.saved()->setNextPushNotShown(0);
  // Moves the clock on from where the last call left it, so the days add up: 4.9 is still too
  // early and a further 0.2 passes the five days since the refusal.
  const auto isAskedAfter = [&](double days) {
    player.driver.advanceNow(days * Shopper::DAY);
    player.toMap();
    player.driver.step(300);
    return screen()->isHaveDialog<PushNotificationsDialog>();
  };
  EXPECT_FALSE(isAskedAfter(0));
  // Six finished levels are too few to be asked; the seventh makes the difference at the same time
  // of day.
  player.saved()->setMaxDoneLevel(7);
  EXPECT_TRUE(isAskedAfter(0));
  player.hand.press(CLOSE);
  EXPECT_FALSE(isAskedAfter(4.9));
  EXPECT_TRUE(isAskedAfter(0.2));
  player.hand.press("Yes, please");
  player.hand.awaitNone();
  EXPECT_THAT(player.phone->notifications->scheduled, Not(IsEmpty()));
  // Six days are more than the pause after a refusal, so silence here shows that the answer yes
  // ended the asking.
  EXPECT_FALSE(isAskedAfter(6));
}

TEST(Prompts, AnUpdateCanBeSkippedUnlessItIsForced) {
  Shopper player(Shopper::every);
  // Builds a new main menu for each version, because the prompt belongs to arriving there.
  const auto isShown = [&](int version, bool forced) {
    Main::newVersionNum = version;
    Main::isUpdateForced = forced;
    player.changeTo(make<MainMenu>());
    player.driver.step(90);
    return screen()->isHaveDialog<UpdateGameDialog>();
  };
  ASSERT_TRUE(isShown(105, false));
  player.hand.press(CLOSE);
  EXPECT_FALSE(isShown(105, false));
  // Closing skips just the version that was offered: 105 stays silent, 106 asks again. A forced
  // update ignores the skip, as the next call with 105 shows.
  EXPECT_TRUE(isShown(106, false));

  ASSERT_TRUE(isShown(105, true));
  EXPECT_FALSE(player.hand.button(CLOSE));
  player.hand.press("Update");
  // Either the rating service or the browser may open the page, but just one of them and just
  // once.
  EXPECT_EQ(player.phone->rating->pagesOpened + player.phone->addresses->opened.size(), 1u);
  player.driver.step(60);
  const auto menu = screen();
  // Taps every button of the menu below the prompt. None may react, so the screen is the same and
  // the forced dialog still the only one.
  for (const auto& below : all<TouchButton>(*menu->content)) player.driver.tap(*below);
  player.driver.step(120);
  EXPECT_EQ(screen(), menu);
  EXPECT_THAT(menu->dialogs(), SizeIs(1));
  // Version 0 offers no update. The call also puts both static fields back, which would otherwise
  // outlive this test.
  EXPECT_FALSE(isShown(0, false));
}

}  // namespace
