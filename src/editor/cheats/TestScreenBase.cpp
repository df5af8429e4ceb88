/*
 * Gives the test screens their background and a set of buttons that open dialogs with fixed
 * arguments or sample records. A derived screen calls add() here before placing its own buttons,
 * and destroy() after removing its own widgets. Dialogs that show a level first have it chosen
 * through chooseLevel, which works on the shared saved data.
 */
#include "editor/cheats/TestScreenBase.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "app/screens/ScreenNames.h"
#include "editor/cheats/OpenDialog.h"
#include "editor/cheats/Samples.h"
#include "flow/BoostersShopDialog.h"
#include "flow/CompleteDialog.h"
#include "flow/DefeatDialog.h"
#include "flow/PauseDialog.h"
#include "flow/PreLevelDialog.h"
#include "framework/ImageUtil.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/player/AppData.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/packs/DiamondsDialog.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoDisplaysButton.h"
#include "ui/currency/CurrencyAddMenu.h"

namespace {
constexpr int LABEL_SIZE = 48, LABEL_WIDTH = 230;  // design units
}

TestScreenBase::TestScreenBase() : Screen(ScreenNames::TEST) {}

void TestScreenBase::add() {
  Screen::add();
  createBackGround();
  chooseLevel(1);  // the browser or the editor may have left one that no list has
  addButton("Defeat", {200, 500}, [] { openDialog<DefeatDialog>(0); });
  addButton("preLvl", {500, 500}, [] {
    // The level is made current first, then the dialog is opened with the same number.
    chooseLevel(SHOWN_LEVEL);
    openDialog<PreLevelDialog>(SHOWN_LEVEL);
  });
  addButton("Compl", {200, 650}, [] { openDialog<CompleteDialog>(3); });
  addButton("pause", {500, 650}, [] { openDialog<PauseDialog>(); });
  addButton("awesom", {200, 800}, [] { openDialog<AwesomeDealDialog>(Samples::deal()); });
  addButton("prize_01", {500, 800}, [] { openDialog<AwesomeDealDialog>(Samples::pushSale()); });
  // The counter is looked up at the press, not when the button is made, since one may have
  // appeared or gone in between.
  addButton("shop", {200, 950}, [] { openDialog<DiamondsDialog>(!app()->currencyCount); });
  addButton("boostr", {500, 950}, [] { openDialog<BoostersShopDialog>(1); });
}

void TestScreenBase::chooseLevel(int level) {
  // Set before the lookup, which is meant to search the playable levels. If the number is not
  // found, this stays set and no level data is created.
  appData()->arePlayableLevel = true;
  if (appData()->getCurrentLevelDataByNum(level))
    std::ignore = EditingLevelDataManager(*appData()).createEditingLvlDataByLvlNum(level);
}

void TestScreenBase::addButton(const std::string& label, Point place, Callback action) {
  const auto button = ButtonUtil::createDisplayTextButton(
      ImageUtil::createStaticMovie("OkBtnStatic", app()->menuAnimLib, std::nullopt, true), label,
      std::nullopt, std::move(action), LABEL_SIZE, LABEL_WIDTH);
  // The given place is thus the middle of the upper edge: a button at {200, 500} spreads evenly to
  // both sides of x = 200 and hangs down from 500.
  button->alignPivot(Node::Horizontal::center, Node::Vertical::top);
  content->addChild(button)->setPosition(adaptSize(place.x), adaptSize(place.y));
}

void TestScreenBase::destroy() {
  // The counter belongs to the application and would outlast the screen. The shared pointer is
  // cleared first, so nothing finds a counter that is being destroyed.
  if (const auto counter = std::exchange(app()->currencyCount, nullptr)) counter->destroy();
  Screen::destroy();
}
