/*
 * Puts three parts at fixed places and keeps no reference to them, as nothing is changed later.
 */
#pragma once
#include "framework/text/TextUtil.h"
#include "rules/player/Language.h"
#include "ui/faces/DOsBntFrontTextBase.h"

// Invite friends, with the reward for each.
class FB_InviteButton : public DOsBntFrontTextBase {
 protected:
  void initGraphics() override {
    addDiamond(84, -40);
    // Centred on -20 and at most 176 wide, it ends at 68 or before, left of the diamond at 84.
    addText(-20, -21, Language::getText(Language::BTN_Invite), TextUtil::TXT_52, Align::center, 176);
    addReward(168, -26);
  }
};
