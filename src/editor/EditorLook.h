#pragma once
#include <string>

#include "framework/text/VornTextField.h"
#include "platform/display/Container.h"

class TextButton;
class TouchButton;

// The parts that the level maker's screens are put together from. All lengths are design units.
namespace EditorLook {

constexpr Colour WHITE = 0xFFFFFF, VALUE = 0xFFFF66;
constexpr double SMALL_BUTTON = 60;

Point scaled(Point design);
// `top` is the middle of its top edge, or its left end; it stays so when the text changes.
Ref<VornTextField> label(const std::string& text, Point top, int size, Colour colour = WHITE,
                         Align align = Align::center, int maxWidth = -1);
Ref<TextButton> button(const std::string& text, Rect area, int textSize, Callback onTap);
Ref<TextButton> smallButton(const std::string& text, Point corner, Callback onTap);
Ref<TouchButton> tickBox(bool isTicked, Point corner, Callback onTap);
// As large as fits into the square, in its middle.
Ref<Node> fitted(const Ref<Node>& picture, Point corner, double side);
Colour difficultyColour(int difficult);

}  // namespace EditorLook
