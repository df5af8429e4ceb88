#pragma once
#include "framework/text/VornTextField.h"
#include "platform/display/Container.h"

// A text over its shadow. Its place is that of the two texts; the container itself does not move.
class DoubleTextField : public Container {
 public:
  // The main text says where both lie. Distance in design units.
  DoubleTextField(Ref<VornTextField> text, Ref<VornTextField> shadow, double distance = 2, double alpha1 = 1,
                  double alpha2 = 0.3);
  void build() override;

  const Ref<VornTextField>& firstText() const { return firstText_; }
  const Ref<VornTextField>& secText() const { return secText_; }  // the shadow
  double x() const override { return textX_; }
  void setX(double x) override;
  double y() const override { return textY_; }
  void setY(double y) override;
  double width() const override { return firstText_ ? firstText_->width() : -1; }
  void setText(const std::string& text);
  void setFontSize(double size);
  void dispose() override;

 private:
  Ref<VornTextField> firstText_, secText_;
  double distance_;
  double textX_, textY_;
};
