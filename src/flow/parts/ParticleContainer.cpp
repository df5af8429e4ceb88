/*
 * Makes thirty falling movies once and reuses them for good. A movie that ends its fall calls
 * onFallen(), which lets it rest briefly and then drops it from a new random x, and so the cycle
 * goes on.
 */
#include "flow/parts/ParticleContainer.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "basics/MMath.h"
#include "framework/ImageUtil.h"

namespace {

// build() draws an index from 0 to 2, so its range must change with this list.
constexpr const char* MOVIES[] = {"completed_particl_anim_G", "completed_particl_anim_R",
                                  "completed_particl_anim_w"};
constexpr int COUNT = 30;
constexpr double TOP = -22;  // design units
constexpr double LARGEST = 1.8;
constexpr double LEAST_REST = 0.1, MOST_REST = 0.4;  // seconds

void drop(Movie& particle, int fromFrame) {
  particle.setX(MMath::randomInt(0, Main::stageWidth));
  particle.goTo(fromFrame).playOnce();
}

}  // namespace

void ParticleContainer::build() {
  createContent();
  content->setTouchable(false);
  for (int i = 0; i < COUNT; ++i) {
    const auto particle =
        ImageUtil::createOnePlayMovie(MOVIES[MMath::randomInt(0, 2)], app()->menuAnimLib, Point{0, TOP},
                                      false, bind(this, &ParticleContainer::onFallen));
    particle->setScale(MMath::randomNumber(1, LARGEST));
    // Mirrors by negating the scale just set, so setScale() has to come first.
    if (MMath::randomInt(1, 10) >= 5) particle->setScaleX(-particle->scaleX());
    // Different starting frames keep the first particles from falling in step.
    drop(*particle, MMath::randomInt(0, particle->numFrames() - 1));
    content->addChild(particle);
    mainClock().add(particle);
  }
}

void ParticleContainer::onFallen(const Ref<Movie>& particle) {
  addDelayedCall(mainClock(), MMath::randomNumber(LEAST_REST, MOST_REST), [particle] { drop(*particle, 0); });
}
