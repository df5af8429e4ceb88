/*
 * Draws a marker on a level icon and plays its appearing and hiding. The marker hangs inside the
 * icon's own container, so it moves and is distorted with the map. playShow() and playHide() share
 * play(), which keeps the caller's callback until the animation ends and then hands it the marker,
 * often to be removed.
 */
#include "map/MapMarker.h"

#include "animation/LevelMapIcon.h"
#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "map/LevelIconData.h"
#include "map/MapArt.h"

namespace {
// Design units.
constexpr int ABOVE_ICON = 54, AVATAR_SIZE = 92;
constexpr Point AVATAR{-47, -134}, PIN{-1, -22};
}  // namespace

void MapMarker::build() {
  const MapArt art = MapArt::of(iconData->atlasId());
  // Created without a parent, since it is hung into the icon's container below, at index 0 and so
  // behind what is already there.
  createContent(nullptr, Point{0, -adaptSize(ABOVE_ICON)});
  content->addChild(ImageUtil::createImage(art.atlas, "avatar", AVATAR));
  const auto pin = ImageUtil::createOnePlayMovie(pin_, art.library, PIN);
  // The pin would otherwise play as soon as a clock drives it; here it rests on its frame.
  pin->stop();
  content->addChild(pin);
  iconData->levelIcon->getIconCont()->addChild(content, 0);
}

int MapMarker::currLevel() const { return iconData->levelNumber; }

void MapMarker::showAvatar(const Picture* picture) {
  // The old picture goes in every case, so a null picture or a lost connection leaves the empty
  // frame.
  removeFBAvatar();
  if (!picture || !cloud()->isFacebookConnected()) return;
  avatar_ = ImageUtil::createSpecImage(ImageUtil::createTextureFromBitmap(picture), AVATAR);
  avatar_->setWidth(adaptSize(AVATAR_SIZE));
  avatar_->setHeight(adaptSize(AVATAR_SIZE));
  content->addChild(avatar_, 1);  // between the frame and the pin
}

void MapMarker::removeFBAvatar() { freeImgOC(std::exchange(avatar_, nullptr)); }

void MapMarker::playShow(Callback onEnd) {
  play("userIconShow_Sampe", std::move(onEnd));
  app()->snd->playSound(SoundManager::SND_LevelPackIcon_P2);
}

void MapMarker::playHide(Callback onEnd) {
  play("userIconHide_Sample", std::move(onEnd));
  app()->snd->playSound(SoundManager::SND_LevelPackIcon_P1);
}

void MapMarker::play(const char* symbol, Callback onEnd) {
  // Meant for a marker at rest: the callback of an animation still running would be overwritten
  // and never called. Callers that cannot be sure ask isAnimated() first.
  onEnd_ = std::move(onEnd);
  animation_ = ImageUtil::createOPSampleMovieContRemove(symbol, MapArt::of(iconData->atlasId()).library,
                                                        content, iconData->levelIcon->getIconCont(),
                                                        bind(this, &MapMarker::onAnimationEnd));
  clock_->add(animation_);
}

void MapMarker::onAnimationEnd() {
  std::exchange(animation_, nullptr)->dispose();
  // The callback is taken out before it runs, because it may destroy this marker or start another
  // animation. The shared reference keeps the marker alive until the call returns.
  std::exchange(onEnd_, {})(shared(this));
}

void MapMarker::destroy() {
  // Cleared first, so a marker destroyed in mid-animation does not call back into the map.
  onEnd_ = {};
  if (const auto animation = std::exchange(animation_, nullptr)) animation->dispose();
  avatar_ = nullptr;
  View::destroy();
}
