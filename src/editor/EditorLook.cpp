/*
 * Builds the labels, buttons and pictures of the editor's screens in one common style. The
 * functions keep no state: each makes or adjusts one element and hands it back, and adding it to a
 * screen is left to the caller. Most pass their measures on to the button and text helpers, while
 * `fitted` scales for the device itself.
 */
#include "editor/EditorLook.h"

#include "framework/Controller.h"
#include "framework/text/TextUtil.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TextButton.h"

Point EditorLook::scaled(Point design) {
  return {DeviceAdapt::adaptSize(design.x), DeviceAdapt::adaptSize(design.y)};
}

Ref<VornTextField> EditorLook::label(const std::string& text, Point top, int size, Colour colour, Align align,
                                     int maxWidth) {
  return TextUtil::createVornTxt(int(top.x), int(top.y), text, TextUtil::VIVAVIZER_COMMON, size, align,
                                 maxWidth, colour);
}

Ref<TextButton> EditorLook::button(const std::string& text, Rect area, int textSize, Callback onTap) {
  return ButtonUtil::createTextButton("editorBtn", text, {area.left, area.top}, std::move(onTap), area.width,
                                      area.height, textSize, Controller::editorAtlas());
}

Ref<TextButton> EditorLook::smallButton(const std::string& text, Point corner, Callback onTap) {
  return ButtonUtil::createForEditorButton(text, corner, std::move(onTap));
}

// The tick is just the choice of picture at creation, so a caller shows another state by making
// another box.
Ref<TouchButton> EditorLook::tickBox(bool isTicked, Point corner, Callback onTap) {
  return ButtonUtil::createButton(isTicked ? "checkFrame2" : "checkFrame1", "", corner, std::move(onTap),
                                  Controller::editorAtlas());
}

// The pivot goes to the middle first, because the position set below is that of the centre. The
// longer side decides the scale and the proportions stay: before device scaling, a 200 x 100
// picture in a square of 60 gets 0.3 and becomes 60 x 30.
Ref<Node> EditorLook::fitted(const Ref<Node>& picture, Point corner, double side) {
  picture->alignPivot();
  picture->setScale(DeviceAdapt::adaptSize(side) / std::max(picture->width(), picture->height()));
  const Point middle = scaled({corner.x + side / 2, corner.y + side / 2});
  picture->setPosition(middle.x, middle.y);
  return picture;
}

// Difficulties count from 1, so 1 gives the first colour and 5 the last; 0, 6 and other values
// outside give OTHER.
Colour EditorLook::difficultyColour(int difficult) {
  constexpr Colour colours[] = {0xFFFFFF, 0xFFFF99, 0x66FF99, 0xFF66FF, 0xFF0000}, OTHER = 0xCCCCCC;
  return difficult >= 1 && difficult <= std::ssize(colours) ? colours[difficult - 1] : OTHER;
}
