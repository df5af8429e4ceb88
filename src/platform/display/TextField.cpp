/*
 * Lays text out as one textured quad for each glyph that has a picture. Most setters only mark the
 * layout as stale; the next draw, measurement or hit test rebuilds it through laidOut(). There
 * place() breaks the text into lines in the font's own units, and the result is aligned, scaled
 * and moved so that its box starts at 0, 0. The colour is applied while drawing, so a new colour
 * needs no new layout.
 */
#include "platform/display/TextField.h"

#include "platform/data/Characters.h"
#include "platform/display/QuadList.h"

namespace {

struct Placed {
  const Font::Glyph* glyph;
  double x;
  int line;
};

// One text at a time is laid out; the lists keep their memory for the next one.
std::vector<Placed> placed;
// Each line ends at the right edge of its last pictured glyph, so blanks without a picture at its
// end do not widen it.
std::vector<double> lineWidths;

// Of a blank and the word behind it.
double widthOfWord(std::span<const char32_t> text, const Font& font) {
  double width = 0;
  for (std::size_t i = 0; i < text.size(); ++i) {
    // The blank at index 0 belongs to the stretch; only a later one ends it.
    if (i > 0 && (text[i] == U' ' || text[i] == U'\n')) break;
    if (const auto* glyph = font.glyph(text[i])) width += glyph->advance;
  }
  return width;
}

// In the font's own size. A width of 0 never wraps.
void place(std::span<const char32_t> text, const Font& font, double wrapWidth) {
  placed.clear();
  lineWidths.assign(1, 0);
  double x = 0;
  for (std::size_t i = 0; i < text.size(); ++i) {
    // Only a blank can wrap, and the break swallows it. With a wrap width of 100, x at 70 and 35
    // for blank and word, 105 is too much. A single word wider than the limit stays whole.
    const bool wraps =
        text[i] == U' ' && wrapWidth > 0 && x > 0 && x + widthOfWord(text.subspan(i), font) > wrapWidth;
    if (text[i] == U'\n' || wraps) {
      lineWidths.push_back(x = 0);
      continue;
    }
    const Font::Glyph* glyph = font.glyph(text[i]);
    if (!glyph) continue;
    if (glyph->texture) {
      placed.push_back({glyph, x + glyph->xOffset, static_cast<int>(lineWidths.size()) - 1});
      lineWidths.back() = x + glyph->xOffset + glyph->texture->width();
    }
    x += glyph->advance;
  }
}

}  // namespace

TextField::TextField(std::string text, const std::string& font, double fontSize, Colour colour)
    : text_(std::move(text)),
      font_(Font::named(font)),
      fontSize_(fontSize),
      colour_(colour),
      quads_(std::make_unique<QuadList>()) {}

TextField::~TextField() = default;

void TextField::changed() {
  changed_ = true;
  areaChanged();
}

void TextField::setText(std::string text) {
  if (text == text_) return;
  text_ = std::move(text);
  changed();
}

void TextField::setFont(const std::string& name) {
  font_ = Font::named(name);
  changed();
}

void TextField::setFontSize(double size) {
  fontSize_ = size;
  changed();
}

void TextField::setAlign(Horizontal align) {
  align_ = align;
  changed();
}

void TextField::setLineSpacing(double spacing) {
  lineSpacing_ = spacing;
  changed();
}

void TextField::setWrapWidth(double width) {
  wrapWidth_ = width;
  changed();
}

const QuadList& TextField::laidOut() const {
  if (!changed_) return *quads_;
  changed_ = false;
  quads_->clear();
  // Size 24 in a font of size 32 gives 0.75. At 0 the field stays empty, and the wrap width is not
  // divided by 0.
  const double scale = fontSize_ < 0 ? 1 : fontSize_ / font_->size();
  if (scale <= 0) return *quads_;
  place(characters::decode(text_), *font_, wrapWidth_ / scale);

  const double step = (font_->lineHeight() + lineSpacing_) * scale;
  const double widest = *std::ranges::max_element(lineWidths);
  Rect all;
  const auto boxOf = [&](const Placed& p) {
    // With 40 units to spare, an alignment value of 1 moves the line by 20 and 2 by 40.
    const double shift = (widest - lineWidths[p.line]) * static_cast<int>(align_) / 2;
    return Rect{(p.x + shift) * scale, p.glyph->yOffset * scale + p.line * step,
                p.glyph->texture->width() * scale, p.glyph->texture->height() * scale};
  };
  // The common box must be known before any quad is added, since its corner is subtracted from
  // each.
  for (const Placed& p : placed) unite(all, boxOf(p));
  for (const Placed& p : placed) {
    Rect box = boxOf(p);
    box.left -= all.left;
    box.top -= all.top;
    quads_->add(QuadList::box(box, p.glyph->texture.get()), p.glyph->texture->page());
  }
  return *quads_;
}

void TextField::draw(Batcher& batcher) const { laidOut().draw(batcher, matrixToStage(), {colour_, {}}); }
Rect TextField::drawnArea() const { return laidOut().area(); }
Node* TextField::hitTest(Point point) { return drawnArea().contains(point) ? this : nullptr; }
