/*
 * Builds the band around the board from three textures. For one cell, addCell() turns the pattern
 * into four sides, lays a strip along each framed side and fills its cut ends with inner corners.
 * Where two framed sides meet with open ends it adds an outer corner. Each piece is a short-lived
 * Image that gives its place and turn to the batch, so nothing is kept between calls.
 */
#include "board/BoardFrame.h"

#include "framework/Controller.h"
#include "framework/ImageUtil.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr double CUT = 16;  // design units that a strip leaves free for an inner corner

struct Turn {
  bool mirrorX, mirrorY, transpose;
};
constexpr Turn AS_DRAWN{false, false, false}, CLOCKWISE{true, false, true}, HALF{true, true, false},
    ANTICLOCKWISE{false, true, true}, UPSIDE_DOWN{false, true, false}, CLOCKWISE_MIRRORED{false, false, true};

// One side of a cell: its pattern value.
struct Side {
  // Start is the upper or left end. 2 is cut at the start, 4 at the end, 3 at both; 1 runs the
  // full length.
  int value;
  bool isFramed() const { return value != 0; }
  bool isCutAtStart() const { return value == 2 || value == 3; }
  bool isCutAtEnd() const { return value == 3 || value == 4; }
  bool isOpenAtStart() const { return isFramed() && !isCutAtStart(); }
  bool isOpenAtEnd() const { return isFramed() && !isCutAtEnd(); }
};

}  // namespace

void BoardFrame::addCell(MeshBatch& frame, Point corner, const FramePattern& pattern) {
  const auto atlas = Controller::backAtlas();
  const auto strip = atlas->texture("border_1"), outer = atlas->texture("border_2"),
             inner = atlas->texture("border_3");
  const double size = Controller::config()->blockSize, cut = DeviceAdapt::adaptSize(CUT);
  const double thickness = strip->width();

  // Places count from the cell's corner.
  const auto add = [&](const Ref<Texture>& texture, Rect area, Turn turn) {
    Image piece(texture);
    piece.orient(turn.mirrorX, turn.mirrorY, turn.transpose);
    piece.setWidth(area.width);
    piece.setHeight(area.height);
    piece.setPosition(corner.x + area.left, corner.y + area.top);
    frame.add(piece);
  };
  // `across` is where the band begins, beside or above the cell.
  const auto addSide = [&](Side side, bool isUpright, double across, Turn turn, Turn atStart, Turn atEnd) {
    if (!side.isFramed()) return;
    const auto part = [&](double from, double to) {
      return isUpright ? Rect{across, from, thickness, to - from} : Rect{from, across, to - from, thickness};
    };
    // With a size of 70 and a cut of 16, a side of value 2 has its strip from 16 to 70 and an
    // inner corner from 0 to 16.
    add(strip, part(side.isCutAtStart() ? cut : 0, side.isCutAtEnd() ? size - cut : size), turn);
    if (side.isCutAtStart()) add(inner, part(0, cut), atStart);
    if (side.isCutAtEnd()) add(inner, part(size - cut, size), atEnd);
  };

  const Side left{pattern[1][0]}, top{pattern[0][1]}, right{pattern[1][2]}, bottom{pattern[2][1]};
  addSide(left, true, -thickness, AS_DRAWN, AS_DRAWN, UPSIDE_DOWN);
  // Both sides must be framed and uncut here, so a cell with value 1 all round gets four outer
  // corners.
  if (left.isOpenAtStart() && top.isOpenAtStart()) add(outer, {-cut, -cut, cut, cut}, AS_DRAWN);
  addSide(top, false, -thickness, top.value == 1 ? CLOCKWISE_MIRRORED : CLOCKWISE, HALF, CLOCKWISE);
  if (top.isOpenAtEnd() && right.isOpenAtStart()) add(outer, {size, -cut, cut, cut}, CLOCKWISE);
  addSide(right, true, size, HALF, ANTICLOCKWISE, HALF);
  if (right.isOpenAtEnd() && bottom.isOpenAtEnd()) add(outer, {size, size, cut, cut}, HALF);
  addSide(bottom, false, size, ANTICLOCKWISE, ANTICLOCKWISE, AS_DRAWN);
  if (bottom.isOpenAtStart() && left.isOpenAtEnd()) add(outer, {-cut, size, cut, cut}, ANTICLOCKWISE);
}
