#pragma once
#include <string>

#include "framework/View.h"

class TextField;

// The stars won over all levels, and the most that can be won.
class StarsCountMenu : public View {
 public:
  void build() override;
  static std::string total();  // as it is now: "57/840"
  void updateCurrencyText(const std::string& text);

 private:
  Ref<TextField> text_;
};
