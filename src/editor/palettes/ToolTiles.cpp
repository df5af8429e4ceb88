/*
 * Draws the tools' pictures, mostly by asking ObjectsCreator for the node of a type worked out
 * from value_; the rest come from atlas images, shapes or a movie. EditorPanel's elementButton
 * fits the result to its square, while the hole bypasses that and keeps its own size.
 */
#include "editor/palettes/ToolTiles.h"

#include <algorithm>
#include <numbers>

#include "animation/LibraryBrisel.h"
#include "animation/Movie.h"
#include "app/Application.h"
#include "board/BackTile.h"
#include "board/ObjectsCreator.h"
#include "editor/panels/RectCreator.h"
#include "framework/ImageUtil.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/ShapeButton.h"

namespace {

using T = TilesInfo;

constexpr Rect HOLE{15, 15, 150, 150};
// A rim of 50 on a side of 150 leaves an open square of 50 in the middle.
constexpr double HOLE_RIM = 50;
constexpr Colour HOLE_BLUE = 0x0000A0;
constexpr double CANDY_IN_RING = 112, CELL = 152;

Ref<Node> icon(int type) { return ObjectsCreator::create(type); }

// The string_view makes this compare text, not pointers: "right" gives 2. An unknown word gives 4,
// one past the end, which getDirection's at() later refuses.
int numberOf(std::string_view direction) {
  const auto& all = MovingPlatformCreator::DIRECTIONS;
  return int(std::ranges::find(all, direction) - all.begin());
}

}  // namespace

Ref<Node> EmptyElementPanel::picture() { return ImageUtil::createImage(backAtlas(), "bg_tile_1"); }
// The random tool borrows the picture of TILE_ONE; its letter, ? instead of f, tells them apart.
Ref<Node> TilesElementPanel::picture() { return icon(isFixed() ? value_ : T::TILE_ONE); }
Ref<Node> OtherTilesElementPanel::picture() { return icon(value_); }
Ref<Node> SockElementPanel::picture() { return icon(T::TILE_SOCK); }
Ref<Node> SodaElementPanel::picture() { return icon(T::TILE_SODA_MACHINE); }
// value_ counts from 1, so 1 gives BACK_BREAKABLE_ONE itself and 2 the next id.
Ref<Node> BackBreakeElementPanel::picture() { return icon(T::BACK_BREAKABLE_ONE + value_ - 1); }
Ref<Node> CookiesElementPanel::picture() { return icon(getCookiesId()); }
Ref<Node> ArrowBombElementPanel::picture() { return icon(value_); }
Ref<Node> BombElementPanel::picture() { return icon(T::TILE_NOCOLOR_BOMB); }

Ref<Node> LockElementPanel::picture() {
  return ImageUtil::createImage(commonAtlas(), "lock" + std::to_string(value_));
}

Ref<Node> BackColorChangeElementPanel::picture() {
  const auto both = make<Container>();
  // (152 - 112) / 2 = 20 all round, which leaves room for the tinted ring laid over the candy.
  constexpr double margin = (CELL - CANDY_IN_RING) / 2;
  both->addChild(EditorLook::fitted(icon(value_), {margin, margin}, CANDY_IN_RING));
  both->addChild(ImageUtil::createTwoVertImages(commonAtlas(), "color_tile_e2", {}, 1, 1, 0, false,
                                                int(BackTile::platformTint(value_))));
  return both;
}

MovingPlatformElementPanel::MovingPlatformElementPanel(Point position, std::string_view direction)
    : EmptyElementPanel(position, numberOf(direction)) {}

Ref<Node> MovingPlatformElementPanel::picture() {
  const auto belt = app()->animLib->createMovie("Anim_PathMc_Up");
  belt->goTo("start_" + getDirection()).stop();
  const auto both = make<Container>();
  both->addChild(belt);
  // The belt's own marks are too fine at this size.
  const auto arrow = ImageUtil::createImage(editorAtlas(), "editorArrow");
  // Quarter turns in the order of DIRECTIONS: none for left, one for up, two for right, three for
  // down.
  both->addChild(EditorLook::fitted(arrow, {}, CELL))->setRotation(value_ * std::numbers::pi / 2);
  return both;
}

Ref<Node> HoleElementPanel::picture() {
  const auto sign = make<Container>();
  sign->addChild(RectCreator::around(HOLE, HOLE_RIM, HOLE_BLUE));
  sign->addChild(EditorLook::label("hole", {HOLE.left + HOLE.width / 2, 60}, 60));
  return sign;
}

// Sets no plate_, so setActivity just recolours the frame. The sign lets touches through to the
// button under it.
void HoleElementPanel::elementButton() {
  add(ButtonUtil::createShapeButton({HOLE.left, HOLE.top}, HOLE.width, HOLE.height,
                                    bind(this, &HoleElementPanel::onSelectElementButton)));
  add(picture())->setTouchable(false);
}
