#pragma once
#include <vector>

#include "platform/display/Font.h"
#include "platform/display/Image.h"

// Bitmap-font text. Its size is right at once after any change; a character without glyph is skipped.
class TextField : public Node {
 public:
  static constexpr double ownSize = -1;  // the font's own size

  explicit TextField(std::string text = "", const std::string& font = "", double fontSize = ownSize,
                     Colour colour = 0xFFFFFF);
  virtual const std::string& text() const { return text_; }
  virtual void setText(std::string text);
  void setFont(const std::string& name);
  virtual double fontSize() const { return fontSize_; }
  virtual void setFontSize(double size);
  Colour colour() const { return colour_; }
  virtual void setColour(Colour colour) { colour_ = colour; }
  void setAlign(Horizontal align);  // lines among each other
  void setLineSpacing(double spacing);
  void setWrapWidth(double width);  // 0: never wraps

  Rect getBounds(const Node* space) const override;
  void draw(Batcher& batcher) const override;
  Node* hitTest(Point point) override;

 private:
  struct Placed {
    const Font::Glyph* glyph;
    double x, y;
  };
  void layOut() const;
  std::string text_;
  Ref<Font> font_;
  double fontSize_, lineSpacing_ = 0, wrapWidth_ = 0;
  Colour colour_;
  Horizontal align_ = Horizontal::left;
  mutable std::vector<Placed> placed_;
  mutable double textWidth_ = 0, textHeight_ = 0;
  mutable bool changed_ = true;
};
