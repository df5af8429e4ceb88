/*
 * Builds a line of input from an invisible box for touches, a text field and a caret. A tap leads
 * to setFocus(true), which connects the input to the program's signals for typed text, keys and
 * touches. typed() and pressed() then change the text through setText(), which refreshes the field
 * and moves the caret. Focus changes go through setFocus() alone, so connections, caret and typing
 * mode stay in step.
 */
#include "platform/display/TextInput.h"

#include "platform/data/Characters.h"
#include "platform/device/Input.h"
#include "platform/device/Program.h"
#include "platform/display/Shapes.h"

TextInput::TextInput(double width, double height, int maxCharacters, Colour colour, double fontSize)
    : boxWidth_(width),
      boxHeight_(height),
      maxCharacters_(maxCharacters),
      colour_(colour),
      fontSize_(fontSize) {}

void TextInput::build() {
  const auto box = make<Shapes>();  // takes the touches of the whole box
  box->rect(0, 0, boxWidth_, boxHeight_, 0, 0);
  addChild(box);
  field_ = make<TextField>("", "", fontSize_, colour_);
  addChild(field_);
  caret_ = make<Shapes>();
  caret_->rect(0, 0, fontSize_ / 16, fontSize_, colour_);
  caret_->setVisible(false);
  addChild(caret_);
  onTouch.connect(bind(this, &TextInput::touched));
  show();
}

void TextInput::dispose() {
  // Comes before the base class disposes, because setFocus() still uses the caret. Without focus
  // it returns at once, so a caret that was never built does no harm.
  setFocus(false);
  Container::dispose();
}

void TextInput::leftStage() { setFocus(false); }

void TextInput::setText(std::string text) {
  text_ = std::move(text);
  show();
}

void TextInput::show() {
  field_->setText(text_);
  placeText(0);
}

void TextInput::centreText() { placeText((boxWidth_ - field_->width()) / 2); }

void TextInput::placeText(double left) {
  field_->setPosition(left, (boxHeight_ - field_->height()) / 2);
  // At font size 32 the caret stands 4 units behind the text and is 2 wide. Its height comes from
  // the font size, so an empty field does not move it up or down.
  caret_->setPosition(left + field_->width() + fontSize_ / 8, (boxHeight_ - fontSize_) / 2);
}

void TextInput::setFocus(bool focused) {
  // A repeated call would connect the handlers a second time.
  if (focused == focused_) return;
  focused_ = focused;
  caret_->setVisible(focused);
  Program& system = program();
  if (focused) {
    system.onTyped.connect(bind(this, &TextInput::typed));
    system.onKeyDown.connect(bind(this, &TextInput::pressed));
    system.input().onDown.connect(bind(this, &TextInput::touchedSomewhere));
  } else {
    system.onTyped.disconnect(bind(this, &TextInput::typed));
    system.onKeyDown.disconnect(bind(this, &TextInput::pressed));
    system.input().onDown.disconnect(bind(this, &TextInput::touchedSomewhere));
  }
  system.setTyping(focused);
}

void TextInput::touched(const TouchEvent& event) {
  const Touch* touch = event.touch(this);
  // A finger that slid off the box before its release still gives focus, because the path of a
  // touch is fixed at the press.
  if (touch && touch->phase == TouchPhase::ended) setFocus(true);
}

void TextInput::touchedSomewhere(Point place) {
  if (!Rect{0, 0, boxWidth_, boxHeight_}.contains(stageToLocal(place))) setFocus(false);
}

void TextInput::typed(const std::string& text) {
  std::string more;
  // Counted in characters, not bytes: with 8 present and a limit of 10, typing "abc" adds "ab".
  std::size_t length = characters::length(text_);
  for (const char32_t character : characters::decode(text))
    if (character >= U' ' && character != 0x7F && length < static_cast<std::size_t>(maxCharacters_))
      more += characters::encode(character), ++length;
  if (more.empty()) return;
  setText(text_ + more);
  onChange.emit();
}

void TextInput::pressed(KeyPress& key) {
  if (key.key == Key::back) key.suppress();
  // This disconnects pressed() while onKeyDown is still being raised.
  if (key.key == Key::back || key.key == Key::enter) return setFocus(false);
  if (key.key != Key::backspace || text_.empty()) return;
  setText(characters::cut(text_, 0, characters::length(text_) - 1));
  onChange.emit();
}
