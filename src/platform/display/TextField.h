#pragma once
#include "platform/display/Font.h"
#include "platform/display/Image.h"

class QuadList;

// Bitmap-font text. Its size is right at once after any change; a character without glyph is skipped.
class TextField : public Node {
 public:
  static constexpr double ownSize = -1;  // the font's own size

  explicit TextField(std::string text = "", const std::string& font = "", double fontSize = ownSize,
                     Colour colour = 0xFFFFFF);
  ~TextField() override;
  virtual const std::string& text() const { return text_; }
  virtual void setText(std::string text);
  void setFont(const std::string& name);
  virtual double fontSize() const { return fontSize_; }
  virtual void setFontSize(double size);
  Colour colour() const { return colour_; }
  virtual void setColour(Colour colour) { colour_ = colour; }
  void setAlign(Horizontal align);      // lines among each other
  void setLineSpacing(double spacing);  // added to the line height, in the font's own size
  void setWrapWidth(double width);      // 0: never wraps

  void draw(Batcher& batcher) const override;
  Rect drawnArea() const override;
  Node* hitTest(Point point) override;  // by its box

 private:
  const QuadList& laidOut() const;
  void changed();

  std::string text_;
  Ref<Font> font_;
  double fontSize_, lineSpacing_ = 0, wrapWidth_ = 0;
  Colour colour_;
  Horizontal align_ = Horizontal::left;
  std::unique_ptr<QuadList> quads_;  // follows the text when it is asked for
  mutable bool changed_ = true;
};
