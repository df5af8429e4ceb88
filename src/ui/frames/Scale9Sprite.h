#pragma once
#include "platform/display/Container.h"
#include "ui/frames/Scale9Parts.h"

// A frame that can grow but never shrinks; sizes are whole stage units.
class Scale9Sprite : public Container {
 public:
  explicit Scale9Sprite(const Scale9Lib& textures) : Scale9Sprite(textures, false) {}
  double width() const override { return initWidth_; }
  void setWidth(double width) override;
  double height() const override { return initHeight_; }
  void setHeight(double height) override;

 protected:
  Scale9Sprite(const Scale9Lib& textures, bool mirrored);
  void enteredStage() override;  // only now it gets its pictures

 private:
  Scale9Parts parts_;
  int initWidth_, initHeight_;
};
