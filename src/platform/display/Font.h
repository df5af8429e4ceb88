#pragma once
#include <string>
#include <unordered_map>

#include "platform/data/Xml.h"
#include "platform/display/Texture.h"

// Glyphs of one texture. Made from a description (info, common, chars/char); kernings are ignored.
class Font : public Object {
 public:
  struct Glyph {
    Ref<Texture> texture;
    double xOffset = 0, yOffset = 0, advance = 0;
  };
  Font(Ref<Texture> sheet, const XmlElement& description);
  // With glyphs that are added later; `instead` stands for every character without one.
  Font(double size, double lineHeight, double base, char32_t instead = 0)
      : size_(size), lineHeight_(lineHeight), base_(base), instead_(instead) {}
  void add(char32_t character, Glyph glyph) { glyphs_[character] = std::move(glyph); }

  bool has(char32_t character) const { return glyphs_.contains(character); }
  const Glyph* glyph(char32_t character) const;
  double size() const { return size_; }
  double lineHeight() const { return lineHeight_; }
  double base() const { return base_; }

  // Replaces a font of that name; living texts keep the old one.
  static void registerFont(const std::string& name, Ref<Font> font);
  // The built-in font answers for every name that is not registered.
  static Ref<Font> named(const std::string& name);
  static bool isRegistered(const std::string& name);
  static void forget(const std::string& name);
  static void forgetAll();

 private:
  std::unordered_map<char32_t, Glyph> glyphs_;
  double size_ = 0, lineHeight_ = 0, base_ = 0;
  char32_t instead_ = 0;
};
