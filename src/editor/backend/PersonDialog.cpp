/*
 * Shows a grid of names with one chosen at a time, and stores the chosen one in the app data. Each
 * box reports to onChosen, which keeps it in _selectedPerson for onSave. A save without a choice
 * puts up a message that fades by itself; _errorTF is set as long as it is there.
 */
#include "editor/backend/PersonDialog.h"

#include <sstream>

#include "app/Main.h"
#include "editor/EditorLook.h"
#include "editor/backend/CheckBox.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "platform/data/Settings.h"
#include "platform/display/Tween.h"
#include "rules/player/AppData.h"
#include "ui/buttons/TextButton.h"

namespace {

// Design units.
constexpr int WIDTH = 880, HEIGHT = 940;
constexpr Point FIRST_BOX{84, 168}, BOX_STEP{250, 140};
constexpr int BOXES_IN_COLUMN = 5;
constexpr double ERROR_STAYS = 0.5, ERROR_FADES = 0.4;  // seconds

}  // namespace

// The words of the setting replace the built-in names from the front: two words leave the last
// five as they are, and words after the seventh aren't read.
std::vector<std::string> PersonDialog::PERSON_IDS() {
  std::vector<std::string> names{"red", "green", "blue", "lime", "pink", "teal", "gold"};
  std::istringstream given(setting("levelMakers"));
  for (std::string& name : names)
    if (std::string word; given >> word) name = word;
  // Added after the loop, so the setting can't replace these two.
  names.insert(names.end(), {"office", "production"});
  return names;
}

void PersonDialog::build() {
  Dialog::build();
  createBlackBack();
  createPanel();
  panel_->addChild(ImageUtil::createSquare("blackBack", 0, 0, WIDTH, HEIGHT));
  // The panel is measured with its back already in it and before the label and the boxes are
  // added.
  panel_->setPosition((Main::stageWidth - panel_->width()) / 2, (Main::stageHeight - panel_->height()) / 2);
  panel_->addChild(EditorLook::label("you have to register", {WIDTH / 2, 52}, TextUtil::TXT_40))
      ->alignPivot();
  for (const std::string& name : PERSON_IDS()) {
    // The count of finished boxes is the index of this one, and columns fill first. Index 6 gives
    // column 1, row 1, which is the point 334, 308.
    const int column = int(boxes_.size()) / BOXES_IN_COLUMN, row = int(boxes_.size()) % BOXES_IN_COLUMN;
    const auto box =
        make<CheckBox>(Point{FIRST_BOX.x + column * BOX_STEP.x, FIRST_BOX.y + row * BOX_STEP.y}, name);
    box->touchEvent.addListener(bind(this, &PersonDialog::onChosen));
    panel_->addChild(box->content);
    boxes_.push_back(box);
  }
  panel_->addChild(
      EditorLook::button("Save", {500, 720, 200, 80}, TextUtil::TXT_60, bind(this, &PersonDialog::onSave)));
}

// Clearing comes before setting, so a second press on the chosen box leaves it chosen.
void PersonDialog::onChosen(const Ref<CheckBox>& box) {
  if (_selectedPerson) _selectedPerson->unSelect();
  _selectedPerson = box;
  box->select();
}

void PersonDialog::onSave() {
  if (_selectedPerson) {
    appData()->personName = _selectedPerson->name;
    appData()->write();
    onRemove();
  } else if (!_errorTF) {
    _errorTF = panel_->addChild(TextUtil::createTxt(560, 860, "invalid data", TextUtil::VIVAVIZER_COMMON,
                                                    TextUtil::TXT_30, Align::left, -1, 0xFFFFFF));
    mainClock().add(make<Tween>(_errorTF, ERROR_FADES)
                        ->to(Prop::alpha, 0)
                        ->delay(ERROR_STAYS)
                        ->onEnd(bind(this, &PersonDialog::removeError)));
  }
}

// Called at the end of the fade and from destroy. In the second case the tween may still be
// running, and has to be taken off the clock before its node is disposed.
void PersonDialog::removeError() {
  if (!_errorTF) return;
  mainClock().removeTweens(_errorTF);
  std::exchange(_errorTF, nullptr)->dispose();
}

void PersonDialog::destroy() {
  removeError();
  for (const auto& box : std::exchange(boxes_, {})) box->destroy();
  Dialog::destroy();
}
