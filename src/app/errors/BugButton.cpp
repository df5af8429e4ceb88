/*
 * Builds a button from a drawn rectangle and a text field, with no texture named. The constructor
 * converts the design size once, and the two create methods, which override the base class's, work
 * with the converted values.
 */
#include "app/errors/BugButton.h"

#include "platform/display/Shapes.h"
#include "platform/display/TextField.h"

BugButton::BugButton(std::string text, Callback touchFunction, int width, int height, double size)
    : TouchButton("", "", std::nullopt, std::move(touchFunction)),
      text_(std::move(text)),
      buttonWidth_(DeviceAdapt::adaptSize(width)),
      buttonHeight_(DeviceAdapt::adaptSize(height)),
      size_(size) {}

void BugButton::createButtonBack() {
  const auto back = make<Shapes>();
  back->rect(0, 0, buttonWidth_, buttonHeight_, 0x333333);
  addChild(back);
}

void BugButton::createInButtonContent() {
  const auto label = make<TextField>(text_, "Vernada", size_);
  // Centres by the label's measured size, so the text is not cut or shrunk to fit.
  label->setPosition((buttonWidth_ - label->width()) / 2, (buttonHeight_ - label->height()) / 2);
  addChild(label);
}
