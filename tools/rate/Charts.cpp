/*
 * Draws ratings and boards into PNG files with cairo. Paper owns one image and its pen, and its
 * methods draw in pixels with y growing downwards, so what comes later covers what came before.
 * drawCurve breaks the ratings into strips of 70 levels, and drawStrip lays bands, grid and curve
 * over each other. drawSheets has a single Simulation open one level after another, and pastes
 * each first board under a caption in the color of its band. An image reaches the disk only
 * through write, which throws if that fails.
 */
#include "rate/Charts.h"

#include <cairo.h>

#include <algorithm>
#include <numbers>
#include <span>

namespace {

constexpr unsigned PAPER = 0xffffff, INK = 0x333333, GRID = 0xdddddd, CAREFUL = 0x3b78c4, OFF = 0xe01010;
// Indexed by int(Band), so the order has to follow that enum.
constexpr unsigned BAND_COLORS[] = {0xcdeec6, 0xfbf0b4, 0xfbd3a8, 0xf6b4b4};
constexpr int LEVELS_OF_A_STRIP = 70, LEVEL_WIDTH = 22, STRIP_HEIGHT = 200, MARGIN = 46;

constexpr int SCREEN_WIDTH = 768, SCREEN_HEIGHT = 1024;
// 768 * 5/12 is the 320 of CARD_WIDTH. The full height would come to about 427, so a card cuts off
// what lies below its 384.
constexpr double SHRINK = 5.0 / 12;
constexpr int CARD_WIDTH = 320, CARD_HEIGHT = 384, CAPTION = 22;  // without the bar of the boosters
constexpr int SHEET_COLUMNS = 5, LEVELS_OF_A_SHEET = 20;
constexpr int WITHOUT_LESSON = 200;  // a level number; a lesson would darken the board
constexpr int OPENING_ENDS = 90;     // frames

class Paper {
 public:
  Paper(int width, int height)
      : surface_(cairo_image_surface_create(CAIRO_FORMAT_RGB24, width, height)),
        pen_(cairo_create(surface_)) {
    // A new RGB24 surface is black, hence the white box before anything else.
    box(0, 0, width, height, PAPER);
    cairo_set_font_size(pen_, 15);
  }
  ~Paper() {
    cairo_destroy(pen_);
    cairo_surface_destroy(surface_);
  }
  Paper(const Paper&) = delete;
  Paper& operator=(const Paper&) = delete;

  void box(double x, double y, double width, double height, unsigned color) {
    dip(color);
    cairo_rectangle(pen_, x, y, width, height);
    cairo_fill(pen_);
  }
  void dot(Point at, double radius, unsigned color) {
    dip(color);
    cairo_arc(pen_, at.x, at.y, radius, 0, 2 * std::numbers::pi);
    cairo_fill(pen_);
  }
  void line(Point from, Point to, unsigned color) {
    dip(color);
    cairo_set_line_width(pen_, 1);
    cairo_move_to(pen_, from.x, from.y);
    cairo_line_to(pen_, to.x, to.y);
    cairo_stroke(pen_);
  }
  void text(Point at, const std::string& words, unsigned color = INK) {
    dip(color);
    cairo_move_to(pen_, at.x, at.y);
    cairo_show_text(pen_, words.c_str());
    // Showing text leaves the pen's position behind it, and the next arc would be joined to that
    // point by a line.
    cairo_new_path(pen_);
  }
  void card(Point at, Picture shown) {
    // Cairo keeps blue in the lowest byte of a pixel, so on a little-endian machine red-first
    // bytes must change places. The picture came by value, so the caller's pixels stay as they
    // are.
    for (std::size_t i = 0; i < shown.pixels.size(); i += 4) std::swap(shown.pixels[i], shown.pixels[i + 2]);
    // Borrows the pixels without copying them: `shown` has to outlive this surface, which is
    // destroyed before the method returns.
    cairo_surface_t* source = cairo_image_surface_create_for_data(shown.pixels.data(), CAIRO_FORMAT_RGB24,
                                                                  shown.width, shown.height, 4 * shown.width);
    // Restoring afterwards takes back the shift, the clip, the scale and the source, or they would
    // distort what is drawn next.
    cairo_save(pen_);
    cairo_translate(pen_, at.x, at.y);
    cairo_rectangle(pen_, 0, 0, CARD_WIDTH, CARD_HEIGHT);
    cairo_clip(pen_);
    cairo_scale(pen_, SHRINK, SHRINK);
    cairo_set_source_surface(pen_, source, 0, 0);
    cairo_paint(pen_);
    cairo_restore(pen_);
    cairo_surface_destroy(source);
  }
  void write(const std::string& path) {
    if (cairo_surface_write_to_png(surface_, path.c_str()) != CAIRO_STATUS_SUCCESS)
      throw Error("Cannot write " + path);
  }

 private:
  void dip(unsigned color) {
    // Red, green and blue from the top byte down: 0x3b78c4 gives 59, 120 and 196, each divided by
    // 255.
    cairo_set_source_rgb(pen_, (color >> 16) / 255.0, (color >> 8 & 255) / 255.0, (color & 255) / 255.0);
  }

  cairo_surface_t* surface_;
  cairo_t* pen_;
};

// Rounds up: 71 levels at 70 to a row need 2 rows, and none need 0.
int rowsFor(std::size_t count, int perRow) { return (int(count) + perRow - 1) / perRow; }

void drawStrip(Paper& paper, std::span<const LevelRating> ratings, double top) {
  // Column `index` has its middle at index + 0.5, and 100 percent lies at `top`. Half a column
  // less or more therefore gives the edges of a column.
  const auto place = [=](double index, double share) {
    return Point{MARGIN + (index + 0.5) * LEVEL_WIDTH, top + STRIP_HEIGHT * (1 - share / 100)};
  };
  const int count = int(ratings.size());
  for (int i = 0; i < count; ++i) {
    const Target target(ratings[i].plan);
    // From the band's upper limit down to its lower one, at 2 pixels a point: 65 to 85 percent
    // makes a box 40 high.
    const Point corner = place(i - 0.5, target.most);
    paper.box(corner.x, corner.y, LEVEL_WIDTH, place(i, target.least).y - corner.y,
              BAND_COLORS[int(ratings[i].plan.band)]);
  }
  for (int share = 0; share <= 100; share += 25) {
    paper.line(place(-0.5, share), place(count - 0.5, share), GRID);
    paper.text({8, place(0, share).y + 5}, std::to_string(share));
  }
  for (int i = 0; i < count; ++i) {
    const LevelRating& rating = ratings[i];
    // Joins neighbors within the strip, so the curve starts anew on the next one.
    if (i > 0) paper.line(place(i - 1, ratings[i - 1].won()), place(i, rating.won()), INK);
    if (!rating.careful.empty()) paper.dot(place(i, rating.carefulWon()), 2.5, CAREFUL);
    paper.dot(place(i, rating.won()), 4, rating.offBand() > 0 ? OFF : INK);
    if (i % 5 == 0) paper.text({place(i - 0.4, 0).x, place(i, 0).y + 18}, std::to_string(rating.level.num));
  }
}

Picture firstBoard(Simulation& simulation, LevelData level) {
  // Changes the copy only; the caption still gets the real number from the caller.
  level.num = WITHOUT_LESSON;
  simulation.open(level, {});
  SimulatedPlayer(simulation.driver, SimulatedPlayer::AVERAGE, 1).waitForTurn();
  simulation.driver.step(OPENING_ENDS);
  return simulation.driver.picture();
}

}  // namespace

void drawCurve(const std::vector<LevelRating>& ratings, const std::string& path) {
  const int strips = rowsFor(ratings.size(), LEVELS_OF_A_STRIP);
  Paper paper(2 * MARGIN + LEVELS_OF_A_STRIP * LEVEL_WIDTH, MARGIN + strips * (STRIP_HEIGHT + MARGIN));
  paper.text({MARGIN, 24},
             "Games won, in percent. Black: the average player (red where it leaves the level's band). "
             "Blue: the careful player.");
  for (int strip = 0; strip < strips; ++strip) {
    // The last strip may be short: with 100 levels the second one gets the remaining 30.
    const auto rest = std::span(ratings).subspan(strip * LEVELS_OF_A_STRIP);
    drawStrip(paper, rest.first(std::min<std::size_t>(rest.size(), LEVELS_OF_A_STRIP)),
              MARGIN + strip * (STRIP_HEIGHT + MARGIN));
  }
  paper.write(path);
}

std::vector<std::string> drawSheets(const std::vector<LevelData>& levels, const Plan& plan,
                                    const std::string& folder) {
  Simulation simulation({.width = SCREEN_WIDTH, .height = SCREEN_HEIGHT, .drawing = false});
  std::vector<std::string> paths;
  for (int first = 0; first < int(levels.size()); first += LEVELS_OF_A_SHEET) {
    const int count = std::min(int(levels.size()) - first, LEVELS_OF_A_SHEET);
    // A sheet with fewer than five levels is narrower; seven levels take five columns and two
    // rows.
    Paper paper(std::min(count, SHEET_COLUMNS) * CARD_WIDTH,
                rowsFor(count, SHEET_COLUMNS) * (CAPTION + CARD_HEIGHT));
    for (int i = 0; i < count; ++i) {
      const LevelData& level = levels[first + i];
      // Looked up by number and not by position, so that a selection of levels finds its plans
      // too.
      const PlannedLevel& planned = plan.at(level.num - 1);
      const double x = i % SHEET_COLUMNS * CARD_WIDTH, y = i / SHEET_COLUMNS * (CAPTION + CARD_HEIGHT);
      paper.card({x, y + CAPTION}, firstBoard(simulation, level));
      paper.box(x, y, CARD_WIDTH, CAPTION, BAND_COLORS[int(planned.band)]);
      paper.text({x + 6, y + 16}, std::to_string(level.num) + "  " + planned.idea + ": " + planned.outline);
    }
    paths.push_back(folder + "/levels-" + std::to_string(levels[first].num) + ".png");
    paper.write(paths.back());
  }
  return paths;
}
