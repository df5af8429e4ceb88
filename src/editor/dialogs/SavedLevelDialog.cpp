/*
 * Shows one message in the middle of the stage and removes itself by a timer, without a button.
 * Its destroy() lowers the savingProcess flag, so the flag falls with the dialog and not with the
 * end of the save.
 */
#include "editor/dialogs/SavedLevelDialog.h"

#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/player/AppData.h"

namespace {
constexpr double WIDTH = 480, HEIGHT = 112;  // a long reason gets more
constexpr double MARGIN = 20, WIDEST_LINE = 1300;
constexpr int LAYERS = 2;  // one lets too much of a board through
constexpr double SECONDS = 1;
}  // namespace

void SavedLevelDialog::build() {
  Dialog::build();
  createPanel();
  panel_->setPosition(Main::stageWidth / 2, Main::stageHeight / 2);
  // A result that starts with "error: " is shown whole; any other gives way to the fixed sentence.
  const auto text =
      TextUtil::createTxtCentred({}, result_.starts_with("error: ") ? result_ : "The level was saved",
                                 TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_48);
  // Wrapping changes the size of the text, so it comes before the pivot and the measuring below.
  text->setWrapWidth(adaptSize(WIDEST_LINE));
  text->alignPivot();
  // A text 600 units wide gets a box of 640; a short one keeps 480.
  const double width = std::max(WIDTH, deAdaptsize(text->width()) + 2 * MARGIN);
  const double height = std::max(HEIGHT, deAdaptsize(text->height()) + 2 * MARGIN);
  for (int layer = 0; layer < LAYERS; ++layer)
    panel_->addChild(ImageUtil::createSquare("blackBack", int(-width / 2), int(-height / 2), width, height));
  panel_->addChild(text);
  addDelayedCall(mainClock(), SECONDS, bind(this, &SavedLevelDialog::onRemove));
}

void SavedLevelDialog::destroy() {
  if (const auto saved = appData()) saved->savingProcess = false;
  Dialog::destroy();
}
