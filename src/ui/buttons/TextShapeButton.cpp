/*
 * The label is made after the base's rectangle, so it is drawn over it, and is centred by its own
 * measured size.
 */
#include "ui/buttons/TextShapeButton.h"

#include "framework/text/TextUtil.h"

void TextShapeButton::contentCreation() {
  ShapeButton::contentCreation();
  label_ = TextUtil::createTxt(0, 0, text_, TextUtil::VIVAVIZER_COMMON, textSize_, Align::left, -1, 0xFFFFFF);
  label_->setPosition((rec_.width - label_->width()) / 2, (rec_.height - label_->height()) / 2);
  addChild(label_);
}

void TextShapeButton::setText(const std::string& text) { label_->setText(text); }
