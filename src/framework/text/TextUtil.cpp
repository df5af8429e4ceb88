/*
 * Builds text fields placed in design units, and shapes strings for display. createTxtCentred(),
 * createLabel() and getTextSprite() go through createTxt(), which sets spacing, width limit and
 * pivot; createDoubleText() pairs two fields from createVornTxt(). The string functions at the end
 * work without display objects.
 */
#include "framework/text/TextUtil.h"

#include <algorithm>

#include "basics/DeviceAdapt.h"
#include "platform/data/Characters.h"
#include "platform/data/Numbers.h"
#include "platform/display/Font.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
constexpr double SPACING_SIZE = 48;  // of the texts that the spacings are meant for

// A colour that converts to false counts as not given.
Colour orDefault(Colour color) { return color ? color : GamePlayConfig::DEF_TEXT_COLOR; }

// How its lines lie, and that it takes no touches. The spacing is in the font's own size.
void setUp(TextField& field, Align align, double lineSpacing) {
  field.setLineSpacing(lineSpacing);
  field.setAlign(align);
  field.setTouchable(false);
}
}  // namespace

Ref<TextField> TextUtil::createTxt(int x, int y, const std::string& text, const std::string& fontName,
                                   int size, Align alignHor, int maxWidth, Colour color,
                                   Leading textLeading) {
  auto field = make<TextField>(text, fontName, size, orDefault(color));
  // Factor 4 has a spacing of its own; any other factor uses factor2.
  const int spacing = DeviceAdapt::scaleFactor() == 4 ? textLeading.factor4 : textLeading.factor2;
  const bool isSpaced = fontName == VIVAVIZER_COMMON;
  // Converts the spacing from text size 48 to the font's own size: -6 becomes -12 in a font of
  // size 96. Other fonts get 0.
  setUp(*field, alignHor, isSpaced ? spacing * Font::named(fontName)->size() / SPACING_SIZE : 0);
  const double widest = DeviceAdapt::adaptSize(maxWidth);
  // A maxWidth of -1 sets no limit. A text 200 wide with room for 150 is squeezed to a scaleX of
  // 0.75; its height stays, and narrower texts are not stretched.
  if (maxWidth != -1 && field->width() > widest) field->setScaleX(widest / field->width());
  field->alignPivot(alignHor, Node::Vertical::top);
  field->setPosition(DeviceAdapt::adaptSize(x), DeviceAdapt::adaptSize(y));
  return field;
}

Ref<TextField> TextUtil::createTxtCentred(Point point, const std::string& text, const std::string& fontName,
                                          int size, Colour color) {
  // Centred across only: y is still the top edge. Fractions of the point are dropped, so 10.9
  // becomes 10.
  return createTxt(point.x, point.y, text, fontName, size, Align::center, -1, color);
}

Ref<TextField> TextUtil::createLabel(Point top, const std::string& text, int size, int maxWidth,
                                     Colour color) {
  return createTxt(top.x, top.y, text, VIVAVIZER_COMMON, size, Align::center, maxWidth, color);
}

void TextUtil::centreInBand(Node& text, int height) {
  // Expects y at the top of the band, so a second call would shift the text again. One 30 high in
  // an adapted band of 50 moves down by 10; one taller than the band moves up.
  text.setY(text.y() + (DeviceAdapt::adaptSize(height) - text.height()) / 2);
}

Ref<VornTextField> TextUtil::createVornTxt(int x, int y, const std::string& text, const std::string& fontName,
                                           int size, Align alignHor, int maxWidth, Colour color) {
  auto field = make<VornTextField>(text, fontName, size, orDefault(color), alignHor, maxWidth);
  // The font's own distance: its line height is that of factor 4 at every factor.
  setUp(*field, alignHor, Font::named(fontName)->lineHeight() * (DeviceAdapt::multiply() - 1));
  field->setPosition(DeviceAdapt::adaptSize(x), DeviceAdapt::adaptSize(y));
  return field;
}

Ref<DoubleTextField> TextUtil::createDoubleText(int x, int y, const std::string& text,
                                                const std::string& fontName, int size, Colour color,
                                                Colour shadowColor, Align align, int maxWidth, double alpha1,
                                                double alpha2, double distance) {
  // Both fields get the same place and differ in colour only; DoubleTextField adds the offset of
  // the shadow.
  return make<DoubleTextField>(createVornTxt(x, y, text, fontName, size, align, maxWidth, color),
                               createVornTxt(x, y, text, fontName, size, align, maxWidth, shadowColor),
                               distance, alpha1, alpha2);
}

Ref<Container> TextUtil::getTextSprite(const std::string& text, const std::string& fontName, int size,
                                       Colour color, int rowSpacing, Align alignX, Leading textLeading) {
  auto block = make<Container>();
  const int lines = 1 + static_cast<int>(std::ranges::count(text, '\n'));
  const double step = DeviceAdapt::adaptSize(size + rowSpacing);
  // No spacing follows the last line: with adapted sizes, three lines of 20 and a spacing of 5
  // make 3 * 25 - 5 = 70.
  const int height = toInt(lines * step - DeviceAdapt::adaptSize(rowSpacing));
  std::size_t start = 0;
  for (int i = 0; i < lines; ++i) {
    // On the last line this is npos: substr() cuts the oversized length to the rest of the text,
    // and start wraps to 0 just as the loop ends.
    const std::size_t end = text.find('\n', start);
    const auto line =
        createTxt(0, 0, text.substr(start, end - start), fontName, size, alignX, -1, color, textLeading);
    // Centres the block on its origin: at a height of 70 the lines begin at -35, -10 and 15.
    line->setY(-height / 2.0 + i * step);
    block->addChild(line);
    start = end + 1;
  }
  return block;
}

std::string TextUtil::getCutText(const std::string& text, int letterCount) {
  // A negative count becomes huge in the cast, so the text comes back whole.
  if (characters::length(text) <= static_cast<std::size_t>(letterCount)) return text;
  // The dots come on top of the count: ten letters cut to 4 give a text of 6.
  return characters::cut(text, 0, letterCount) + "..";
}

std::string TextUtil::timeFormatInt(int value) {
  // A negative value counts as 0; 7 gives 07, and 123 stays as it is.
  const std::string digits = std::to_string(std::max(value, 0));
  return digits.size() < 2 ? "0" + digits : digits;
}

std::string TextUtil::timeFormatDayInt(int value) { return value > 0 ? std::to_string(value) + "d " : ""; }

std::string TextUtil::removePartFromString(std::string text, std::string_view part) {
  // An empty part would match forever without erasing anything, hence the check. The search goes
  // on from the gap, so a match formed across it stays: taking ab out of aabb leaves ab.
  for (auto place = text.find(part); !part.empty() && place != text.npos; place = text.find(part, place))
    text.erase(place, part.size());
  return text;
}

bool TextUtil::hasGlyphs(std::string_view text, const Font& font) {
  // Line breaks need no glyph, and an empty text passes.
  return std::ranges::all_of(characters::decode(text), [&](char32_t character) {
    return character == '\n' || character == '\r' || font.has(character);
  });
}
