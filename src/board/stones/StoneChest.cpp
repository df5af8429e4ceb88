/*
 * Opens a chest in three steps of one movie, with a badge for the hits left. setChestCount() plays
 * the first step at count 2 and the second at 1, and animateChest() plays the third. Outside play
 * there is no movie, so only the count is stored.
 */
#include "board/stones/StoneChest.h"

#include "animation/Movie.h"
#include "board/SomeCounter.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr Point BADGE{89, 86};

}  // namespace

void StoneChest::addStoneGraphics() {
  setOwnPicture();
  if (!isInPlay()) return;
  movie_ = showInstead(addMovie("chestMc", bind(this, &StoneChest::endStep)));
  movie_->goTo("start_chest_one");
  const double shift = SomeCounter::narrowShift();
  counter_ =
      make<SomeCounter>(content, Point{(BADGE.x - shift) * pieceScale(), (BADGE.y - shift) * pieceScale()},
                        std::to_string(cookieCount()));
  counter_->content->setScale(SomeCounter::boardScale());
}

void StoneChest::setChestCount(int count) {
  setCookieCount(count);
  if (!movie_) return;
  // At 0 the badge goes and the last points are given, but the lid stays as it is until
  // animateChest().
  if (cookieCount() == 0) {
    release(counter_);
    addHitScore(GamePlayConfig::SCORE_TWENTY);
    return;
  }
  // While a step is still playing, a further hit starts no new one and only the badge follows.
  if (!isMoviePlayed_ && count == 2) {
    playStep("start_chest_one", "end_chest_one");
    addHitScore(GamePlayConfig::SCORE_TEN);
  } else if (!isMoviePlayed_ && count == 1) {
    playStep("start_chest_two", "end_chest_two");
    addHitScore(GamePlayConfig::SCORE_FIFTEEN);
  }
  if (counter_) counter_->changeCounter(count);
}

void StoneChest::animateChest() {
  if (movie_) playStep("start_chest_three", "end_chest_three");
}

void StoneChest::playStep(const char* from, const char* to) {
  isMoviePlayed_ = true;
  movie_->goTo(from).playTo(to);
  levelClock().add(movie_);
}

void StoneChest::destroy() {
  release(counter_);
  release(movie_);
  Stone::destroy();
}
