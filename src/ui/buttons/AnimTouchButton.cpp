/*
 * Shows movies where its base class has textures: the two movie names travel in the base's texture
 * name fields. The first movie is the button's picture; hideButton swaps it for the second, whose
 * end destroys the button. createButtonBack has to run before hideButton, which uses the first
 * movie.
 */
#include "ui/buttons/AnimTouchButton.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"

AnimTouchButton::AnimTouchButton(std::string appearMovie, std::string hideMovie,
                                 std::optional<Point> position, Callback touchFunction, Ref<Clock> clock,
                                 Ref<LibraryBrisel> library)
    : TouchButton(std::move(appearMovie), std::move(hideMovie), position, std::move(touchFunction)),
      clock_(std::move(clock)),
      library_(library ? std::move(library) : Application::instance()->animLib) {}

Ref<Movie> AnimTouchButton::play(const std::string& symbol, Callback onEnd) {
  const auto movie = ImageUtil::createOnePlayMovie(symbol, library_, std::nullopt, false, std::move(onEnd));
  clock_->add(movie);
  addChild(movie);
  return movie;
}

void AnimTouchButton::createButtonBack() {
  appearMovie_ = play(backTextureName_);
  appearMovie_->setTouchable(true);
}

void AnimTouchButton::hideButton() {
  // Touches go off first, so the button cannot be pressed while its last movie plays.
  setTouchable(false);
  appearMovie_->setVisible(false);
  hideMovie_ = play(innerTextureName_, bind(this, &AnimTouchButton::destroy));
}

void AnimTouchButton::dispose() {
  // A movie that never was on the stage does not leave its clock by itself.
  for (const auto& movie : {appearMovie_, hideMovie_})
    if (movie) movie->leaveClock();
  TouchButton::dispose();
}
