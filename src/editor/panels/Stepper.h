#pragma once
#include <climits>

#include "editor/panels/EditorPart.h"

// A number under a title, between a "-" and a "+" that keep it from leaving its range.
class Stepper : public EditorPart {
 public:
  struct Settings {
    std::string title;
    int lowest = 1, highest = INT_MAX;
    double width = 200;  // with both buttons
    int valueSize = 30;
    int AppData::*savedAs = nullptr;
  };
  Stepper(Point position, int value, Settings settings)
      : EditorPart(position), settings_(std::move(settings)), value_(value) {}
  void build() override;

  int value() const { return value_; }
  void setValue(int value);  // also outside the range

 protected:
  virtual void createButtons();
  virtual void createValue();
  virtual void showValue();
  void onMinus();
  void onPlus();

  const Settings settings_;
  Ref<VornTextField> valueText_;

 private:
  int value_;
};
