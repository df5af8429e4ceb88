/*
 * Turns one font file into the game's bitmap fonts, each a sheet of letters and an XML that says
 * where each letter lies. drawFonts() opens the file once and calls drawFont() for each style.
 * There, measure() computes the boxes that packing, painting and the XML all rely on, so a change
 * to a box reaches all three. The file also holds the UTF-8 conversions used to walk through the
 * letters.
 */
#include "Fonts.h"

#include <cairo-ft.h>

#include <cmath>
#include <stdexcept>

#include "Canvas.h"
#include "Packer.h"

namespace {

// The size is in pixels to the em; advances are divided by it to be free of the sheet's scale.
constexpr int size = 96, lineHeight = 140;
// Texts are placed by their top edge: the top of the capitals lies this much below it, in every font.
constexpr int capitalsTop = 14;
constexpr double capitalHeight = 0.705;
constexpr int gap = 4;

constexpr const char* textLetters =
    "\u00a00123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz"
    "ÀÁÂÃÄÇÈÉÊËÌÍÎÏÑÒÓÔÕÖÙÚÛÜŒŸàáâãäçèéêëìíîïñòóôõöùúûüœÿß"
    "АБВГҐДЕЄЖЗИІЇЙКЛМНОПРСТУФХЦЧШЩЬЮЯабвгґдеєжзиіїйклмнопрстуфхцчшщьюя"
    " .,:;!?¿¡'’‘\"“”„«»()-–—…+/%&#*=_$€№";

struct Style {
  const char* texture;
  std::vector<std::string> atlases;
  const char* description;
  const char* letters;
  double outline;  // of a thin dark rim
  // Squeezes the letters sideways only; their height stays.
  double width = narrowness;
};

// The full set of letters must stay first, because Content checks the texts against the first
// font.
const std::vector<Style>& styles() {
  static const std::vector<Style> all{
      {"VIVavizer_Common", {"common"}, "VIVavizer_COMMON_XML", textLetters, 0},
      {"VIVavizer_common_digit", {"common"}, "VIVAVIZER_COMMON_DIGIT_XML", "0123456789+- ", 4},
      {"VIVavizer_digits",
       {"levelMap", "levelMap_01", "levelMap_02"},
       "VIVAVIZER_DIGITS_XML",
       "0123456789",
       4,
       0.8},  // three digits stand on a disc
  };
  return all;
}

// Rounding goes towards lower numbers also below zero: -3 becomes -4. With evenUp() for the far
// edge, a box only ever grows.
int evenDown(double value) { return 2 * int(std::floor(value / 2)); }
int evenUp(double value) { return 2 * int(std::ceil(value / 2)); }

// Owns the FreeType handles and the cairo font made from them. Copying is ruled out, since both
// copies would free the same handles.
class Outlines {
 public:
  explicit Outlines(const fs::path& file) {
    if (FT_Init_FreeType(&library_) || FT_New_Face(library_, file.c_str(), 0, &face_))
      throw std::runtime_error("cannot read the font " + file.string());
    font_ = cairo_ft_font_face_create_for_ft_face(face_, FT_LOAD_NO_HINTING);
  }
  ~Outlines() {
    // Released in reverse order: the cairo font uses the face, and the face belongs to the
    // library.
    cairo_font_face_destroy(font_);
    FT_Done_Face(face_);
    FT_Done_FreeType(library_);
  }
  Outlines(const Outlines&) = delete;

  unsigned long glyph(char32_t letter) const {
    // FreeType returns 0 for a letter that the font lacks; drawing it would show the placeholder
    // glyph.
    const auto index = FT_Get_Char_Index(face_, letter);
    if (index == 0) throw std::runtime_error("the font has no letter '" + encoded(letter) + "'");
    return index;
  }
  void use(cairo_t* cairo, double width) const {
    cairo_set_font_face(cairo, font_);
    cairo_matrix_t matrix;
    cairo_matrix_init_scale(&matrix, size * width, size);
    cairo_set_font_matrix(cairo, &matrix);
    cairo_font_options_t* options = cairo_font_options_create();
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    // Keeps advances fractional, so that measure() alone decides on the rounding.
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    cairo_set_font_options(cairo, options);
    cairo_font_options_destroy(options);
    // Round joins keep the rim from growing spikes at sharp corners.
    cairo_set_line_join(cairo, CAIRO_LINE_JOIN_ROUND);
  }

 private:
  FT_Library library_ = nullptr;
  FT_Face face_ = nullptr;
  cairo_font_face_t* font_ = nullptr;
};

// A blank such as the space keeps an empty box and has only an advance.
struct Glyph {
  char32_t letter;
  unsigned long index;
  int x = 0, y = 0, width = 0, height = 0, advance = 0;  // box, seen from the pen at the line's top
};

// 14 + 0.705 * 96 = 81.68, which the XML gives as base 82.
constexpr double baseline = capitalsTop + capitalHeight * size;

std::vector<Glyph> measure(const Style& style, const Outlines& outlines) {
  // One pixel is enough, as the context only measures.
  Bitmap nothing(1, 1);
  const Canvas cairo(nothing);
  outlines.use(cairo, style.width);
  std::vector<Glyph> glyphs;
  for (const char32_t letter : decoded(style.letters)) {
    Glyph glyph{.letter = letter, .index = outlines.glyph(letter)};
    const cairo_glyph_t drawn{glyph.index, 0, 0};
    cairo_text_extents_t box;
    cairo_glyph_extents(cairo, &drawn, 1, &box);
    // Taking 1 off before rounding up gives the nearest even number: 50.3 becomes 50. With a rim
    // of 4 it becomes 54.
    glyph.advance = evenUp(box.x_advance + style.outline - 1);
    if (box.width > 0) {
      // Half a pixel more than the rim leaves room for the soft edge.
      const double rim = style.outline + 0.5;
      glyph.x = evenDown(box.x_bearing - rim);
      // Every box starts at the line's top, so that a text without capitals stands no higher, and has as
      // much room below the capitals as above: a text centred by its box looks centred.
      glyph.y = std::min(0, evenDown(baseline + box.y_bearing - rim));
      // Measured down from the baseline. A capital without a rim reaches only 0.5, so 14 applies
      // and its box ends at evenUp(95.68) = 96.
      const double below = std::max<double>(box.y_bearing + box.height + rim, capitalsTop);
      glyph.width = evenUp(box.x_bearing + box.width + rim) - glyph.x;
      glyph.height = evenUp(baseline + below) - glyph.y;
    }
    glyphs.push_back(glyph);
  }
  return glyphs;
}

FontSheet drawFont(const Style& style, const Outlines& outlines) {
  const std::vector<Glyph> glyphs = measure(style, outlines);
  std::vector<Box> boxes;
  for (const Glyph& glyph : glyphs) boxes.push_back({glyph.width, glyph.height});
  // Boxes go in by glyph order, and spots[i] is read back as the place of glyphs[i].
  const Packed packed = pack(boxes, gap, 2048);

  FontSheet font{
      style.texture, style.atlases, style.description, "", Bitmap(packed.width, packed.height), {}};
  const Canvas cairo(font.sheet);
  outlines.use(cairo, style.width);
  std::string chars;
  for (std::size_t i = 0; i < glyphs.size(); ++i) {
    const Glyph& glyph = glyphs[i];
    const auto [x, y] = packed.spots[i];
    // Moves the pen so that the box, not the pen, lands on the spot: with x = 100 and glyph.x = -2
    // the pen stands at 102.
    const cairo_glyph_t drawn{glyph.index, double(x - glyph.x), y - glyph.y + baseline};
    cairo_glyph_path(cairo, &drawn, 1);
    if (style.outline > 0) {
      cairo_set_source_rgb(cairo, 0.23, 0.16, 0.2);
      // A stroke lies half on either side of the path, hence twice the rim. The white fill then
      // covers the inner half, for which the path is preserved.
      cairo_set_line_width(cairo, 2 * style.outline);
      cairo_stroke_preserve(cairo);
    }
    cairo_set_source_rgb(cairo, 1, 1, 1);
    cairo_fill(cairo);
    font.advances[glyph.letter] = double(glyph.advance) / size;
    const auto number = [](const char* name, int value) {
      return std::string(" ") + name + "=\"" + std::to_string(value) + '"';
    };
    chars += "    <char" + number("id", int(glyph.letter)) + number("x", x) + number("y", y) +
             number("width", glyph.width) + number("height", glyph.height) + number("xoffset", glyph.x) +
             number("yoffset", glyph.y) + number("xadvance", glyph.advance) + " page=\"0\"/>\n";
  }
  font.xml = "<font>\n  <info face=\"" + font.texture + "\" size=\"" + std::to_string(size) +
             "\"/>\n  <common lineHeight=\"" + std::to_string(lineHeight) + "\" base=\"" +
             std::to_string(int(std::lround(baseline))) + "\"/>\n  <pages><page id=\"0\" file=\"" +
             font.texture + ".png\"/></pages>\n  <chars count=\"" + std::to_string(glyphs.size()) + "\">\n" +
             chars + "  </chars>\n  <kernings count=\"0\"/>\n</font>\n";
  return font;
}

}  // namespace

// The result is in ems, to be multiplied by the size of the text. Letters that the font lacks
// count as nothing.
double FontSheet::width(std::u32string_view line) const {
  double sum = 0;
  for (const char32_t letter : line)
    if (const auto found = advances.find(letter); found != advances.end()) sum += found->second;
  return sum;
}

std::vector<FontSheet> drawFonts(const fs::path& file) {
  const Outlines outlines(file);
  std::vector<FontSheet> fonts;
  for (const Style& style : styles()) fonts.push_back(drawFont(style, outlines));
  return fonts;
}

// The lead byte tells how many bytes follow and is masked to its own bits. For é, C3 gives 3 and
// A9 adds 0x29, so 3 << 6 | 0x29 is E9. A text cut off within a letter ends the loop early.
std::u32string decoded(std::string_view text) {
  std::u32string out;
  for (std::size_t i = 0; i < text.size();) {
    const auto byte = static_cast<unsigned char>(text[i++]);
    const int more = byte < 0x80 ? 0 : byte < 0xe0 ? 1 : byte < 0xf0 ? 2 : 3;
    char32_t letter = more == 0 ? byte : byte & (0x3f >> more);
    for (int k = 0; k < more && i < text.size(); ++k)
      letter = letter << 6 | (static_cast<unsigned char>(text[i++]) & 0x3f);
    out += letter;
  }
  return out;
}

// Writes one to three bytes, which covers letters up to U+FFFF.
std::string encoded(char32_t c) {
  if (c < 0x80) return {char(c)};
  if (c < 0x800) return {char(0xc0 | c >> 6), char(0x80 | (c & 0x3f))};
  return {char(0xe0 | c >> 12), char(0x80 | (c >> 6 & 0x3f)), char(0x80 | (c & 0x3f))};
}
