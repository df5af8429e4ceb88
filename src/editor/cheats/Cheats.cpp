/*
 * Puts the cheat menu on its own layer, above whichever screen is current, and runs it. A corner
 * button toggles it: open() builds the content from the table and slides it in, close() slides it
 * out, and removeMenu() disposes of it when that slide ends. Between close() and that end isShown_
 * is already false while content still exists, so the two must not be taken for the same thing.
 * The corner button stays throughout and changes size with the state.
 */
#include "editor/cheats/Cheats.h"

#include <cstdio>

#include "app/AppLayers.h"
#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/Screen.h"
#include "basics/Build.h"
#include "editor/cheats/CheatButtons.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "platform/data/Calendar.h"
#include "platform/display/Tween.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "shop/settings/LanguageChangeDialog.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/LanguageSelectButton.h"
#include "ui/buttons/TwoDisplaysButton.h"
#include "ui/buttons/TwoPathTouchButton.h"

namespace {

// Design units.
constexpr int CORNER = 140, BUTTON_WIDTH = 320, BUTTON_HEIGHT = 100, LABEL_WIDTH = 304, LABEL_SIZE = 50;
constexpr int CORNER_IN_EDITOR = 84;  // wide: two of its "-" buttons stand right beside
constexpr int MARGIN = 6, COLUMN_STEP = 395, ROW_STEP = 106;
// At this x the first column still reaches to 6 + 320 - 260 = 66, so the slide alone does not hide
// the menu; removeMenu does.
constexpr int HIDDEN_X = -260;
constexpr Point LANGUAGE{147, 1500};
constexpr int BUILD_LINE_Y = 1914, BUILD_LINE_WIDTH = 715;
constexpr Colour LANGUAGE_PLATE = 0xF5CE91;
constexpr double SLIDE = 0.3;  // seconds

std::string buildLine(double buildDate) {
  const std::string build = "Build " + std::to_string(Build::version);
  // Zero stands for an unknown date; the line then gives the version alone.
  if (buildDate == 0) return build;
  const LocalDate date = localDate(buildDate);
  char text[64];
  std::snprintf(text, sizeof text, " of %d-%02d-%02d %02d:%02d", date.year, date.month, date.day, date.hour,
                date.minute);
  return build + text;
}

}  // namespace

void Cheats::onCommonLoaded() {
  corner_ = ButtonUtil::createButton("blackBack", "", {}, bind(this, &Cheats::toggle));
  ImageUtil::scaleImage(*corner_, CORNER);
  // Transparent rather than taken off the layer, because it still has to receive taps.
  appLayers()->cheat->addChild(corner_)->setAlpha(0);
}

void Cheats::step() {
  // Checked at each step, since the editor can come and go. While the menu is shown the button
  // covers the stage and must keep that width.
  if (corner_ && !isShown_) corner_->setWidth(adaptSize(editor() ? CORNER_IN_EDITOR : CORNER));
}

void Cheats::open() {
  // An old menu may still be there: sliding out after a quick second tap, or fully shown when
  // press() reopens it.
  removeMenu();
  createContent(appLayers()->cheat, Point{adaptSize(HIDDEN_X), 0});
  int column = 0;
  for (const CheatColumn& buttons : cheatColumns()) {
    int row = 0;
    for (const CheatButton& cheat : buttons) {
      if (cheat.label) addButton(cheat, column, row);
      // Counted for free places too, which is what keeps them free.
      ++row;
    }
    ++column;
  }
  createBuildLine();
  createLanguageButton();

  isShown_ = true;
  mainClock().add(make<Tween>(content, SLIDE, Ease::cubicOut)->to(Prop::x, 0));
  // Under the buttons, it now takes every tap beside them.
  corner_->setWidth(Main::stageWidth);
  corner_->setHeight(Main::stageHeight);
}

void Cheats::close() {
  corner_->setWidth(adaptSize(CORNER));
  corner_->setHeight(adaptSize(CORNER));
  isShown_ = false;
  // While it slides out, the menu must not take another press.
  content->setTouchable(false);
  // The opening slide may still be running, and two tweens would pull at the same x.
  mainClock().removeTweens(content);
  mainClock().add(make<Tween>(content, SLIDE, Ease::cubicIn)
                      ->to(Prop::x, adaptSize(HIDDEN_X))
                      ->onEnd(bind(this, &Cheats::removeMenu)));
}

void Cheats::removeMenu() {
  if (!content) return;
  // A slide-out left running would move a disposed node, and its end would remove the menu that
  // open() builds next.
  mainClock().removeTweens(content);
  std::exchange(content, nullptr)->dispose();
  // It was a child of content. Were it kept, createLanguageButton would free it once more.
  languageButton_ = nullptr;
}

void Cheats::addButton(const CheatButton& cheat, int column, int row) {
  // Column 2, row 3 comes to x = 6 + 395 * 2 = 796 and y = 6 + 106 * 3 = 324. The callback keeps a
  // reference to the entry, which lives in the static table.
  content->addChild(ButtonUtil::createDisplayTextButton(
      ImageUtil::createSquare("brownSquare", 0, 0, BUTTON_WIDTH, BUTTON_HEIGHT, true, nullptr, true),
      cheat.label, Point{double(MARGIN + COLUMN_STEP * column), double(MARGIN + ROW_STEP * row)},
      [this, &cheat] { press(cheat); }, LABEL_SIZE, LABEL_WIDTH));
}

void Cheats::press(const CheatButton& cheat) {
  if (cheat.menu == CheatButton::closes) close();
  cheat.action();
  // open() disposes of the button whose press is still being handled; cheat remains valid because
  // it belongs to the table.
  if (cheat.menu == CheatButton::reopens) open();
}

void Cheats::createBuildLine() {
  content->addChild(
      ImageUtil::createSquare("blackBack", MARGIN, BUILD_LINE_Y, BUILD_LINE_WIDTH, BUTTON_HEIGHT));
  const auto text =
      TextUtil::createLabel({MARGIN + BUILD_LINE_WIDTH / 2, BUILD_LINE_Y}, buildLine(app()->buildDate),
                            TextUtil::TXT_42, BUILD_LINE_WIDTH, 0xFFFFFF);
  TextUtil::centreInBand(*content->addChild(text), BUTTON_HEIGHT);
}

void Cheats::createLanguageButton() {
  freeTouchButton(languageButton_);
  languageButton_ = ButtonUtil::createButtonTwoSide(
      ButtonUtil::BTN_TONE_BLUE, LanguageSelectButton::getPraporName(Language::current), LANGUAGE,
      bind(this, &Cheats::onLanguage), LANGUAGE_PLATE);
  content->addChild(languageButton_);
}

void Cheats::onLanguage() {
  const auto screen = currentScreen();
  if (!screen) return;
  const auto chooser = make<LanguageChangeDialog>();
  chooser->Event_ChangeLang.addListener(bind(this, &Cheats::onLanguageChosen));
  screen->addDialog(chooser);
}

void Cheats::onLanguageChosen(const Ref<LanguageChangeDialog>& chooser, int language) {
  chooser->startRem();
  // An index outside the list throws here, before it can reach the saved data. The new language
  // must also be set before the button below is made, as its flag follows Language::current.
  Language::languageVec.at(language)();
  appData()->currLanguage = language;
  appData()->write();
  // The dialog can outlast the menu, and then there may be no content to hold a button.
  if (isShown_) createLanguageButton();
}

void Cheats::destroy() {
  removeMenu();
  freeTouchButton(std::exchange(corner_, nullptr));
  View::destroy();
}
