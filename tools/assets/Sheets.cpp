#include "Sheets.h"

#include <algorithm>

#include "Canvas.h"

namespace {

constexpr int sheetWidth = 1600, largestPicture = 380, margin = 12, caption = 26;
constexpr int greySize = 40;  // small and without colour, a picture must still be told from the others

void write(cairo_t* cairo, const std::string& text, double x, double y, double size) {
  cairo_select_font_face(cairo, "Nunito", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
  cairo_set_font_size(cairo, size);
  cairo_move_to(cairo, x, y);
  cairo_show_text(cairo, text.c_str());
}

void draw(cairo_t* cairo, const Bitmap& bitmap, double x, double y, double scale) {
  // Cairo only reads it.
  cairo_surface_t* surface = cairo_image_surface_create_for_data(
      reinterpret_cast<unsigned char*>(const_cast<std::uint32_t*>(bitmap.pixels.data())), CAIRO_FORMAT_ARGB32,
      bitmap.width, bitmap.height, bitmap.width * 4);
  cairo_save(cairo);
  cairo_translate(cairo, x, y);
  cairo_scale(cairo, scale, scale);
  cairo_set_source_surface(cairo, surface, 0, 0);
  cairo_paint(cairo);
  cairo_restore(cairo);
  cairo_surface_destroy(surface);
}

Bitmap grey(Bitmap bitmap) {
  for (std::uint32_t& pixel : bitmap.pixels) {
    const std::uint32_t light = ((pixel >> 16 & 255) * 3 + (pixel >> 8 & 255) * 6 + (pixel & 255)) / 10;
    pixel = (pixel & 0xff000000) | light << 16 | light << 8 | light;
  }
  return bitmap;
}

Bitmap page(int height) {
  Bitmap sheet(sheetWidth, height);
  std::fill(sheet.pixels.begin(), sheet.pixels.end(), 0xffa08cb4);
  return sheet;
}

// Stand-ins are left out: what is seen here is what was drawn.
void drawAtlas(const Atlas& atlas, const Painter& painter, const fs::path& file) {
  struct Cell {
    const Texture* texture;
    Bitmap bitmap;
    double scale, x = 0, y = 0;
  };
  std::vector<Cell> cells;
  for (const Texture& texture : atlas.textures) {
    if (texture.isStandIn) continue;
    Bitmap bitmap = texture.sheet ? *texture.sheet : painter.draw(texture.drawing);
    const double largest = texture.sheet ? sheetWidth - 2 * margin : largestPicture;
    const double scale = std::min(1.0, largest / std::max(bitmap.width, bitmap.height));
    cells.push_back({&texture, std::move(bitmap), scale});
  }
  if (cells.empty()) return;
  double x = margin, y = margin, rowHeight = 0;
  for (Cell& cell : cells) {
    const double width = std::max(cell.bitmap.width * cell.scale, 110.0);
    if (x + width > sheetWidth - margin) {
      x = margin;
      y += rowHeight + caption + margin;
      rowHeight = 0;
    }
    cell.x = x;
    cell.y = y;
    x += width + margin;
    rowHeight = std::max(rowHeight, cell.bitmap.height * cell.scale);
  }
  Bitmap sheet = page(int(y + rowHeight) + caption + margin);
  {
    const Canvas cairo(sheet);
    for (const Cell& cell : cells) {
      draw(cairo, cell.bitmap, cell.x, cell.y, cell.scale);
      const double bottom = cell.y + cell.bitmap.height * cell.scale;
      cairo_set_source_rgb(cairo, 1, 1, 1);
      write(cairo, cell.texture->name, cell.x, bottom + 16, 13);
      if (cell.bitmap.width == 152 && cell.bitmap.height == 152)
        draw(cairo, grey(cell.bitmap), cell.x + 152 - greySize, bottom - greySize + 14, greySize / 152.0);
    }
  }
  writePng(sheet, file);
}

// The texts with the least room, squeezed into their boxes as the game does it.
void drawTexts(const std::vector<Text>& texts, const FontSheet& font, const fs::path& file) {
  constexpr std::size_t shown = 48;
  constexpr int columns = 2, rowHeight = 110, labelWidth = 210;
  constexpr double scale = 0.5;
  struct Line {
    const Text* text;
    std::size_t language;
    double fullness;
  };
  std::vector<Line> lines;
  for (const Text& text : texts)
    for (std::size_t i = 0; i < languages.size(); ++i)
      if (text.width > 0 && !text.in[i].empty())
        lines.push_back({&text, i, widest(text.in[i], font) * text.size / text.width});
  std::stable_sort(lines.begin(), lines.end(),
                   [](const Line& a, const Line& b) { return a.fullness > b.fullness; });
  lines.resize(std::min(lines.size(), shown));

  Bitmap sheet = page(int(lines.size() + columns - 1) / columns * rowHeight + margin);
  {
    const Canvas cairo(sheet);
    for (std::size_t i = 0; i < lines.size(); ++i) {
      const auto& [text, language, fullness] = lines[i];
      const double x = margin + double(i % columns) * sheetWidth / columns,
                   y = margin + double(i / columns) * rowHeight;
      cairo_set_source_rgb(cairo, 1, 0.95, 0.86);
      cairo_rectangle(cairo, x + labelWidth, y, text->width * scale, rowHeight - margin);
      cairo_fill(cairo);
      write(cairo, text->key, x, y + 16, 12);
      write(cairo, std::string(languages[language]) + ' ' + std::to_string(int(fullness * 100)) + " %", x,
            y + 36, 14);
      cairo_set_source_rgb(cairo, 0.29, 0.27, 0.29);
      double baseline = y + text->size * scale * 0.8;
      for (const std::string& words : split(text->in[language], '\n')) {
        cairo_save(cairo);
        cairo_translate(cairo, x + labelWidth, 0);
        cairo_scale(cairo, narrowness / std::max(1.0, fullness), 1);
        write(cairo, words, 0, baseline, text->size * scale);
        cairo_restore(cairo);
        baseline += text->size * scale * 1.25;
      }
    }
  }
  writePng(sheet, file);
}

}  // namespace

void drawSheets(const Content& content, const Painter& painter, const fs::path& folder) {
  for (const Atlas& atlas : content.atlases()) drawAtlas(atlas, painter, folder / (atlas.name + ".png"));
  drawTexts(content.texts(), content.fonts()[0], folder / "texts.png");
}
