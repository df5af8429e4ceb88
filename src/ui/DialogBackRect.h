#pragma once
#include "platform/display/Container.h"
#include "ui/FrameParts.h"

// The frame of popups. It can grow but never shrinks; sizes are whole stage units.
class DialogBackRect : public Container {
 public:
  explicit DialogBackRect(const Atlas& menuAtlas) : parts_(menuAtlas) {}
  void build() override;
  double width() const override { return initWidth_; }
  void setWidth(double width) override;
  double height() const override { return initHeight_; }
  void setHeight(double height) override;

 private:
  FrameParts parts_;
  int initWidth_ = 0, initHeight_ = 0;
};
