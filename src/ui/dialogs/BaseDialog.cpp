/*
 * Runs the entry of a dialog and the staged reveal of its contents. The panel is built, scaled and
 * centred, then dropped past its resting place and drawn back up; at the lowest point the back
 * movie starts. Buttons are collected hidden in btnsVec_ and shown one per timer tick in the order
 * they were added. The handlers share the press gate of the base class. On removal the buttons and
 * movies go before the base announces the end.
 */
#include "ui/dialogs/BaseDialog.h"

#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "platform/display/Tween.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoPathTouchButton.h"

namespace {
constexpr double DROP = 0.75;                            // part of TIME
constexpr int DROP_BELOW = 88;                           // design units
constexpr double FIRST_BUTTON = 0.4, NEXT_BUTTON = 0.1;  // seconds
constexpr double CLOSE_SCALE = 0.6;
}  // namespace

// The order matters. The size comes first because scaling and the title read it, the dim goes in
// before the panel so that it lies behind it, and adaptDialogSize sets the resting position that
// showDialog reads.
void BaseDialog::dropIn(const std::string& backMovie, int width, int height) {
  width_ = static_cast<int>(adaptSize(width));
  height_ = static_cast<int>(adaptSize(height));
  createBlackBack();
  createPanel();
  createDialog(backMovie);
  adaptDialogSize();
  showDialog();
}

// The movie is stopped and not yet on the clock, so it stands still until dialogAppearanceEnd.
// With atZero it goes behind everything the panel already holds.
void BaseDialog::createDialog(const std::string& dialogName, bool atZero) {
  dialogBackMovie_ = ImageUtil::createOnePlayMovie(dialogName, app()->menuAnimLib);
  dialogBackMovie_->stop();
  panel_->addChild(dialogBackMovie_, atZero ? 0 : Container::onTop);
}

void BaseDialog::showDialog() {
  const double rest = panel_->y();
  panel_->setY(-panel_->height());
  const auto settle = make<Tween>(panel_, TIME)->to(Prop::y, rest);
  // dialogAppearanceEnd hangs on the first tween, so it runs at the lowest point, while the panel
  // has yet to settle.
  mainClock().add(make<Tween>(panel_, TIME * DROP, Ease::cubicOut)
                      ->to(Prop::y, rest + adaptSize(DROP_BELOW))
                      ->onEnd(bind(this, &BaseDialog::dialogAppearanceEnd))
                      ->then(settle));
}

void BaseDialog::dialogAppearanceEnd() {
  // The movie is null once onRemove has freed it.
  if (!dialogBackMovie_) return;
  dialogBackMovie_->goTo(1).playOnce();
  mainClock().add(dialogBackMovie_);
}

void BaseDialog::createTitle(const std::string& titleName, const std::string& additionalStr, int y,
                             int maxWidth) {
  // width_ is in stage units while the text factory is given design units, so the width is
  // converted back before it is halved.
  const int x = static_cast<int>(deAdaptsize(width_) / 2);
  dialogTitle_ = TextUtil::createDoubleText(x, y, Language::getText(titleName) + additionalStr,
                                            TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_88, 0xFFFFFF, 0x4B464B,
                                            Align::center, maxWidth, 1, 0.5, 8);
  dialogTitle_->setAlpha(0);
  panel_->addChild(dialogTitle_);
  mainClock().add(make<Tween>(dialogTitle_, 0.2, Ease::cubicOut)->to(Prop::alpha, 1)->delay(0.4));
}

Ref<TouchButton> BaseDialog::addCloseButton(Callback onPressed, Point place) {
  const auto button =
      ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_VIOLET, ButtonUtil::ICON_TONE_CLOSE, Point{0, 0},
                                      std::move(onPressed), 0xFFFFFF, true);
  ButtonUtil::place(*button, place, CLOSE_SCALE);
  addHiddenButton(button);
  return button;
}

// The order of these calls is the order of appearance. The vector also drives the clean-up in
// onRemove, so a button added here needs no destroy of its own.
void BaseDialog::addHiddenButton(const Ref<TouchButton>& button) {
  button->setVisible(false);
  panel_->addChild(button);
  btnsVec_.push_back(button);
}

void BaseDialog::onClose() {
  if (takePress()) startDestroy();
}

Ref<TextField> BaseDialog::addText(Point top, const std::string& text, int size, int maxWidth,
                                   Colour colour) {
  const auto label = TextUtil::createLabel(top, text, size, maxWidth, colour);
  panel_->addChild(label);
  return label;
}

Ref<TextField> BaseDialog::addTextInBand(Point top, int height, const std::string& text, int size,
                                         int maxWidth, Colour colour) {
  const auto label = addText(top, text, size, maxWidth, colour);
  TextUtil::centreInBand(*label, height);
  return label;
}

// May be called again: the reveal then starts over from the first button.
void BaseDialog::initButtonsShow() {
  counter_ = 0;
  waitForButton(FIRST_BUTTON);
}

Ref<TouchButton> BaseDialog::addRoundButton(const char* face, const char* icon, Point place,
                                            Callback onPressed) {
  const auto button = ButtonUtil::createButtonTwoSide(face, icon, place, std::move(onPressed));
  addHiddenButton(button);
  return button;
}

void BaseDialog::waitForButton(double seconds) {
  // Cancelling the pending call keeps a single chain of reveals; two chains would advance counter_
  // twice as fast.
  if (const auto waiter = waiter_.lock()) waiter->cancel();
  waiter_ = addDelayedCall(mainClock(), seconds, bind(this, &BaseDialog::startAddButtons));
}

// Each call shows one button and books the next call. With three buttons they appear after 0.4,
// 0.5 and 0.6 seconds, and onButtonsShowEnded follows at 0.7. The size is read anew each time, so
// a button added during the reveal still gets its turn.
void BaseDialog::startAddButtons() {
  if (counter_ >= btnsVec_.size()) {
    onButtonsShowEnded();
    return;
  }
  const auto button = btnsVec_[counter_++];
  button->setVisible(true);
  mainClock().add(ImageUtil::createOPSampleMovieContRemove("AnimSample", app()->menuAnimLib, button, panel_));
  waitForButton(NEXT_BUTTON);
}

void BaseDialog::openMarkizAnimation(const std::string& animName, Callback onEnd) {
  markizMovie_ =
      ImageUtil::createOnePlayMovie(animName, app()->menuAnimLib, std::nullopt, false, std::move(onEnd));
  markizMovie_->playTo("onEndMarkiz");
  mainClock().add(markizMovie_);
  panel_->addChild(markizMovie_);
  // Adding a button again lifts it above the new movie. Those that are not direct children of the
  // panel stay where they are.
  for (const auto& button : btnsVec_)  // the close button stands on it
    if (panel_->hasChild(button)) panel_->addChild(button);
}

// Needs the social service in any case; beyond that, either enough finished levels or a connected
// account will do.
bool BaseDialog::isLeaderBoardAvalible() const {
  if (!VornCloud::isSocialAvailable()) return false;  // the player would stand there alone
  return appData()->maxDoneLevel() >= GamePlayConfig::LEADER_BOARD_START_LVL ||
         cloud()->isFacebookConnected();
}

// Asks for nothing when no account is connected or the friends list is empty.
void BaseDialog::processCloud() {
  const auto client = cloud();
  if (!client->isFacebookConnected() || client->friendsData.empty()) return;
  client->getCloudScoresByLevelNumWithinFriends(appData()->levelNum - 1, client->friendIds());
}

// Runs after the panel has left. The base call comes last because it fires removeEvent, and by
// then the dialog's own parts should be gone.
void BaseDialog::onRemove() {
  while (!btnsVec_.empty()) {
    btnsVec_.back()->destroy();
    btnsVec_.pop_back();
  }
  freeMovieOC(std::exchange(dialogBackMovie_, nullptr), panel_);
  freeMovieOC(std::exchange(markizMovie_, nullptr), panel_);
  Dialog::onRemove();
}

// The index test makes repeated calls harmless: a bare swap would put the panel back in front on
// the second call. setBlackToBack mirrors it.
void BaseDialog::setBlackToFront() {
  if (blackBack_ && panel_ && content->indexOf(blackBack_) < content->indexOf(panel_))
    content->swapChildren(blackBack_, panel_);
}

void BaseDialog::setBlackToBack() {
  if (blackBack_ && panel_ && content->indexOf(blackBack_) > content->indexOf(panel_))
    content->swapChildren(blackBack_, panel_);
}
