/*
 * Supplies the pieces that the level dialogs put together in their own order: panel with stars,
 * child, box, board, leader board and awning. The board runs as a chain: hangBoard hides it and
 * waits, startTaskAnim shows it and plays the first movie, and the end of that one calls
 * onStartStaticAnim for the second. What is kept in the members is let go in destroy, before the
 * base takes down the panel.
 */
#include "flow/LevelDialog.h"

#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "basics/MMath.h"
#include "cloud/dialogs/AssemblyLeaderBoard.h"
#include "flow/parts/StarsContainer.h"
#include "flow/parts/TasksDataObject.h"
#include "framework/ImageUtil.h"
#include "hud/goals/CharacterBase.h"
#include "rules/player/AppData.h"

namespace {

constexpr Point CHARACTER{650, 1090};  // design units
constexpr double CHARACTER_SCALE = 1.6;
constexpr double BOARD_TILT = -4.2;    // degrees
constexpr double BOARD_DELAY = 0.466;  // seconds

}  // namespace

void LevelDialog::dropInWithStars(const std::string& backMovie, int stars) {
  dropIn(backMovie, WIDTH, HEIGHT);
  _starCont = make<StarsContainer>(stars);
  panel_->addChild(_starCont->content);
}

void LevelDialog::placePanel(double scale, int extraWithFriends, int extraAlone) {
  // Room for the banner is kept only while it is shown, and how much depends on whether the leader
  // board is available.
  const int extra = !app()->isBottomAdsShow() ? 0 : isLeaderBoardAvalible() ? extraWithFriends : extraAlone;
  panel_->setScale(scale);
  panel_->setPosition((Main::stageWidth - width_ * scale) / 2,
                      (Main::stageHeight - (height_ + adaptSize(extra)) * scale) / 2);
}

void LevelDialog::removeStars() {
  // Clearing the member makes a second call do nothing; destroy comes here even when a dialog has
  // removed its stars before.
  if (_starCont) std::exchange(_starCont, nullptr)->destroy();
}

void LevelDialog::createCharacter(int state, int id) {
  character_ = make<CharacterBase>(id, nullptr, &mainClock());
  setStartTarnsform(*character_->content, CHARACTER.x, CHARACTER.y, CHARACTER_SCALE, CHARACTER_SCALE);
  panel_->addChild(character_->content);
  // The wanted state is put into nextState first, since changeState is given no argument.
  character_->nextState = static_cast<CharacterBase::State>(state);
  character_->changeState();
}

void LevelDialog::createBox() {
  const auto box = ImageUtil::createOnePlayMovie("shuhAnim", app()->menuAnimLib);
  panel_->addChild(box);
  mainClock().add(box);
}

void LevelDialog::hangBoard(Ref<TasksDataObject> board, Point place) {
  taskCountObj = std::move(board);
  const auto picture = panel_->addChild(taskCountObj->content);
  picture->setPosition(adaptSize(place.x), adaptSize(place.y));
  picture->setRotation(MMath::degToRad(BOARD_TILT));
  picture->setVisible(false);
  addDelayedCall(mainClock(), BOARD_DELAY, bind(this, &LevelDialog::startTaskAnim));
}

void LevelDialog::startTaskAnim() {
  taskCountObj->content->setVisible(true);
  mainClock().add(ImageUtil::createOPSampleMovieContRemove("sampleOrdersAnim", app()->menuAnimLib,
                                                           taskCountObj->content, panel_,
                                                           bind(this, &LevelDialog::onStartStaticAnim)));
}

void LevelDialog::onStartStaticAnim() {
  mainClock().add(
      ImageUtil::createLPSampleMovieCont("board_anim", app()->menuAnimLib, taskCountObj->content, panel_));
}

int LevelDialog::shownLevel() const { return appData()->levelNum; }

void LevelDialog::createLeaderBoard() {
  // The leader board gets the number less one: a shownLevel of 12 asks for 11.
  if (isLeaderBoardAvalible())
    _leaderBoard = make<AssemblyLeaderBoard>(panel_, shownLevel() - 1, this, width_);
}

void LevelDialog::updateLeaderBoard() {
  // Only a board that is already there is rebuilt, so an update before createLeaderBoard adds
  // none.
  if (!_leaderBoard) return;
  std::exchange(_leaderBoard, nullptr)->destroy();
  createLeaderBoard();
}

void LevelDialog::openAwning(int stars, Callback onEnd) {
  // A count outside 1 to PLACES plays the plain animation: 2 gives ui_markiz_anim_star2, 0 gives
  // ui_markiz_anim_star.
  const bool isLit = stars >= 1 && stars <= StarsContainer::PLACES;
  const std::string animation = "ui_markiz_anim_star";
  openMarkizAnimation(isLit ? animation + std::to_string(stars) : animation, std::move(onEnd));
}

void LevelDialog::destroy() {
  if (_leaderBoard) std::exchange(_leaderBoard, nullptr)->destroy();
  if (character_) std::exchange(character_, nullptr)->destroy();
  removeStars();
  taskCountObj = nullptr;  // its picture goes with the panel, and with the movie that swings it
  BaseDialog::destroy();
}
