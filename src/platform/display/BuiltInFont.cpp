/*
 * Makes a font from strokes written as text, without a font file. Each entry of STROKES is split
 * at spaces and traced into lines on a small grid. The lines are measured first, which gives each
 * character a cell on one sheet, and painted afterwards, because the sheet's height is known only
 * after the last cell. The sheet then goes up as one page, and each cell becomes a texture of it
 * with its own advance.
 */
#include "platform/display/BuiltInFont.h"

#include <algorithm>
#include <cmath>
#include <string_view>
#include <vector>

#include "platform/display/PageUpload.h"

namespace {

// Capitals stand between rows 0 and 8, small letters start at row 3.
constexpr int PIXELS = 4;  // of one step of the grid
// In steps of the grid. PEN is half the width of a stroke, as it is compared with the distance
// from the middle line.
constexpr double PEN = 0.55, GAP = 2, BLANK = 3.5, SIZE = 12, LINE = 14, BASE = 8;
// The pen with its soft edge reaches less than one step past a point, so a margin of 1 keeps
// neighbouring cells apart. Strokes go down to row 10, which makes 12 rows, or 48 pixels.
constexpr int MARGIN = 1, ROWS = 10 + 2 * MARGIN, SHEET_WIDTH = 512;

// From "!" on. A point is two digits, column and row; a stroke is straight from point to point,
// "~" bends it between them, and "@" also closes it. One point is a dot.
constexpr std::string_view STROKES[] = {
    "0005 08", "0002 2022", "1018 3038 0343 0545", "~6260000464680806 3038", "@00202202 @46666848 6008",
    "~681210404305084865", "0002", "~20020628", "~00222608", "2125 0244 4204", "2327 0545", "180a", "0535",
    "08", "4008",
    // 0 to 9
    "@00505808", "022028", "~0200505408 0858", "~0100505424 ~2454580807", "48400656", "500003 ~0353580807",
    "@03535808 ~400105", "005018", "@00505404 @04545808", "@00505505 ~535718", "04 08", "14 180a", "420548",
    "0444 0646", "024508", "~010040432325 28", "@23535626 ~5357777000083868",
    // A to Z
    "083068 1555", "0008 ~003050543404 ~043464683808", "~626000086866", "0008 ~002060682808", "50000858 0444",
    "500008 0444", "~626000086866 666444", "0008 5058 0454", "0008", "~4044480806", "0008 5005 2358",
    "000858", "0800356068", "08005850", "@00606808", "0008 ~003060653505", "@00606808 4668",
    "0008 ~003060653505 3568", "~6260000464680806", "0060 3038", "~000408686460", "003860", "0028426880",
    "0058 5008", "003460 3438", "00600868", "20000828", "0048", "00202808", "022042", "0959", "0011",
    // a to z
    "@03434808 4348", "0008 @03434808", "~444303084847", "4048 @03434808", "0545 ~454303084847",
    "~30101418 0333", "@03434808 ~43474a0a", "0008 ~0503434548", "0308 00", "~23272a0a 20", "0008 4307 2548",
    "~00040828", "0308 ~0503333538 ~3533636568", "0308 ~0503434548", "@03434808", "030a @03434808",
    "434a @03434808", "0308 ~050333", "~4443030546480807", "~10141838 0333", "4348 ~0306084846", "032843",
    "0328344863", "0348 4308", "0328 431a", "03430848", "~30101404 ~04141838", "0009", "~00202434 ~34242808",
    "~06133744"};

// Letters go on after 9, for rows below the base line: "180a" runs from column 1, row 8 to column
// 0, row 10.
int digit(char c) { return c >= 'a' ? c - 'a' + 10 : c - '0'; }

Point middle(Point a, Point b) { return {(a.x + b.x) / 2, (a.y + b.y) / 2}; }

// The stroke as short straight lines.
std::vector<Point> trace(std::string_view stroke) {
  const bool closed = stroke.front() == '@', bent = closed || stroke.front() == '~';
  if (bent) stroke.remove_prefix(1);
  std::vector<Point> points;
  for (; stroke.size() >= 2; stroke.remove_prefix(2))
    points.push_back({1.0 * digit(stroke[0]), 1.0 * digit(stroke[1])});
  if (!bent) return points;

  if (closed) {  // from the middle of one side all the way round to it
    const Point start = middle(points.back(), points.front());
    points.insert(points.begin(), start);
    points.push_back(start);
  }
  // Each inner point is the control of a quadratic curve that ends midway to the next one, so the
  // pieces join smoothly. "~00222608" bends from (0, 0) through (2, 4) to (0, 8) without touching
  // (2, 2) or (2, 6). A "~" stroke needs three points; of two, only the first would remain.
  std::vector<Point> line{points.front()};
  for (std::size_t i = 1; i + 1 < points.size(); ++i) {
    const Point from = line.back(), control = points[i];
    const Point to = i + 2 == points.size() ? points[i + 1] : middle(points[i], points[i + 1]);
    for (int step = 1; step <= 8; ++step) {
      const double t = step / 8.0;
      // Only makes room; line.back() is overwritten below.
      line.push_back(middle(from, to));
      // Goes the share t along both arms, then the share t between those two places. At t = 0.5
      // that is a quarter of each end and half of the control.
      const Point a{from.x + (control.x - from.x) * t, from.y + (control.y - from.y) * t};
      const Point b{control.x + (to.x - control.x) * t, control.y + (to.y - control.y) * t};
      line.back() = {a.x + (b.x - a.x) * t, a.y + (b.y - a.y) * t};
    }
  }
  return line;
}

double distance(Point p, Point a, Point b) {
  const double dx = b.x - a.x, dy = b.y - a.y, length = dx * dx + dy * dy;
  // Held within 0 to 1, so the nearest place stays on the line and its ends come out round. A line
  // of no length, as for a dot, would divide by zero and takes its one point.
  const double t = length > 0 ? std::clamp(((p.x - a.x) * dx + (p.y - a.y) * dy) / length, 0.0, 1.0) : 0;
  return std::hypot(p.x - a.x - t * dx, p.y - a.y - t * dy);
}

// Covers the pixels of one line of the pen; `left` and `top` are where the grid starts on the sheet.
void drawLine(Picture& sheet, int left, int top, Point a, Point b) {
  // Cover ends half a pixel beyond the pen, so one more pixel takes in the whole soft edge.
  const double reach = PEN + 1.0 / PIXELS;
  const auto first = [&](double x, double y) {
    return static_cast<int>(std::floor((std::min(x, y) - reach) * PIXELS));
  };
  const auto last = [&](double x, double y) {
    return static_cast<int>(std::ceil((std::max(x, y) + reach) * PIXELS));
  };
  for (int y = first(a.y, b.y); y < last(a.y, b.y); ++y)
    for (int x = first(a.x, b.x); x < last(a.x, b.x); ++x) {
      const Point pixel{(x + 0.5) / PIXELS, (y + 0.5) / PIXELS};
      // Falls from 1 to 0 over one pixel across the pen's edge, with 0.5 at a distance of exactly
      // PEN.
      const double cover = std::clamp((PEN - distance(pixel, a, b)) * PIXELS + 0.5, 0.0, 1.0);
      std::uint8_t& alpha = sheet.pixels[4 * ((top + y) * sheet.width + left + x) + 3];
      // The larger value, not the sum, so that joints and crossings don't get heavier edges or
      // overflow.
      alpha = std::max(alpha, static_cast<std::uint8_t>(std::lround(255 * cover)));
    }
}

}  // namespace

Ref<Font> makeBuiltInFont() {
  struct Cell {
    char32_t character;
    int left, top, width;
    double advance;
  };
  std::vector<Cell> cells;
  std::vector<std::vector<std::vector<Point>>> drawings;
  int left = 0, top = 0;
  // Characters are counted along with the entries, so an entry added or removed in the middle
  // would shift all that follow.
  for (char32_t character = U'!'; const std::string_view strokes : STROKES) {
    auto& drawing = drawings.emplace_back();
    for (std::size_t from = 0; from < strokes.size();) {
      // After the last stroke find() gives npos; the minimum turns that into the end, and from
      // then passes it and stops the loop.
      const std::size_t to = std::min(strokes.find(' ', from), strokes.size());
      drawing.push_back(trace(strokes.substr(from, to - from)));
      from = to + 1;
    }
    double right = 0;
    for (const auto& line : drawing)
      for (const Point point : line) right = std::max(right, point.x);
    // An "o" reaches column 4: its cell is (4 + 2) * 4 = 24 pixels wide, and its advance, with GAP
    // for the margins, is 24 too.
    const int width = static_cast<int>(std::ceil((right + 2 * MARGIN) * PIXELS));
    if (left + width > SHEET_WIDTH) left = 0, top += ROWS * PIXELS;
    cells.push_back({character++, left, top, width, (right + GAP) * PIXELS});
    left += width;
  }

  Picture sheet{SHEET_WIDTH, top + ROWS * PIXELS, {}};
  sheet.pixels.resize(4UL * sheet.width * sheet.height);
  // White throughout with the shape in alpha alone, so a tint gives the text its exact colour.
  for (std::size_t i = 0; i < sheet.pixels.size(); ++i) sheet.pixels[i] = i % 4 == 3 ? 0 : 255;
  // A line of n points takes n - 1 strokes of the pen; a single point is drawn from itself to
  // itself, which leaves a dot.
  for (std::size_t i = 0; i < cells.size(); ++i)
    for (const auto& line : drawings[i])
      for (std::size_t p = 0; p < line.size(); ++p)
        if (p > 0 || line.size() == 1)
          drawLine(sheet, cells[i].left + MARGIN * PIXELS, cells[i].top + MARGIN * PIXELS,
                   line[p ? p - 1 : 0], line[p]);

  PageUpload upload(PageUpload::prepare(std::move(sheet), true));
  // Repeats until the upload reports its end, so the font is complete when it is returned.
  while (!upload.step(1000)) {
  }
  // Measures are in sheet pixels, four to a step. The base line lies MARGIN lower than in the
  // grid, at 36, because each texture includes its margin.
  const auto font = make<Font>(SIZE * PIXELS, LINE * PIXELS, (BASE + MARGIN) * PIXELS, U'?');
  // A blank has no texture and only moves on, by 14 pixels.
  font->add(U' ', {nullptr, 0, 0, BLANK * PIXELS});
  for (const Cell& cell : cells)
    font->add(cell.character, {make<Texture>(upload.page(), cell.left, cell.top, cell.width, ROWS * PIXELS),
                               0, 0, cell.advance});
  return font;
}
