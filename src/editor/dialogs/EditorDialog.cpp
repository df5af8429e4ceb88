/*
 * Builds the frame that the editor's dialogs share, then calls the virtual createBody(), which a
 * subclass extends or replaces. Buttons made by addButton() click before they act.
 */
#include "editor/dialogs/EditorDialog.h"

#include "app/Application.h"
#include "app/Main.h"
#include "editor/EditorLook.h"
#include "framework/sound/SoundManager.h"
#include "platform/display/Shapes.h"
#include "ui/buttons/TextButton.h"

namespace {
constexpr Colour SHADE = 0x2A2E40;
constexpr double SHADE_ALPHA = 0.94;  // the dim alone leaves too much of the board between small figures
}  // namespace

void EditorDialog::build() {
  Dialog::build();
  createBlackBack();
  // The panel has to be there before createBody(), which puts its children on it.
  createPanel();
  createBody();
}

void EditorDialog::createBody() {
  // Added first, so that "OK" and whatever a subclass adds after calling this lie above the shade.
  const auto shade = make<Shapes>();
  shade->rect(0, 0, Main::stageWidth, Main::stageHeight, SHADE, SHADE_ALPHA);
  panel_->addChild(shade);
  addButton("OK", {OK_BUTTON.left, OK_BUTTON.top}, bind(this, &EditorDialog::onOk));
}

void EditorDialog::addButton(const std::string& text, Point corner, Callback onTap, int textSize) {
  panel_->addChild(
      EditorLook::button(text, {corner.x, corner.y, OK_BUTTON.width, OK_BUTTON.height}, textSize, [onTap] {
        app()->snd->playSound(SoundManager::SND_CLICK);
        onTap();
      }));
}
