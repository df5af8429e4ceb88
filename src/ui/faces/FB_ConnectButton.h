#pragma once
#include "ui/faces/DOsBntFrontTextBase.h"

// Connect, with the reward while it is still to be had; or Log out.
class FB_ConnectButton : public DOsBntFrontTextBase {
 public:
  void updateContent() override;

 protected:
  void initGraphics() override;

 private:
  static std::string label();
  Ref<VornTextField> btnText_;
};
