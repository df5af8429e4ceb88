/*
 * A face with a single text, which is kept so that its words can be replaced in place.
 */
#pragma once
#include "framework/text/TextUtil.h"
#include "rules/player/Language.h"
#include "ui/faces/DOsBntFrontTextBase.h"

// Remove the advertising.
class RemoveADSBtn : public DOsBntFrontTextBase {
 public:
  // Needs the field that initGraphics makes, so build comes first.
  void updateContent() override { txtRemove_->setText(Language::getText(Language::BTN_Remove)); }

 protected:
  void initGraphics() override {
    txtRemove_ =
        addText(52, -43, Language::getText(Language::BTN_Remove), TextUtil::TXT_42, Align::center, 243);
  }

 private:
  Ref<VornTextField> txtRemove_;
};
