#pragma once
#include "ui/buttons/TouchButton.h"

// The usual coloured button: half a back with its mirror image, an icon, and a plate behind both.
class TwoPathTouchButton : public TouchButton {
 public:
  TwoPathTouchButton(std::string backTextureName, std::string innerTextureName, std::optional<Point> position,
                     Callback touchFunction, Colour plateColour = 0xFFFFFF, bool mirroredIcon = false,
                     double backScale = 1, bool withPlate = true, Ref<Atlas> atlas = nullptr);
  void build() override;

 protected:
  void onSetupLayers() override;
  void createButtonBack() override;
  void createInButtonContent() override;
  void additionAct() override;

  Ref<Container> buttonContBack_, buttonContMiddle_, buttonContIcon_;

 private:
  Colour plateColour_;
  bool mirroredIcon_;
  double backScale_;
  bool withPlate_;
};
