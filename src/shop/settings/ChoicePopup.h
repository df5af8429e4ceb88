#pragma once
#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TouchButton.h"
#include "ui/dialogs/PopupDialog.h"

// A popup with some buttons to choose from; a tap beside it closes it without a choice.
class ChoicePopup : public PopupDialog {
 protected:
  void createBlackBack() override {
    PopupDialog::createBlackBack();
    content->addChild(ButtonUtil::createStageButton(bind(this, &ChoicePopup::onClose)));
  }

  void createBack(const char* art) {
    panel_->addChild(ImageUtil::createStaticMovie(art, app()->menuAnimLib, std::nullopt, true));
  }
};
