/*
 * Shows one page of levels and passes the user's choice on to play, editing or removal. The page
 * is worked out from startLevelNumFromLevels in the application: onPage sets it, loadPage asks for
 * that page, and onPageLoaded fills the screen when the answer comes. Cells are replaced with each
 * page, while the controls are made at the first answer and stay. After a removal or a switch
 * between public and private levels a whole new screen is opened.
 */
#include "editor/browser/Levels.h"

#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/ScreenNames.h"
#include "editor/EditorScreen.h"
#include "editor/backend/DataBaseManager.h"
#include "editor/browser/LevelCell.h"
#include "editor/browser/PageButtons.h"
#include "editor/browser/RemoveLevelDialog.h"
#include "editor/panels/PrivateLevelPanel.h"
#include "flow/PreLevelBaseDialog.h"
#include "framework/ImageUtil.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/levels/LevelServer.h"
#include "rules/player/AppData.h"

namespace {

constexpr int LEVELS_ON_STAGE = LevelServer::LEVELS_PER_PAGE, COL_COUNT = 4;
constexpr double CELL_SCALE = 0.8;
// Design units.
constexpr int MARGIN_X = 45, MARGIN_Y = 170, ITEM_SIZE_X = 380, ITEM_SIZE_Y = 510;
constexpr int BUTTONS_ABOVE_BOTTOM = 300, PRIVATE_Y = 10;

}  // namespace

Levels::Levels() : Screen(ScreenNames::LEVELS) {}

void Levels::add() {
  Screen::add();
  appData()->arePlayableLevel = false;
  createBackGround();
  // Light texts stand on it.
  content->addChild(ImageUtil::createSquare("blackBack", 0, 0, Main::stageWidth, Main::stageHeight, false));
  // Cells get a layer of their own below the controls, so those made for later pages don't cover
  // the buttons.
  cellLayer_ = make<Container>();
  content->addChild(cellLayer_);
  // Listening starts before the page is asked for, so the answer can't be missed.
  config()->levelAreLoadedEvent.addListener(bind(this, &Levels::onPageLoaded));
  createLoadingText();
  loadPage();
}

// At ten to a page, a start of 21 gives page 3, as does any number up to 30.
int Levels::page() const { return (app()->startLevelNumFromLevels - 1) / LEVELS_ON_STAGE + 1; }

void Levels::loadPage() { config()->loadLevelsFromDB(http(), -1, page()); }

void Levels::onPageLoaded(Object*, int total) {
  // A page whose last level was removed has no buttons that would lead away from it.
  if (total == 0 && page() > 1) return onPage(page() - 1);
  removeLoadingText();
  // The number of pages comes from the first answer. It needs no update here, because a removal
  // opens a new screen, which counts again.
  if (!pageButtons_) createControls(total);
  pageButtons_->markPage(page());
  createCells();
}

// The division rounds up: 31 levels at ten to a page make 4 pages, and none make 0.
void Levels::createControls(int total) {
  pageButtons_ =
      make<PageButtons>((total + LEVELS_ON_STAGE - 1) / LEVELS_ON_STAGE, bind(this, &Levels::onPage));
  pageButtons_->setPosition((Main::stageWidth - pageButtons_->width()) / 2,
                            Main::stageHeight - adaptSize(BUTTONS_ABOVE_BOTTOM));
  content->addChild(pageButtons_);

  // The panel's corner is in design units, so the stage's width is converted back before it is
  // halved.
  privatePanel_ = make<PrivateLevelPanel>(Point{deAdaptsize(Main::stageWidth) / 2, PRIVATE_Y});
  privatePanel_->changeEvent.addListener(bind(this, &Levels::onPrivateChanged));
  content->addChild(privatePanel_->content);
}

// The sixth level, index 5, stands in column 1, row 1, at 425, 680 in design units. A cell is 400
// wide and shown at 0.8, so 320 of the 380 units of each step are filled. The last page may have
// fewer levels than places.
void Levels::createCells() {
  destroyCells();
  const auto& levels = appData()->levelsData;
  for (int i = 0; i < LEVELS_ON_STAGE && i < std::ssize(levels); ++i) {
    const auto cell = make<LevelCell>(levels[i], Point{adaptSize(MARGIN_X + ITEM_SIZE_X * (i % COL_COUNT)),
                                                       adaptSize(MARGIN_Y + ITEM_SIZE_Y * (i / COL_COUNT))});
    cellLayer_->addChild(cell->content)->setScale(CELL_SCALE);
    cell->selectEvent.addListener(bind(this, &Levels::onSelect));
    cell->playEvent.addListener(bind(this, &Levels::onPlay));
    cell->editEvent.addListener(bind(this, &Levels::onEdit));
    cell->removeEvent.addListener(bind(this, &Levels::onRemove));
    cells_.push_back(cell);
  }
}

void Levels::destroyCells() {
  // The selected cell is one of those destroyed next; if it were kept, the next onSelect would try
  // to take the buttons off a dead cell.
  selected_ = nullptr;
  for (const auto& cell : std::exchange(cells_, {})) cell->destroy();
}

void Levels::onPage(int page) {
  // The reverse of page(): page 3 starts at 21. It must be set before loadPage, which reads it.
  app()->startLevelNumFromLevels = LEVELS_ON_STAGE * (page - 1) + 1;
  appData()->write();
  loadPage();
  destroyCells();
}

// The other list may have fewer pages, so it is opened at its first.
void Levels::onPrivateChanged() {
  app()->startLevelNumFromLevels = 1;
  reopen();
}

// At most one cell has buttons, as the old ones go before new ones are made. Touching the selected
// cell again only takes its buttons away.
void Levels::onSelect(const Ref<LevelCell>& cell) {
  if (selected_) selected_->destroyEditButtons();
  selected_ = cell == selected_ ? nullptr : cell;
  if (selected_) selected_->createEditButtons();
}

// The level is handed on through its id in the app data, from which the manager makes the current
// level. When that returns false, neither the dialog nor the editor opens.
bool Levels::makeCurrent(const LevelCell& cell) {
  appData()->levelID = cell.levelData.id;
  appData()->arePlayableLevel = false;
  return EditingLevelDataManager(*appData()).crEditingLvlDataFromLevelData();
}

void Levels::onPlay(const Ref<LevelCell>& cell) {
  if (makeCurrent(*cell)) addDialog(PreLevelBaseDialog::forCurrentLevel());
}

void Levels::onEdit(const Ref<LevelCell>& cell) {
  if (makeCurrent(*cell)) app()->changeScreen(make<EditorScreen>(true), false);
}

// The id is stored because the answer comes later, through an event that doesn't carry the cell.
void Levels::onRemove(const Ref<LevelCell>& cell) {
  idToRemove_ = cell->levelData.id;
  const auto question = make<RemoveLevelDialog>();
  question->yesSelectedEvent.addListener(bind(this, &Levels::removeLevel));
  addDialog(question);
}

// The cells stay until the server reports through onRemoveLevel; reopen then has the list loaded
// again.
void Levels::removeLevel() {
  DataBaseManager& server = *app()->dataBaseManager;
  server.removeLevelFromDB(idToRemove_);
  EventSender::addLis(server.onRemoveLevel, bind(this, &Levels::reopen));
}

// The new screen shows the same page, as its start number is held by the application and not by
// this object.
void Levels::reopen() { app()->changeScreen(make<Levels>()); }

// Both senders belong to others and can outlive the screen, so the listeners must be taken off, or
// they would be called for a destroyed screen. Either sender may already be gone.
void Levels::destroy() {
  if (const auto levels = config())
    EventSender::remLis(levels->levelAreLoadedEvent, bind(this, &Levels::onPageLoaded));
  if (const auto server = app()->dataBaseManager)
    EventSender::remLis(server->onRemoveLevel, bind(this, &Levels::reopen));
  removeLoadingText();
  destroyCells();
  // Missing when the screen is left before the first page has arrived.
  if (privatePanel_) std::exchange(privatePanel_, nullptr)->destroy();
  Screen::destroy();
}
