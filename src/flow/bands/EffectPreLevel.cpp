/*
 * Adds a goal board to the laser band. The board is built hidden, brought in by one sample movie
 * shortly after the opening starts, and taken out by another when the end is asked for. Both
 * movies go through moveBoard(), which disposes the former one first, so that two never move the
 * board at once.
 */
#include "flow/bands/EffectPreLevel.h"

#include "animation/SampleMovie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "flow/parts/TasksDataObject.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"

namespace {

constexpr double BOARD_X = 746, BOARD_ABOVE_MIDDLE = 142;  // design units
constexpr double BOARD_DELAY = 0.2, BAND_HIDE_DELAY = 0.1;

}  // namespace

void EffectPreLevel::createAdditionalGraphics() {
  constexpr Colour white = GamePlayConfig::WHITE_TEXT_COLOR;
  board_ = make<TasksDataObject>()->content;
  board_->addChild(TextUtil::createTxt(-46, 116, Language::getText(Language::TXT_Complete_ord_one),
                                       TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_48, Align::center, 289,
                                       white));
  board_->addChild(TextUtil::createTxt(140, 116, std::to_string(ordersCnt_), TextUtil::VIVAVIZER_COMMON_DIGIT,
                                       TextUtil::TXT_96, Align::center, 133, white));
  board_->setPosition(adaptSize(BOARD_X), Main::stageHeight / 2.0 - adaptSize(BOARD_ABOVE_MIDDLE));
  board_->setVisible(false);
  board_->setTouchable(false);
  content->addChild(board_);
}

void EffectPreLevel::init() {
  addDelayedCall(clock_, BOARD_DELAY, bind(this, &EffectPreLevel::showBoard));
  EffectScreenLaserBase::init();
}

void EffectPreLevel::showBoard() {
  board_->setVisible(true);
  moveBoard("preLevelOpening");
}

void EffectPreLevel::startEndAnim(double) {
  if (isDisposed()) return;
  // An end asked for within the first 0.2 s would otherwise be followed by showBoard(), which
  // would bring the board back in while the band leaves.
  removeAllDelayedCalls();
  moveBoard("preLevelOpeningHide", bind(this, &EffectPreLevel::hideBoard));
  // The board starts to leave at once, the band 0.1 s after it.
  EffectScreenLaserBase::startEndAnim(BAND_HIDE_DELAY);
}

void EffectPreLevel::moveBoard(const char* movie, Callback onEnd) {
  if (motion_) motion_->dispose();  // gives the board back
  motion_ =
      ImageUtil::createOPSampleMovieContRemove(movie, app()->menuAnimLib, board_, content, std::move(onEnd));
  clock_->add(motion_);
}

void EffectPreLevel::hideBoard() { board_->setVisible(false); }
