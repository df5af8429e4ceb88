/*
 * Shows an amount with two animations that run together: a movie, and a text whose holder is moved
 * by a second one. build() prepares the movie and the text hidden, startAnimate() shows and runs
 * them, and each is hidden again by its own end handler. The movie is kept and rewound for the
 * next run, while the text motion is made anew.
 */
#include "ui/currency/AnimAmount.h"

#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"

namespace {
constexpr int MAX_WIDTH = 400;  // design units
}

void AnimAmount::build() {
  createContent();
  movie_ = ImageUtil::createOnePlayMovie(look_.movie, app()->menuAnimLib, look_.movieAt, false,
                                         bind(this, &AnimAmount::onMovieEnded));
  movie_->stop();
  movie_->setVisible(false);
  content->addChild(movie_);

  textHolder_ = make<Container>();
  textHolder_->setPosition(adaptSize(look_.textAt.x), adaptSize(look_.textAt.y));
  text_ = TextUtil::createVornTxt(0, 0, "", TextUtil::VIVAVIZER_COMMON_DIGIT, TextUtil::TXT_96, Align::center,
                                  MAX_WIDTH, 0xFFFFFF);
  text_->setVisible(false);
  textHolder_->addChild(text_);
  content->addChild(textHolder_);
}

void AnimAmount::startAnimate(int amount) {
  text_->setText(look_.sign + std::to_string(amount));
  // The middle depends on the text's length, so the pivot is set again for each amount, as for
  // "+5" and then "+1500".
  text_->alignPivot();
  text_->setVisible(true);

  mainClock().add(movie_);
  movie_->setVisible(true);
  movie_->goTo(0).playOnce();

  // A start during an earlier run drops the old motion, so that two of them do not move
  // textHolder_ at once.
  if (textMotion_) textMotion_->removeLoopMovie();
  textMotion_ = ImageUtil::createOPSampleMovieContRemove(look_.textMotion, app()->menuAnimLib, textHolder_,
                                                         content, bind(this, &AnimAmount::onTextEnded));
  mainClock().add(textMotion_);
}

void AnimAmount::onMovieEnded() {
  movie_->setVisible(false);
  movie_->goTo(0).stop();
  movie_->leaveClock();
}

void AnimAmount::onTextEnded() {
  text_->setVisible(false);
  textMotion_ = nullptr;
}

void AnimAmount::destroy() {
  freeMovieOC(std::exchange(textMotion_, nullptr));
  freeMovieOC(std::exchange(movie_, nullptr));
  View::destroy();
}
