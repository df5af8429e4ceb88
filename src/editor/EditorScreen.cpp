/*
 * Ties the life of the level editor to a screen: `add` creates it, `step` drives its engine while
 * there is one, and `destroy` takes it down before the screen itself.
 */
#include "editor/EditorScreen.h"

#include "app/screens/ScreenNames.h"
#include "editor/EditorLocation.h"
#include "play/Engine.h"

EditorScreen::EditorScreen(bool isExistEditLevel)
    : Screen(ScreenNames::LEVEL_EDITOR), _isExistEditLevel(isExistEditLevel) {}

void EditorScreen::add() {
  Screen::add();
  createBackGround();
  EditorLocation::createInstance()->create(_isExistEditLevel);
}

void EditorScreen::step() {
  if (const auto running = engine()) running->step();
  Screen::step();
}

void EditorScreen::onRemoveDialog(const Ref<Dialog>& dialog) {
  // The editor hears of the closed dialog before the base screen handles the removal.
  if (const auto open = editor()) open->onDialogClosed(dialog);
  Screen::onRemoveDialog(dialog);
}

void EditorScreen::destroy() {
  EditorLocation::destroyInstance();
  Screen::destroy();
}
