/*
 * Draws what lies under a stone. init() makes the sprite, gives it a belt or a checker, then adds
 * the platform and the chocolate. In a level with a frame view the checker goes into that shared
 * container instead of the sprite, so destroy() has to release it separately. Later changes of
 * colour or chocolate throw the old picture away and build a new one from the base's values.
 */
#include "board/BackTile.h"

#include "animation/Movie.h"
#include "board/ObjectsCreator.h"
#include "framework/ImageUtil.h"
#include "framework/MSprite.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/LevelLayers.h"
#include "play/SpriteFilter.h"

namespace {

using T = TilesInfo;

constexpr Colour platformTints[] = {0xFF2D35, 0xFFE04C, 0x47FF00, 0x5DB3FF, 0xFF33FF, 0xFF7F07, 0xFF9E9B};
// Indexed by the distance from BACK_MOVING_LEFT in beltLabel(), so the order has to match that of
// the tile ids.
constexpr const char* beltDirections[] = {"left", "up", "right", "down"};
constexpr double CRUSHED_ALPHA = 0.5;

bool isPlatformColour(int color) { return color >= 1 && color <= std::ssize(platformTints); }

// Holds the checkers and the frame of a played level; none anywhere else.
Ref<SpriteFilter> frameView() {
  if (!PieceView::isInPlay()) return nullptr;
  const auto& level = Controller::loc()->_level;
  return level ? level->backGraphicsContainer : nullptr;
}

}  // namespace

// Colours count from 1: colour 1 gives 0xFF2D35, 7 gives 0xFF9E9B, and 0 or 8 gives white.
Colour BackTile::platformTint(int color) {
  return isPlatformColour(color) ? platformTints[color - 1] : 0xFFFFFF;
}

void BackTile::init(int x, int y, bool isAdd) {
  layer_ = LevelLayers::LAY_TILE_BK;
  // A plain checker in a frame view leaves the sprite empty, so it stays off the layer; a belt,
  // platform or chocolate hangs on the sprite and needs it there.
  const bool hasOwnPictures = !frameView() || isMovingPlatform() || colorToChange() > 0 || breakeCount() > 0;
  createSprite(x, y, isAdd && hasOwnPictures, Anchor::middle, false);
  if (isMovingPlatform()) {
    belt_ = addMovie("Anim_PathMc_Up");
    deactivate();
  } else {
    addChecker();
  }
  if (editor() && type == T::TILE_EMPTY) addEmptyMark();
  drawPlatform();
  drawChocolate();
  reset();
}

void BackTile::addChecker() {
  release(tileImage_);
  // Cells (0, 0) and (1, 1) have even sums and match; (0, 1) gets the other picture.
  tileImage_ = ImageUtil::createSquare((col + row) % 2 == 0 ? "bg_tile_1" : "bg_tile_2", 0, 0, cellSize(),
                                       cellSize(), false, backAtlas());
  if (const auto view = frameView()) {
    // Together in one place, the checkers of a board take one draw call.
    const Point offset = batchOffset.value_or(Point{});
    tileImage_->setPosition(x() + offset.x, y() + offset.y);
    view->backTiles->addChild(tileImage_);
  } else {
    sprite_->addChild(tileImage_);
  }
}

void BackTile::setFrame(const FramePattern& pattern) {
  if (const auto view = frameView(); view && batchOffset)
    BoardFrame::addCell(*view->frameBatch, {x() + batchOffset->x, y() + batchOffset->y}, pattern);
}

Ref<Node> BackTile::displayObj() const { return tileImage_ ? Ref<Node>(tileImage_) : sprite_; }

void BackTile::setColorToChange(int color) {
  // The base goes first, as drawPlatform() reads the colour back. Before init() there is no
  // sprite, and init() draws the platform itself.
  BackTileBase::setColorToChange(color);
  if (sprite_) drawPlatform();
}

void BackTile::drawPlatform() {
  release(platform_);
  release(sparkles_);
  const int color = colorToChange();
  if (color <= 0) return;
  const auto ring =
      ImageUtil::createTwoVertImages(commonAtlas(), "color_tile_e2", {}, pieceScale(), pieceScale(), 0, false,
                                     static_cast<int>(platformTint(color)));
  // The stone covers the middle, so the corners tell the candy to those who cannot tell the colour.
  if (isPlatformColour(color))
    ring->add(*ImageUtil::createImage(commonAtlas(), "color_tile_marks_" + std::to_string(color)));
  platform_ = sprite_->addChild(ring);
  if (isInPlay()) sparkles_ = loopMovie("color_tile_particl");
}

void BackTile::drawChocolate() {
  release(chocolate_);
  if (breakeCount() <= 0) return;
  chocolate_ = ObjectsCreator::create(breakeCount() == 1 ? T::BACK_BREAKABLE_ONE : T::BACK_BREAKABLE_TWO);
  chocolate_->setScale(pieceScale());
  sprite_->addChild(chocolate_);
}

void BackTile::updateSpecialGraphics() {
  if (!sprite_) return;
  drawChocolate();
  // Debris flies when one layer has just gone: from 2 to 1 or from 1 to 0. A jump from 2 to 0
  // redraws without any.
  if (previousBreakeCount_ != breakeCount() + 1) return;
  if (breakeCount() == 1)
    throwDebris(
        {{"match2Back_anim_e1", {0, 0}}, {"match2Back_anim_e2", {65, 36}}, {"match2Back_anim_e3", {0, 103}}});
  if (breakeCount() == 0)
    throwDebris(
        {{"match1Back_anim_e1", {0, 0}}, {"match1Back_anim_e2", {96, 31}}, {"match1Back_anim_e3", {0, 103}}});
}

double BackTile::breakAlpha() const { return chocolate_ ? chocolate_->alpha() : 1; }

void BackTile::setBreakAlpha(double alpha) {
  if (chocolate_) chocolate_->setAlpha(alpha);
}

std::string BackTile::beltLabel(const char* prefix) const {
  // The type after BACK_MOVING_LEFT with "start_" gives "start_up". Other types would index
  // outside the four names, hence the checks in both callers.
  return std::string(prefix) + beltDirections[type - T::BACK_MOVING_LEFT];
}

void BackTile::activate() {
  if (!belt_ || !isMovingPlatform()) return;
  belt_->goTo(beltLabel("start_")).playTo(beltLabel("end_"));
  levelClock().add(belt_);
}

void BackTile::deactivate() {
  if (!belt_ || !isMovingPlatform()) return;
  belt_->goTo(beltLabel("start_")).stop();
  belt_->leaveClock();
}

void BackTile::crush(bool) {
  isCrushed = true;
  if (sprite_) sprite_->setAlpha(CRUSHED_ALPHA);
}

void BackTile::destroy() {
  if (isFree()) return;
  release(tileImage_);
  release(belt_);
  PieceView::destroy();
  BackTileBase::destroy();
}
