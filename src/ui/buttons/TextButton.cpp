/*
 * Stretches the back picture first and lays the label over it afterwards, because the label is
 * fitted and centred by the size the button has then. The base setText() changes the string alone
 * and does not fit it again.
 */
#include "ui/buttons/TextButton.h"

#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"

namespace {
constexpr double FREE_SIDES = 100;  // design units, both together
}

TextButton::TextButton(std::string backTextureName, std::optional<Point> position, std::string text,
                       Callback touchFunction, double width, double height, int textSize, Ref<Atlas> atlas,
                       Colour labelColour, bool squeeze)
    : TouchButton(std::move(backTextureName), "", position, std::move(touchFunction), std::move(atlas)),
      text_(std::move(text)),
      width_(width),
      height_(height),
      textSize_(textSize),
      labelColour_(labelColour),
      squeeze_(squeeze) {}

void TextButton::createButtonBack() {
  TouchButton::createButtonBack();
  if (width_ != -1) btnBackImage->setWidth(adaptSize(width_));
  if (height_ != -1) btnBackImage->setHeight(adaptSize(height_));
}

void TextButton::createInButtonContent() {
  // Measured before the label becomes a child, so that a long text cannot widen the very size it
  // is centred in.
  const double buttonWidth = width(), buttonHeight = height();
  label_ = TextUtil::createTxt(0, 0, text_, TextUtil::VIVAVIZER_COMMON, textSize_, Node::Horizontal::left, -1,
                               labelColour_);
  fitLabel(buttonWidth);
  label_->setY((buttonHeight - label_->height()) / 2);
  addChild(label_);
}

void TextButton::fitLabel(double buttonWidth) {
  const double widest = adaptSize(maxTextWidth_), free = adaptSize(FREE_SIDES);
  // Undoes the narrowing of an earlier fit, so that the checks below see the text's natural width.
  label_->setScaleX(1);
  if (maxTextWidth_ != -1 && label_->width() > widest) label_->setWidth(widest);
  // With a button 500 wide and 100 to keep free, a label of 450 is narrowed to 400 and then starts
  // at x = 50.
  if (squeeze_ && label_->width() + free > buttonWidth) label_->setWidth(buttonWidth - free);
  label_->setX((buttonWidth - label_->width()) / 2);
}

void TextButton::setText(const std::string& text) { label_->setText(text); }
