/*
 * Draws PNG pages for looking over the content: textures, telling frames of movies, the level map
 * and the tightest texts. Each function measures its pictures and hands them to a Sheet as
 * callbacks. The Sheet arranges them in rows and runs the callbacks only when a page is finished,
 * at the latest in its destructor. So whatever a callback refers to must be copied into it or
 * outlive the Sheet, for instance by being declared before it.
 */
#include "Sheets.h"

#include <algorithm>
#include <set>

#include "Film.h"

namespace {

// In pixels; caption is the height kept below a picture for its name.
constexpr int pageWidth = 1600, pageHeight = 1560, margin = 12, caption = 26;

// y is the baseline of the text, not its top.
void write(cairo_t* cairo, const std::string& text, double x, double y, double size) {
  cairo_select_font_face(cairo, "Nunito", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
  cairo_set_font_size(cairo, size);
  cairo_move_to(cairo, x, y);
  cairo_show_text(cairo, text.c_str());
}

// Pictures side by side, with their names below them, on as many pages as it takes.
class Sheet {
 public:
  using Draw = std::function<void(cairo_t*)>;

  Sheet(fs::path folder, std::string name) : folder_(std::move(folder)), name_(std::move(name)) {}
  // Writes the last page, which is rarely full.
  ~Sheet() {
    if (!items_.empty()) finishPage();
  }
  Sheet(const Sheet&) = delete;

  void add(double width, double height, const std::string& name, const Draw& draw) {
    // Reserves about 9 pixels for each byte of the name, so that captions do not run into each
    // other.
    width = std::max(width, 9.0 * double(name.size()));
    if (x_ + width > pageWidth - margin) {
      x_ = margin;
      y_ += rowHeight_;
      rowHeight_ = 0;
    }
    // Tested after the row break, so y_ is already that of the new row. finishPage() resets the
    // position, and the item opens the next page. On an empty page even a picture that is too high
    // is accepted, as the page grows with its content.
    if (y_ + height + caption > pageHeight && !items_.empty()) finishPage();
    items_.push_back({x_, y_, height, name, draw});
    x_ += width + margin;
    rowHeight_ = std::max(rowHeight_, height + caption + margin);
  }

 private:
  struct Item {
    double x, y, height;
    std::string name;
    Draw draw;
  };

  void finishPage() {
    // Only as high as its rows; the 1 makes up for the fraction that is cut off.
    Bitmap page(pageWidth, int(y_ + rowHeight_) + 1);
    std::fill(page.pixels.begin(), page.pixels.end(), 0xffa08cb4);
    {
      // The inner block ends the Canvas before writePng reads the pixels.
      const Canvas cairo(page);
      for (const Item& item : items_) {
        // Callbacks scale, clip and move as they like; the restore undoes it, so the caption is
        // written in page coordinates.
        cairo_save(cairo);
        cairo_translate(cairo, item.x, item.y);
        item.draw(cairo);
        cairo_restore(cairo);
        cairo_set_source_rgb(cairo, 1, 1, 1);
        write(cairo, item.name, item.x, item.y + item.height + 16, 13);
      }
    }
    writePng(page, folder_ / (name_ + '-' + std::to_string(++pages_) + ".png"));
    items_.clear();
    x_ = y_ = margin;
    rowHeight_ = 0;
  }

  fs::path folder_;
  std::string name_;
  std::vector<Item> items_;
  double x_ = margin, y_ = margin, rowHeight_ = 0;
  int pages_ = 0;
};

void draw(cairo_t* cairo, Bitmap bitmap, double scale) {
  cairo_save(cairo);
  cairo_scale(cairo, scale, scale);
  // cairo keeps its own reference to the surface, so the temporary may end with this line.
  cairo_set_source_surface(cairo, surfaceOf(bitmap).get(), 0, 0);
  cairo_paint(cairo);
  cairo_restore(cairo);
}

Bitmap grey(Bitmap bitmap) {
  for (std::uint32_t& pixel : bitmap.pixels) {
    // Red, green and blue weigh 3, 6 and 1 of 10, roughly as bright as they look: full red becomes
    // 76, full green 153. A mean never exceeds its largest channel, so colours premultiplied with
    // alpha stay valid.
    const std::uint32_t light = ((pixel >> 16 & 255) * 3 + (pixel >> 8 & 255) * 6 + (pixel & 255)) / 10;
    pixel = (pixel & 0xff000000) | light << 16 | light << 8 | light;
  }
  return bitmap;
}

// Stand-ins are left out: what is seen here is what was drawn.
void drawAtlas(const Atlas& atlas, const Painter& painter, const fs::path& folder) {
  constexpr double largest = 480;
  constexpr int cell = 152, greySize = 40;  // small and without colour, a cell must still be told from others
  Sheet sheet(folder, atlas.name);
  for (const Texture& texture : atlas.textures) {
    if (texture.isStandIn) continue;
    const Bitmap bitmap = texture.sheet ? *texture.sheet : painter.draw(texture.drawing);
    // A texture that brings its own sheet may fill the page width of 1576 pixels, the others 480.
    const double most = texture.sheet ? pageWidth - 2 * margin : largest;
    // Shrinks only: a drawing 960 wide is halved, a small one keeps its size.
    const double scale = std::min(1.0, most / std::max(bitmap.width, bitmap.height));
    const bool isCell = bitmap.width == cell && bitmap.height == cell;
    // The callback copies the bitmap, which is gone when the page is drawn. A cell asks for 152 +
    // 40 pixels, the 40 being for its grey copy.
    sheet.add(bitmap.width * scale + (isCell ? greySize : 0), bitmap.height * scale, texture.name,
              [=](cairo_t* cairo) {
                draw(cairo, bitmap, scale);
                if (!isCell) return;
                // To 152, 112: right of the cell, with the lower edges level.
                cairo_translate(cairo, cell, cell - greySize);
                draw(cairo, grey(bitmap), double(greySize) / cell);
              });
  }
}

// A few frames that tell the whole movie: the middle of each section, or evenly spread ones.
std::vector<int> tellingFrames(const Movie& movie) {
  constexpr int most = 10;
  if (movie.kind == MovieKind::isStatic) return {0};
  if (movie.kind == MovieKind::path) return {0, movie.frames - 1};
  // A set, so that the frames come out in order and without duplicates.
  std::set<int> frames;
  // Labels at 0 and 20 give frame 10. What follows the last label gets no frame here.
  for (std::size_t i = 0; i + 1 < movie.labels.size(); ++i)
    frames.insert((movie.labels[i].frame + movie.labels[i + 1].frame) / 2);
  // If the labels give less than half of the wanted number, evenly spread frames are added: 60
  // frames give 0, 6, 13 and so on to 59. The max keeps a movie of one frame from dividing by
  // zero.
  const int count = std::min(movie.frames, most);
  if (frames.size() < std::size_t(count) / 2)
    for (int i = 0; i < count; ++i) frames.insert(i * (movie.frames - 1) / std::max(1, count - 1));
  return {frames.begin(), frames.end()};
}

struct Area {
  double x = 0, y = 0, width = 0, height = 0;
};

// Runs the drawing on an unbounded recording surface and asks where ink fell. x and y may be
// negative, and a drawing that leaves no ink has width and height 0.
Area areaOf(const Sheet::Draw& draw) {
  const Canvas recorded(
      Surface(cairo_recording_surface_create(CAIRO_CONTENT_COLOR_ALPHA, nullptr), cairo_surface_destroy));
  draw(recorded);
  Area area;
  cairo_recording_surface_ink_extents(recorded.surface(), &area.x, &area.y, &area.width, &area.height);
  return area;
}

void drawFilms(const Library& library, const Atlas& atlas, const Painter& painter, const fs::path& folder) {
  constexpr double largest = 300, allFrames = pageWidth - 2 * margin;
  const Film film(library, atlas, painter);
  Sheet sheet(folder, "movies_" + library.name);
  for (const Movie& movie : library.movies) {
    if (movie.isStandIn || movie.id == movedObject) continue;
    const std::vector<int> frames = tellingFrames(movie);
    // One box around all chosen frames, so they share scale and origin and movement between them
    // stays visible.
    const auto [x, y, width, height] = areaOf([&](cairo_t* cairo) {
      for (const int frame : frames) film.draw(cairo, movie, frame);
    });
    // Nothing to see, and the next lines divide by both.
    if (width <= 0 || height <= 0) continue;
    // The last bound keeps all frames in one row: ten frames 200 wide give 1576 / 212 / 10 = 0.74,
    // and ten steps then fill 1576 pixels.
    const double scale = std::min({1.0, largest / height, largest / width,
                                   allFrames / (width + margin) / double(frames.size())}),
                 step = (width + margin) * scale;
    // film and movie are held by reference: the film is declared before the sheet, and the movie
    // belongs to the caller's library.
    sheet.add(step * double(frames.size()), height * scale, movie.id, [=, &film, &movie](cairo_t* cairo) {
      for (const int frame : frames) {
        cairo_save(cairo);
        cairo_rectangle(cairo, 0, 0, width * scale, height * scale);
        cairo_set_source_rgba(cairo, 0.2, 0.15, 0.4, 0.25);
        cairo_fill(cairo);
        cairo_scale(cairo, scale, scale);
        // Brings the corner of the common box to the origin.
        cairo_translate(cairo, -x, -y);
        film.draw(cairo, movie, frame);
        cairo_restore(cairo);
        // Outside the save and restore, so the steps add up from frame to frame.
        cairo_translate(cairo, step, 0);
      }
    });
  }
}

// The level map as the player sees it: every piece stands in front of the one above it.
void drawMap(const Content& content, const Painter& painter, const fs::path& folder) {
  // A screen becomes 768 x 1366 pixels, so two stand side by side on a page.
  constexpr double screen = 2732, width = 1536, scale = 0.5;
  struct Piece {
    const Film* film;
    const Movie* movie;
    double bottom;
  };
  // Pieces point to the films; held by pointer, these stay where they are when the vector grows.
  std::vector<std::unique_ptr<Film>> films;
  std::vector<Piece> pieces;
  // y grows downwards, so the map climbs into negative numbers: pieces 1000 and 800 high have
  // their bottoms at 0 and -1000, and top ends at -1800.
  double top = 0;
  for (const Library& library : content.libraries()) {
    const auto atlas = std::ranges::find(content.atlases(), library.atlas, &Atlas::name);
    films.push_back(std::make_unique<Film>(library, *atlas, painter));
    // The order of the list, not that of the library, decides how the pieces are stacked.
    for (const MovieName& name : content.movieNames()) {
      if (name.library != library.name || name.kind != MovieKind::path) continue;
      const auto movie = std::ranges::find(library.movies, name.symbol, &Movie::id);
      pieces.push_back({films.back().get(), &*movie, top});
      top -= name.size.height;
    }
  }
  Sheet sheet(folder, "map");
  // One picture for each screen height, from the bottom up: a top of -6000 gives screens from 0,
  // 2732 and 5464.
  for (double bottom = 0; bottom > top; bottom -= screen)
    sheet.add(width * scale, screen * scale, "from " + std::to_string(int(-bottom)), [=](cairo_t* cairo) {
      cairo_rectangle(cairo, 0, 0, width * scale, screen * scale);
      // Pieces reach beyond the screen and would cover the neighbouring picture.
      cairo_clip(cairo);
      cairo_scale(cairo, scale, scale);
      // Puts x = 0 in the middle and the height `bottom` on the lower edge of the picture.
      cairo_translate(cairo, width / 2, screen - bottom);
      // Backwards, from the highest piece to the lowest, so that the lower ones cover those above.
      for (auto piece = pieces.rbegin(); piece != pieces.rend(); ++piece) {
        // Leaves out pieces far from this screen: for the one at -2732, those whose bottom is not
        // between -8196 and 0.
        if (piece->bottom < bottom - 2 * screen || piece->bottom > bottom + screen) continue;
        cairo_save(cairo);
        cairo_translate(cairo, 0, piece->bottom);
        piece->film->draw(cairo, *piece->movie, 50);
        cairo_restore(cairo);
      }
    });
}

// The texts with the least room, squeezed into their boxes as the game does it.
void drawTexts(const std::vector<Text>& texts, const FontSheet& font, const Film& menu,
               const fs::path& folder) {
  constexpr std::size_t shown = 96;
  // Two columns of 782 pixels with three margins fill the page width.
  constexpr double scale = 0.5, column = (pageWidth - 3 * margin) / 2.0;
  struct Line {
    const Text* text;
    std::size_t language;
    double fullness;
  };
  // Fullness is the needed width over the given one: 10 units at size 40 in a box of 320 give
  // 1.25, a quarter too wide.
  std::vector<Line> lines;
  for (const Text& text : texts)
    for (std::size_t i = 0; i < LANGUAGE_NAMES.size(); ++i)
      if (text.width > 0 && !text.in[i].empty())
        lines.push_back({&text, i, widest(text.in[i], font) * text.size / text.width});
  // Fullest first; equally full ones keep the order of the texts.
  std::stable_sort(lines.begin(), lines.end(),
                   [](const Line& a, const Line& b) { return a.fullness > b.fullness; });
  lines.erase(lines.begin() + std::min(lines.size(), shown), lines.end());

  Sheet sheet(folder, "texts");
  for (const auto& [text, language, fullness] : lines) {
    const std::vector<std::string> rows = split(text->in[language], '\n');
    // Size 40 gives steps of 25 pixels, so two rows need 54.
    const double step = text->size * scale * 1.25, height = step * double(rows.size()) + 4;
    const std::string name =
        text->key + ", " + LANGUAGE_NAMES[language] + ", " + std::to_string(int(fullness * 100)) + " %";
    // This text is shown on the menu movie it belongs to, measured first to find its middle.
    if (!text->on.empty()) {
      const Area on = areaOf([&](cairo_t* cairo) { menu.draw(cairo, text->on); });
      sheet.add(column, on.height * scale, name,
                [=, text = text, fullness = fullness, &menu](cairo_t* cairo) {
                  cairo_scale(cairo, scale, scale);
                  cairo_translate(cairo, -on.x, -on.y);
                  menu.draw(cairo, text->on);
                  // Starts half the final text width left of the middle: a text of fullness 0.5 in
                  // a box of 200 starts 50 before it. The baseline lies a little below the middle,
                  // as letters stand above it.
                  cairo_translate(cairo, on.x + on.width / 2 - text->width * std::min(1.0, fullness) / 2,
                                  on.y + on.height / 2 + text->size * 0.28);
                  cairo_set_source_rgb(cairo, 1, 1, 1);
                  // Squeezes the width alone, and only what is too full: 1.25 gives 0.93 / 1.25 =
                  // 0.744. Done after the move, so the starting point stays.
                  cairo_scale(cairo, narrowness / std::max(1.0, fullness), 1);
                  write(cairo, text->in[language], 0, 0, text->size);
                });
      continue;
    }
    sheet.add(column, height, name, [=, text = text, fullness = fullness](cairo_t* cairo) {
      cairo_set_source_rgb(cairo, 1, 0.95, 0.86);
      // The box shows the room that the text has, so it is drawn before the squeezing.
      cairo_rectangle(cairo, 0, 0, text->width * scale, height);
      cairo_fill(cairo);
      cairo_set_source_rgb(cairo, 0.29, 0.27, 0.29);
      cairo_scale(cairo, narrowness / std::max(1.0, fullness), 1);
      double baseline = text->size * scale * 0.9;
      for (const std::string& row : rows) {
        write(cairo, row, 0, baseline, text->size * scale);
        baseline += step;
      }
    });
  }
}

}  // namespace

// Needs a library called "menu" with its atlas and at least one font, as these are used without a
// check. The Film made for drawTexts lives until that call returns, and by then the Sheet inside
// has drawn its last page.
void drawSheets(const Content& content, const Painter& painter, const fs::path& folder) {
  for (const Atlas& atlas : content.atlases()) {
    drawAtlas(atlas, painter, folder);
    for (const Library& library : content.libraries())
      if (library.atlas == atlas.name) drawFilms(library, atlas, painter, folder);
  }
  drawAtlas(content.program(), painter, folder);
  drawMap(content, painter, folder);
  const Library& menu = *std::ranges::find(content.libraries(), "menu", &Library::name);
  const Atlas& menuAtlas = *std::ranges::find(content.atlases(), menu.atlas, &Atlas::name);
  drawTexts(content.texts(), content.fonts()[0], Film(menu, menuAtlas, painter), folder);
}
