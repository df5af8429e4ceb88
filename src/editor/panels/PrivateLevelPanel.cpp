/*
 * Shows a saved flag as a tick box, which is remade at each flip.
 */
#include "editor/panels/PrivateLevelPanel.h"

#include "rules/player/AppData.h"
#include "ui/buttons/TouchButton.h"

using namespace EditorLook;

void PrivateLevelPanel::build() {
  EditorPart::build();
  add(label("private", {60, -8}, 40, WHITE, Align::left));
  add(label("level", {60, 22}, 40, WHITE, Align::left));
  showBox();
}

void PrivateLevelPanel::showBox() {
  freeTouchButton(box_);
  box_ = add(tickBox(appData()->isPrivateLevels == 1, {}, bind(this, &PrivateLevelPanel::onTap)));
}

void PrivateLevelPanel::onTap() {
  appData()->isPrivateLevels = appData()->isPrivateLevels == 0 ? 1 : 0;
  // Written before the event goes out, so listeners find the new setting saved.
  appData()->write();
  showBox();
  changeEvent.dispatch();
}
