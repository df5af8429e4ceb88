/*
 * Builds glyph tables from XML descriptions and keeps one program-wide table of fonts by name.
 * Both lookups have a fallback: an absent character gives the glyph of instead_, and an unknown
 * name gives the built-in font, which is made at first need.
 */
#include "platform/display/Font.h"

#include <charconv>
#include <map>

#include "platform/base/Errors.h"
#include "platform/display/BuiltInFont.h"

namespace {

struct Fonts {
  std::map<std::string, Ref<Font>> named;
  Ref<Font> builtIn;
};

Fonts& fonts() {
  // Never destroyed, so no font or texture is released by static destructors at the end of the
  // program.
  static Fonts& fonts = *new Fonts;
  return fonts;
}

// A missing or unreadable attribute counts as 0. Reading stops at the first character that doesn't
// fit, so "12px" gives 12.
double number(const XmlElement& element, std::string_view key) {
  const std::string text = element.attribute(key).value_or("");
  double value = 0;
  std::from_chars(text.data(), text.data() + text.size(), value);
  return value;
}

}  // namespace

Font::Font(Ref<Texture> sheet, const XmlElement& description) {
  const XmlElement common = description.child("common");
  size_ = number(description.child("info"), "size");
  lineHeight_ = number(common, "lineHeight");
  base_ = number(common, "base");
  if (!(size_ > 0)) throw Error("A font description has no size");
  for (const XmlElement& character : description.child("chars").children("char")) {
    const Rect area{number(character, "x"), number(character, "y"), number(character, "width"),
                    number(character, "height")};
    // A character without area, such as a space, gets no texture but still advances. A repeated id
    // replaces the earlier glyph.
    glyphs_[static_cast<char32_t>(number(character, "id"))] = {
        area.isEmpty() || !sheet ? nullptr : sheet->part(area), number(character, "xoffset"),
        number(character, "yoffset"), number(character, "xadvance")};
  }
}

// Null when the replacement is absent too, so callers must check.
const Font::Glyph* Font::glyph(char32_t character) const {
  auto found = glyphs_.find(character);
  if (found == glyphs_.end()) found = glyphs_.find(instead_);
  return found == glyphs_.end() ? nullptr : &found->second;
}

void Font::registerFont(const std::string& name, Ref<Font> font) { fonts().named[name] = std::move(font); }
bool Font::isRegistered(const std::string& name) { return fonts().named.contains(name); }
void Font::forget(const std::string& name) { fonts().named.erase(name); }
// Drops the built-in font as well; named() makes it anew when needed.
void Font::forgetAll() { fonts() = {}; }

Ref<Font> Font::named(const std::string& name) {
  const auto found = fonts().named.find(name);
  if (found != fonts().named.end()) return found->second;
  if (!fonts().builtIn) fonts().builtIn = makeBuiltInFont();
  return fonts().builtIn;
}
