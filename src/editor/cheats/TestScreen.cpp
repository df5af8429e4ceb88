/*
 * Extends the common test screen with a level, a few widgets and more buttons. add() sets up the
 * level before the widgets, and destroy() goes the other way, with the level last. The load test
 * is a chain of delayed calls: startLoadTest schedules sendBatch, which sends its records and
 * schedules the next batch until the flag is cleared.
 */
#include "editor/cheats/TestScreen.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "board/SomeCounter.h"
#include "cloud/VornCloud.h"
#include "editor/cheats/OpenDialog.h"
#include "editor/cheats/Samples.h"
#include "flow/PreDefeatDialog.h"
#include "flow/PreLevelBoostersDialog.h"
#include "framework/ImageUtil.h"
#include "hud/goals/NewTaskElementView.h"
#include "play/GameLocation.h"
#include "rules/levels/TilesInfo.h"
#include "rules/player/AppData.h"
#include "services/KVMobileUtils.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/AwesomeIcon.h"
#include "shop/offers/SpecialOffersDialog.h"
#include "shop/settings/SettingsDialog.h"
#include "ui/currency/CurrencyAddMenu.h"

namespace {
constexpr int BATCH = 50;            // victories
// With 50 victories after each pause, this makes about 100 a second at most.
constexpr double BATCH_PAUSE = 0.5;  // seconds
}  // namespace

void TestScreen::add() {
  TestScreenBase::add();
  // Created first, so that widgets and dialogs made later find a level.
  GameLocation::createInstance()->create(false);
  createWidgets();
  addButton("supportDial", {280, 50}, &TestScreen::mailSupport);
  addButton("settings", {200, 350}, [] { openDialog<SettingsDialog>(); });
  addButton("preDef", {500, 350}, [] { openDialog<PreDefeatDialog>(); });
  addButton("NEWPRELvl", {800, 500}, [] {
    // Chosen before the dialog is made, so that the current level and the number given to the
    // dialog are the same.
    chooseLevel(SHOWN_LEVEL);
    openDialog<PreLevelBoostersDialog>(SHOWN_LEVEL);
  });
  addButton("SpecialOff", {800, 800}, [] { openDialog<SpecialOffersDialog>(); });
  addButton("cloud", {800, 950}, bind(this, &TestScreen::startLoadTest));
  addButton("cloud_stop", {800, 1150}, bind(this, &TestScreen::stopLoadTest));
}

void TestScreen::createWidgets() {
  const auto basket = ImageUtil::createStaticMovie("BasketCounterIconStat", app()->animLib);
  ImageUtil::scaleImage(*basket, 500);
  content->addChild(basket, 1);  // over the background, under the buttons

  const auto show = [this](const Ref<View>& widget, int x, int y) {
    setStartTarnsform(*content->addChild(widget->content), x, y, 1, 1);
    widgets_.push_back(widget);
  };
  show(make<NewTaskElementView>(TilesInfo::TILE_NOCOLOR_BOMB, true), 1412, 184);
  // Receives content and its place directly, so it does not go through show; it is still listed,
  // for destroy().
  widgets_.push_back(make<SomeCounter>(content, Point{200, 150}, "X2"));
  show(make<AwesomeIcon>(AwesomeDealDialog::currentDeal(), AwesomeDealDialog::currentPushSale()), 234, 234);
  CurrencyAddMenu::open(true, "TestScreen");
}

void TestScreen::mailSupport() {
  const AppData& saved = *appData();
  KVMobileUtils::sendSupportEmail(
      Value::object({{"Player ID", cloud()->playerId().value_or("")},
                     {"Level", saved.levelNum == -1 ? saved.maxDoneLevel() : saved.levelNum},
                     {"isCheap:", saved.isCheapIAP},
                     {"MaxDoneLevel", saved.maxDoneLevel()}}));
}

void TestScreen::startLoadTest() {
  isLoadTestOn_ = true;
  // Schedules a single batch; the repetition comes from sendBatch calling this again.
  createDelayed(bind(this, &TestScreen::sendBatch), BATCH_PAUSE);
}

void TestScreen::sendBatch() {
  for (int i = 0; i < BATCH; ++i) cloud()->logVictory(Samples::victory());
  // Read after the sending: once stopped, a batch already scheduled still goes out, and the chain
  // ends with it.
  if (isLoadTestOn_) startLoadTest();
}

void TestScreen::destroy() {
  // The list is emptied before the first widget is destroyed, and the widgets go before the screen
  // whose content holds them.
  for (const auto& widget : std::exchange(widgets_, {})) widget->destroy();
  TestScreenBase::destroy();
  GameLocation::destroyInstance();
}
