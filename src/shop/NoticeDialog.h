#pragma once
#include "ui/dialogs/BaseDialog.h"

// A dialog that asks for one thing: a headline, a picture in its back, a text and one main button.
class NoticeDialog : public BaseDialog {
 public:
  void build() override;

 protected:
  struct Band {
    int top, height;  // design units
  };
  struct Look {
    const char* back;
    const char *title, *headline, *body;  // text keys
    Band bodyBand;
    int headlineTop = 290, headlineSize = 74;
    Colour headlineColour = 0xFF6600;
  };
  static constexpr Band HIGH_BODY{743, 262}, LOW_BODY{798, 200};

  explicit NoticeDialog(const Look& look) : look_(look) {}
  void dialogAppearanceEnd() override;
  virtual void createButtons() = 0;
  void addMainButton(const char* label, Callback onPressed);

 private:
  const Look look_;
};
