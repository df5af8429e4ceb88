/*
 * Uses a ready display object, which must not be null, as the back of a text button. A new text is
 * fitted to the width of back_ and not of the whole button, which by then contains the label too.
 */
#include "ui/buttons/TextMeshButton.h"

#include "platform/display/TextField.h"

TextMeshButton::TextMeshButton(Ref<Node> back, std::optional<Point> position, std::string text,
                               Callback touchFunction, int textSize, Colour labelColour, bool squeeze,
                               int maxTextWidth)
    : TextButton("", position, std::move(text), std::move(touchFunction), -1, -1, textSize, nullptr,
                 labelColour, squeeze),
      back_(std::move(back)) {
  maxTextWidth_ = maxTextWidth;
}

void TextMeshButton::createButtonBack() {
  darken(back_);
  addChild(back_);
}

void TextMeshButton::setText(const std::string& text) {
  TextButton::setText(text);
  alignText();
}

void TextMeshButton::alignText() { fitLabel(back_->width()); }
