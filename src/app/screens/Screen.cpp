/*
 * Puts a screen's content on the screen layer and runs the dialogs over it. Adding a screen builds
 * its content, then reports it ready at once unless a subclass defers that. An opened dialog goes
 * to one of the display layers, and its removeEvent leads back to onRemoveDialog, which takes it
 * apart. For a snapshot the screen layer is drawn once into a texture and hidden, and that picture
 * stands in for it until a dialog closes, another snapshot is asked for or the screen is
 * destroyed.
 */
#include "app/screens/Screen.h"

#include "app/AppLayers.h"
#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/ScreenNames.h"
#include "editor/backend/PersonDialog.h"
#include "editor/dialogs/SavedLevelDialog.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "platform/device/Program.h"
#include "platform/display/RenderTexture.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "rules/player/AppData.h"
#include "shop/packs/DiamondsDialog.h"
#include "ui/dialogs/Dialog.h"

void Screen::add() {
  isDiamondDialogHave_ = false;
  isScreenReady_ = false;
  createContent(appLayers()->screen);
  appData()->savedLevelEvent.addListener(bind(this, &Screen::onSavedLevel));
  if (isReadyWhenAdded()) screenReady();
  if (appData()->personName.empty() && (name == ScreenNames::LEVEL_EDITOR || name == ScreenNames::LEVELS))
    addDialog(make<PersonDialog>());
}

void Screen::onAnyBuyHandler() {
  alignToBanner();
  // A copy, since a handler may open or close dialogs and so change dialogs_ during the walk. The
  // newest dialog is told first.
  const auto open = dialogs_;
  for (auto dialog = open.rbegin(); dialog != open.rend(); ++dialog) (*dialog)->onAnyBuyHandler();
}

void Screen::screenReady() {
  // On a first report the listeners run before the flag is set, so isScreenReady() is still false
  // inside them.
  onScreenReadyEvent.dispatch();
  isScreenReady_ = true;
}

void Screen::step() {
  // The copy keeps the loop valid and its dialogs alive when a step closes one; a dialog opened
  // meanwhile waits for the next step.
  const auto open = dialogs_;
  for (const auto& dialog : open) dialog->step();
}

void Screen::addDialog(const Ref<Dialog>& dialog, bool needAddTexture) {
  dialogs_.push_back(dialog);
  if (needAddTexture) {
    // Comes before the dialog joins its layer: on the shared dialog layer the picture must lie
    // beneath it.
    addRender();
    dialog->content->setAlpha(1);
  }
  if (std::dynamic_pointer_cast<DiamondsDialog>(dialog)) isDiamondDialogHave_ = true;
  switch (dialog->layer()) {
    case Dialog::Layer::dialog:
      appLayers()->dialog->addChild(dialog->content);
      break;
    case Dialog::Layer::superBottom:
      // Index 0 puts it beneath whatever the layer already holds, while superTop goes above.
      appLayers()->superDialog->addChild(dialog->content, 0);
      break;
    case Dialog::Layer::superTop:
      appLayers()->superDialog->addChild(dialog->content);
      break;
  }
  dialog->removeEvent.addListener(bind(this, &Screen::onRemoveDialog));
}

void Screen::onRemoveDialog(const Ref<Dialog>& dialog) {
  // Closing any dialog ends the snapshot, not only closing the one that asked for it.
  removeRender();
  if (std::dynamic_pointer_cast<DiamondsDialog>(dialog)) isDiamondDialogHave_ = false;
  if (dialog->content) dialog->content->removeFromParent();
  dialog->destroy();
  EventSender::remLis(dialog->removeEvent, bind(this, &Screen::onRemoveDialog));
  // The parameter must not refer to an element of dialogs_ itself, since erasing shifts the
  // elements under it; destroy() passes a copy.
  std::erase(dialogs_, dialog);
}

// Open dialogs are closed newest first through the virtual onRemoveDialog, so a subclass's own
// handling runs for them too; LevelScreen still has its level then.
void Screen::destroy() {
  removeRender();
  isScreenReady_ = false;
  if (const auto layers = appLayers()) layers->screen->removeAll();
  if (const auto data = appData())
    EventSender::remLis(data->savedLevelEvent, bind(this, &Screen::onSavedLevel));
  onScreenReadyEvent.destroy();
  while (!dialogs_.empty()) onRemoveDialog(Ref<Dialog>(dialogs_.back()));
  if (content) content->dispose();
  View::destroy();
}

void Screen::addRender() {
  removeRender();
  snapshot_ = make<RenderTexture>(Main::stageWidth, Main::stageHeight);
  backDoor_ = make<Image>(snapshot_->texture());
  backDoor_->setWidth(Main::stageWidth);
  backDoor_->setHeight(Main::stageHeight);
  appLayers()->dialog->addChild(backDoor_);
  program().whenActive(bind(this, &Screen::drawSnapshot));
}

void Screen::drawSnapshot() {
  // Closed, or drawn already, while the program was away.
  if (!snapshot_ || !appLayers()->screen->visible()) return;
  snapshot_->draw(*appLayers()->screen, Rect{0, 0, Main::stageWidth, Main::stageHeight});
  // Hiding the layer also marks the picture as drawn: a second pending call finds it invisible and
  // returns.
  appLayers()->screen->setVisible(false);
}

void Screen::removeRender() {
  // Stands before the early return, so the layer becomes visible even when there is no snapshot to
  // free.
  if (const auto layers = appLayers()) layers->screen->setVisible(true);
  if (!backDoor_) return;
  backDoor_->dispose();
  backDoor_ = nullptr;
  snapshot_->dispose();
  snapshot_ = nullptr;
}

void Screen::onSavedLevel(Object*, const std::string& outcome) { addDialog(make<SavedLevelDialog>(outcome)); }

// Uses the level's background layer if a level with layers exists, otherwise the content;
// LevelScreen therefore sets level->layers before it calls this.
void Screen::createBackGround() {
  const auto back = ImageUtil::createSpecImage(app()->bgTexture);
  back->setWidth(Main::stageWidth);
  back->setHeight(Main::stageHeight);
  const auto level = loc();
  (level && level->layers ? level->layers->background : content)->addChild(back);
}

void Screen::createLoadingText() {
  loadingText_ = make<Container>();
  loadingText_->addChild(TextUtil::createTxt(0, -8, "Levels are loading", TextUtil::VIVAVIZER_COMMON,
                                             TextUtil::TXT_70, Align::left, -1, 0xFFFFFF));
  loadingText_->setPosition((Main::stageWidth - loadingText_->width()) / 2,
                            (Main::stageHeight - loadingText_->height()) / 2);
  content->addChild(loadingText_);
}

void Screen::removeLoadingText() {
  if (loadingText_) loadingText_->dispose();
  loadingText_ = nullptr;
}
