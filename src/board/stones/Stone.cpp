/*
 * Builds, decorates and removes the picture of a stone. init() makes the sprite and lets the kind
 * add its own graphics, then puts the lock or bubble and the counter badge over them. Removal goes
 * through hide() or crush(), which unlink the stone, play a movie or shrink the sprite, and finish
 * in endCrush(). That only raises the request to be destroyed; destroy() later releases what is
 * left. The kinds change single steps of this by overriding them.
 */
#include "board/stones/Stone.h"

#include "actions/effects/AnimationHelper.h"
#include "actions/effects/LockTilesShaker.h"
#include "actions/effects/ZephyrHideEffect.h"
#include "animation/Movie.h"
#include "basics/MMath.h"
#include "board/ObjectsCreator.h"
#include "board/SomeCounter.h"
#include "board/objects/SockObject.h"
#include "board/objects/SodaMachineObject.h"
#include "board/objects/SpecialPlatformObject.h"
#include "framework/ImageUtil.h"
#include "framework/MSprite.h"
#include "framework/text/TextUtil.h"
#include "platform/display/Tween.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "rules/grid/TileFactory.h"
#include "rules/matches/OneMatchData.h"

namespace {

using T = TilesInfo;

constexpr double BADGE_START = 116, BADGE_SWOLLEN = 84, BADGE_PLACE = 90;  // design units, on both axes
constexpr double BADGE_MIDDLE = 45;
constexpr double BADGE_POP_TIME = 0.0835, STONE_POP_TIME = 0.283;
constexpr double SHRINK_TIME = 1;

}  // namespace

void Stone::init(int x, int y, bool isAdd) {
  createSprite(x, y, isAdd, Anchor::middle, true);
  sprite_->onPress.addListener(bind(this, &Stone::mousePressHandler));
  sprite_->onClick.addListener(bind(this, &Stone::mouseClickHandler));
  sprite_->onRollOut.addListener(bind(this, &Stone::lightOff));
  sprite_->onSwipeSide.addListener(bind(this, &Stone::mouseSwipeHandler));
  addStoneGraphics();
  if (editor() && (type == T::TILE_EMPTY || isHole())) addEmptyMark();
  addAdditionGraphics();
  reset();
  addLinkToNeighbour();
  // updateSpecialGraphics() returns at once while this is false, so a lock or bubble set before
  // init() is first drawn by the call below.
  isInited = true;
  updateSpecialGraphics();
  animateAppearance();
  setTileCounterAndAnimate();
}

Ref<Container> Stone::displayObj() const {
  // The cells of a sock, soda machine or basket draw nothing themselves, so the level is asked for
  // the object that covers them.
  if (!T::isObjectCell(type)) return content;
  const auto level = loc() ? loc()->_level : nullptr;
  if (!level) return nullptr;
  const Ref<StoneBase> self = shared(const_cast<Stone*>(this));
  Ref<MultiTile> object;
  if (type == T::TILE_SOCK) object = level->getSock(self);
  if (type == T::TILE_SODA_MACHINE) object = level->getSodaObject(self);
  if (type == T::TILE_SPEC_PLATF) object = level->getPlatfByStone(self);
  return object ? object->content : nullptr;
}

// --- its look

void Stone::setPicture(Ref<Node> picture) {
  // The former picture goes first, so a kind may call this again for a new look, as the cookies do
  // for each layer.
  release(stoneMc_);
  stoneMc_ = std::move(picture);
  stoneMc_->setScale(pieceScale());
  stoneMc_->setTouchable(true);
  sprite_->addChild(stoneMc_, 0);
}

void Stone::setOwnPicture() { setPicture(ObjectsCreator::create(type)); }

Ref<Movie> Stone::showInstead(Ref<Movie> look) {
  // Hidden and not released, because a kind may need it again: the jam jar shows it once its
  // filling is over.
  if (stoneMc_) stoneMc_->setVisible(false);
  sprite_->setIndex(look, 0);
  return look;
}

void Stone::addAdditionGraphics() {
  if (marked && !isHole())
    sprite_->addChild(TextUtil::createTxt(40, 32, "f", TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_60));
}

void Stone::updateSpecialGraphics() {
  if (!isInited || isFree()) return;
  const int locks = std::max(lockCount(), 0);
  const bool needsOverlay = locks > 0 || bubbleCount() > 0;
  // A bubble under a lock changes nothing here, as the lock is what is drawn. When the last lock
  // goes and a bubble remains, the number of locks differs and the overlay is made anew as a
  // bubble.
  if (locks == shownLocks_ && needsOverlay == (overlay_ != nullptr)) return;

  // Debris flies only when exactly one lock is lost: from 3 to 2 it does, from 3 to 1 or from 1 to
  // 2 it does not. The old number must still be in shownLocks_ at this point.
  if (shownLocks_ == locks + 1) breakLock();
  shownLocks_ = locks;
  release(overlay_);
  if (!needsOverlay) return;
  overlay_ = makeOverlay();
  overlay_->setScale(pieceScale());
  overlay_->setTouchable(false);
  sprite_->addChild(overlay_);
  // The new overlay has just been put on top, so the badge is added once more to stay above it.
  if (badge_) sprite_->addChild(badge_->content);
}

Ref<Node> Stone::makeOverlay() {
  if (shownLocks_ > 0) return ImageUtil::createImage(commonAtlas(), "lock" + std::to_string(shownLocks_));
  if (!isInPlay()) return ObjectsCreator::create(T::BACK_BUBBLE);
  const auto bubble = loopMovie("bubble_static_anim2");
  // A random first frame, from 0 to the last, keeps bubbles made together from moving in step.
  bubble->goTo(MMath::randomInt(0, bubble->numFrames() - 1));
  return bubble;
}

void Stone::breakLock() {
  throwDebris({{"Zuvovev.CommonBundle.lock_e11", {0, 0}},
               {"Zuvovev.CommonBundle.lock_e14", {79, 21}},
               {"Zuvovev.CommonBundle.lock_e12", {0, 77}},
               {"Zuvovev.CommonBundle.lock_e13", {75, 102}}});
  shake();
}

void Stone::shake() {
  if (!isInPlay()) return;
  const auto shaker = make<LockTilesShaker>(sprite_);
  engine()->addElement(shaker);
  // Now, not in the next frame: its start ends the sprite's tweens, and by then one of them may be a fall.
  shaker->step();
}

void Stone::setTileCounterAndAnimate() {
  // A counter of 0 or 1 has no badge, so badge_ stays empty and the code that removes it has to
  // allow for that.
  if (tileCounter() < 2) return;
  badge_ = make<SomeCounter>(sprite_, Point{BADGE_START, BADGE_START}, "X" + std::to_string(tileCounter()));
  const auto& badge = badge_->content;
  const double scale = SomeCounter::boardScale();
  const double place = adaptSize(BADGE_PLACE - SomeCounter::narrowShift()) * pieceScale();
  if (!isInPlay()) {
    badge->setScale(scale);
    badge->setPosition(place, place);
    return;
  }

  Clock& clock = levelClock();
  const double swollen = adaptSize(BADGE_SWOLLEN) * pieceScale();
  badge->setScale(scale - 0.74);
  // The badge grows past its final size while it moves to the swollen place. The second tween is
  // delayed by exactly the length of the first, so the two never pull at the same properties
  // together.
  clock.add(make<Tween>(badge, BADGE_POP_TIME)
                ->to(Prop::scaleX, scale + 0.16)
                ->to(Prop::scaleY, scale + 0.17)
                ->to(Prop::x, swollen)
                ->to(Prop::y, swollen));
  clock.add(make<Tween>(badge, BADGE_POP_TIME)
                ->delay(BADGE_POP_TIME)
                ->to(Prop::scale, scale)
                ->to(Prop::x, place)
                ->to(Prop::y, place));
  sprite_->setScale(1.194);
  // The pop of 0.283 seconds is split in two: about 0.181 to shrink from 1.194 to 0.935, then
  // about 0.102 to settle at 1.
  clock.add(make<Tween>(sprite_, STONE_POP_TIME * 0.64, Ease::cubicIn)->to(Prop::scale, 0.935));
  clock.add(make<Tween>(sprite_, STONE_POP_TIME * 0.36)->delay(STONE_POP_TIME * 0.64)->to(Prop::scale, 1));
}

void Stone::addHitScore(int points) {
  if (!isInPlay()) return;
  OneMatchData hit;
  // The points travel in the record of a match, marked as coming from a neighbour, so they take
  // the same way into the score as any other hit.
  hit.type = OneMatchData::TYPE_NEIGHBOUR;
  hit.neighbour = shared(this);
  hit.neighbourScore = points;
  loc()->addScore(hit);
}

// --- its removal

void Stone::hideTileCounter() {
  if (!badge_) return;
  if (isInPlay()) {
    const Point corner = getPositionGlobal_Offset();
    // A counter of 2 has its own movie; any other number plays the one for 3.
    AnimationHelper::play(tileCounter() == 2 ? "Rem_2x_cntr" : "Rem_3x_cntr",
                          {corner.x + badge_->content->x() + adaptSize(BADGE_MIDDLE),
                           corner.y + badge_->content->y() + adaptSize(BADGE_MIDDLE)});
  }
  release(badge_);
}

void Stone::hide() {
  if (isFree()) return;
  remFromNeighbour();
  hideTileCounter();
  const std::string movie = TileFactory::getHideAnimByType(type);
  // Without a movie for hiding, the stone is crushed instead. The call is virtual, so the kind's
  // own crush runs, and it finds the badge already gone.
  if (movie == TileFactory::ANIM_NONE) return crush();
  sprite_->setTouchable(false);
  release(stoneMc_);
  playMovie(movie, bind(this, &Stone::endCrush));
}

// isCrushed is set here and tested first, so a stone hit again during its crush is not crushed
// twice. An override of crush() has to stop when this returns false, or its debris and sounds
// would come again.
bool Stone::beginCrush(bool par) {
  if (isCrushed || isFree()) return false;
  if (!par) remFromNeighbour();
  isCrushed = moving = true;
  sprite_->setTouchable(false);
  hideTileCounter();
  return true;
}

void Stone::crush(bool par) {
  if (!beginCrush(par)) return;
  const std::string movie = TileFactory::getCrushAnimationByType(type);
  // With no crush movie, or with isCanBoosterActivated off, the stone fades and shrinks to a tenth
  // within one second. Both this way and the movies below lead to endCrush().
  if (movie == TileFactory::ANIM_NONE || !isCanBoosterActivated) {
    levelClock().add(make<Tween>(sprite_, SHRINK_TIME, Ease::backInOut)
                         ->to(Prop::alpha, 0)
                         ->to(Prop::scale, 0.1)
                         ->onEnd(bind(this, &Stone::endCrush)));
    return;
  }
  release(stoneMc_);
  if (isBoosterTile()) return endCrush();  // its action draws the explosion
  playMovie(movie, bind(this, &Stone::endCrush));
}

void Stone::dropRemains(const std::string& movie) {
  if (!isInPlay()) return;
  // The remains are handed to the engine and not hung on the sprite, so they can go on falling
  // after endCrush() has hidden it.
  engine()->addElement(make<ZephyrHideEffect>(movie, getPositionGlobal_Offset(),
                                              FallingPiece::Look{pieceScale(), pieceScale()}));
}

void Stone::endCrush() {
  moving = false;
  sprite_->setVisible(false);
  // A fall or pop may still be running on the sprite and would otherwise go on moving a stone that
  // is finished.
  levelClock().removeTweens(sprite_);
  setShouldDestroy(true);
}

void Stone::destroy() {
  if (isFree()) return;
  // The request raised by endCrush() is being met now, so it is withdrawn.
  setShouldDestroy(false);
  for (EventSender* signal : {&onClickStoneEvent, &onSwipe, &onMoveEnd}) signal->destroy();
  release(badge_);
  moving = false;
  remFromNeighbour();
  // Both bases have a destroy() of their own, so each is called by name, first the grid's half and
  // then the picture's.
  StoneBase::destroy();
  PieceView::destroy();
}
