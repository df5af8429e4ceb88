#pragma once
#include "ui/buttons/TouchButton.h"

// A flag over the name of a language. The name is the current language's own when the button is built.
// A callback with one parameter gets the language.
class LanguageSelectButton : public TouchButton {
 public:
  LanguageSelectButton(int language, std::optional<Point> position, Callback touchFunction = {});
  int language() const { return language_; }
  void setStateEnabled(bool selected);             // a frame around the flag
  static const char* getPraporName(int language);  // the flag's texture

 protected:
  void createButtonBack() override;
  void onTouch() override { callBack(language_); }

 private:
  int language_;
  Ref<Node> frame_;
};
