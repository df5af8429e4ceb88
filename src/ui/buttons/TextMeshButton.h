#pragma once
#include "ui/buttons/TextButton.h"

// A text on a display object; the text stays centred when it changes.
class TextMeshButton : public TextButton {
 public:
  TextMeshButton(Ref<Node> back, std::optional<Point> position, std::string text, Callback touchFunction,
                 int textSize = -1, Colour labelColour = 0xFFFFFF, bool squeeze = false,
                 int maxTextWidth = 222);
  void setText(const std::string& text) override;
  void alignText();

 protected:
  void createButtonBack() override;

 private:
  Ref<Node> back_;
};
