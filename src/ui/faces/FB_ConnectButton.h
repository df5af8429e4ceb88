#pragma once
#include "ui/faces/DOsBntFrontTextBase.h"

// Connect, with the reward while it is still to be had; or Log out.
class FB_ConnectButton : public DOsBntFrontTextBase {
 public:
  static const char* back();  // the static movie that is wide enough for it
  void updateContent() override;

 protected:
  void initGraphics() override;

 private:
  static bool showsReward();
  static std::string label();
  Ref<VornTextField> btnText_;
};
