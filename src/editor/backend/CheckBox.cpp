/*
 * Shows a name beside a tick button. A tap only raises `touchEvent`; the tick changes when the
 * owner calls `select` or `unSelect`, which both replace the button.
 */
#include "editor/backend/CheckBox.h"

#include "framework/text/TextUtil.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TouchButton.h"

namespace {
constexpr int NAME_X = 110, NAME_Y = 32;
}

void CheckBox::build() {
  createContent(nullptr, Point{adaptSize(position_.x), adaptSize(position_.y)});
  content->addChild(TextUtil::createTxt(NAME_X, NAME_Y, name, TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_40,
                                        Align::left, -1, 0xFFFFFF));
  // Also makes the first button, so a new box starts without a tick.
  unSelect();
}

void CheckBox::show(bool isSelected) {
  freeTouchButton(button_);
  button_ = ButtonUtil::createButton(isSelected ? "checkFrame2" : "checkFrame1", "", {},
                                     bind(this, &CheckBox::onTouch), editorAtlas());
  button_->setScale(2);
  content->addChild(button_);
}
