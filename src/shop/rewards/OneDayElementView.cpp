/*
 * Draws one day of the daily bonus, in a small or a big cell. Without a prize the cell stays
 * wrapped under a question mark; with one it shows the open art and the icon. If there is also an
 * `onRevealed_` callback, a cover hides the prize first, a timer starts the unwrapping, and the
 * callback runs when the cover is gone. `destroy` stops whatever part of this is still running.
 */
#include "shop/rewards/OneDayElementView.h"

#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "platform/display/Tween.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"
#include "ui/faces/BatchIcon.h"

namespace {

enum Frame { WRAPPED = 0, OPEN = 2, BIG_OPEN = 3, BIG_WRAPPED = 4 };  // of the cell's art
constexpr double REVEAL_AT = 1.5, FADE_AT = 1.65, FADE_TIME = 0.5;    // seconds
constexpr double BIG = 1.5, ICON_SCALE = 1.12;

// Design units, of a small cell.
constexpr int HALF_WIDTH = 100, HALF_HEIGHT = 120;
constexpr int LABEL_ABOVE = 64, LABEL_SIZE = 52, LABEL_WIDTH = 240, MARK_SIZE = 100;
constexpr int ICON_Y = -26, COUNT_Y = 66, COUNT_SIZE = 60;

}  // namespace

void OneDayElementView::build() {
  createContent();
  const double scale = isBig() ? BIG : 1;
  // Shifted by half its scaled size, so that the cell's origin is its middle: a big cell starts at
  // -150, -180.
  const auto art = ImageUtil::createOnePlayMovie("SmartD_BSock", app()->menuAnimLib,
                                                 Point{-HALF_WIDTH * scale, -HALF_HEIGHT * scale});
  art->goTo(prize_ ? (isBig() ? BIG_OPEN : OPEN) : (isBig() ? BIG_WRAPPED : WRAPPED)).stop();
  art->setScale(scale);
  content->addChild(art);
  const std::string label = Language::getText(Language::TXT_SMARDDB_TXT_DAY) + " " + std::to_string(dayNum_);
  // The label keeps the same gap of 64 above either size: it stands at -184 for a small cell and
  // -244 for a big one.
  content->addChild(TextUtil::createLabel({0, -HALF_HEIGHT * scale - LABEL_ABOVE}, label, LABEL_SIZE,
                                          LABEL_WIDTH,
                                          onRevealed_ ? GamePlayConfig::TITLE_ORANGE_TEXT_COLOR : 0));
  if (!prize_) {
    content->addChild(createQuestionMark());
    return;
  }

  icon_ = make<BatchIcon>(prize_->kind, prize_->count, 0, COUNT_Y, COUNT_SIZE,
                          ICON_SCALE * Goods::KINDS[prize_->kind].iconScale)
              ->content;
  icon_->setY(adaptSize(ICON_Y * scale));
  icon_->setScale(scale);
  content->addChild(icon_);
  // A prize without a callback is simply shown open; the steps below are for the cell that gets
  // unwrapped.
  if (!onRevealed_) return;

  createCover();
  // The icon waits transparent and fades in from 1.65 to 2.15 seconds, starting 0.15 seconds after
  // the unwrapping so that it appears from under the cover.
  icon_->setAlpha(0);
  mainClock().add(make<Tween>(icon_, FADE_TIME)->to(Prop::alpha, 1)->delay(FADE_AT));
  addDelayedCall(mainClock(), REVEAL_AT, bind(this, &OneDayElementView::reveal));
}

Ref<Node> OneDayElementView::createQuestionMark() const {
  const auto mark =
      isBig() ? TextUtil::createLabel({}, "?", MARK_SIZE * BIG, -1, 0xFFFFFF)
              : TextUtil::createLabel({}, "?", MARK_SIZE, -1, GamePlayConfig::TITLE_ORANGE_TEXT_COLOR);
  mark->alignPivot();
  return mark;
}

void OneDayElementView::createCover() {
  const auto paper =
      ImageUtil::createStaticMovie(isBig() ? "SmartD_BigSockBg" : "SmartD_BSockBg", app()->menuAnimLib);
  paper->alignPivot();
  cover_ = make<Container>();
  cover_->addChild(paper);
  cover_->addChild(createQuestionMark());
  content->addChild(cover_);
}

void OneDayElementView::reveal() {
  // Kept in a member so that destroy can free the movie if the cell goes away halfway through.
  unwrapping_ = ImageUtil::createOPSampleMovieContRemove(
      "smartD_BSampleAnim", app()->menuAnimLib, cover_, content, bind(this, &OneDayElementView::onCoverGone));
  mainClock().add(unwrapping_);
}

void OneDayElementView::onCoverGone() {
  // Forgotten first, so that destroy does not free a finished movie, even if the callback below
  // leads to it.
  unwrapping_ = nullptr;
  cover_->setVisible(false);
  // Needs no null check: the cover and its timer exist only when build found a callback.
  onRevealed_();
}

void OneDayElementView::destroy() {
  // icon_ is null in a cell without a prize. In others the fade may still be waiting or running on
  // the main clock, which outlives the cell.
  if (icon_) mainClock().removeTweens(icon_);
  freeMovieOC(std::exchange(unwrapping_, nullptr));
  View::destroy();
}
