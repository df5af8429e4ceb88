#pragma once
#include <string>

#include "framework/View.h"
#include "framework/text/VornTextField.h"

class Image;

// The face of a wide button: its content is handed to createDisplayObjectsButton as the front, so its
// origin lies in the middle of the button. The owner keeps the face and destroys it with the button.
class DOsBntFrontTextBase : public View {
 public:
  void build() override;
  virtual void updateContent() {}  // the language or the account has changed

 protected:
  virtual void initGraphics() {}
  // White texts. Positions, sizes and greatest widths are design units.
  Ref<VornTextField> addText(int x, int y, const std::string& text, int size, Align align, int maxWidth = -1);
  Ref<Image> addDiamond(int x, int y);
  // The reward for a connected account or an invited friend.
  Ref<VornTextField> addReward(int x, int y);
};
