/*
 * Shows stars in two ways: build() puts up still ones at once, while setStarsCount() plays
 * appearing ones in a chain, where the end of each movie starts the next.
 */
#include "flow/parts/StarsContainer.h"

#include "animation/Movie.h"
#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "basics/MMath.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"

namespace {

struct Star {
  int x, y;  // design units
  double degrees, scale;
  const char* sound;
};
constexpr Star STARS[StarsContainer::PLACES] = {{218, 178, -10, 0.907, SoundManager::SND_Star1S},
                                                {484, 108, 0, 1.134, SoundManager::SND_Star2S},
                                                {750, 178, 10, 0.907, SoundManager::SND_Star3S}};

}  // namespace

void StarsContainer::build() {
  createContent();
  // A count outside 0 to 3, such as -1, leaves the content empty for setStarsCount() to fill
  // later.
  if (count_ < 0 || count_ > PLACES) return;
  for (int place = 0; place < PLACES; ++place)
    add(ImageUtil::createStaticMovie(place < count_ ? "star_mc_static" : "star_off_stat", app()->menuAnimLib),
        place);
}

void StarsContainer::add(const Ref<Node>& star, int place) {
  const Star& at = STARS[place];
  setStartTarnsform(*star, at.x, at.y, at.scale, at.scale);
  star->setRotation(MMath::degToRad(at.degrees));
  content->addChild(star);
}

void StarsContainer::setStarsCount(int count) {
  // The cap keeps STARS[lit_] inside the table: a count of 5 lights three.
  count_ = std::min(count, PLACES);
  lightNext();
}

void StarsContainer::lightNext() {
  if (lit_ >= count_) return;
  const auto star = ImageUtil::createOnePlayMovie("add_stars", app()->menuAnimLib, std::nullopt, false,
                                                  bind(this, &StarsContainer::lightNext));
  app()->snd->playSound(STARS[lit_].sound);
  // The old lit_ is the place; the raised one is what the next call lights.
  add(star, lit_++);
  // Off the clock the movie would never end, and the chain would stop here.
  mainClock().add(star);
}
