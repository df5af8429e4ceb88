/*
 * Adds a frame and the page's number to a touch button and brings its back to a fixed size. The
 * frame is also built for PageButtons, which lays a second one over the button of the page shown.
 */
#include "editor/browser/LevelsTextButton.h"

#include "framework/Controller.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"

namespace {
constexpr int BAR = 6;  // design units
constexpr Colour LABEL = 0xFFCC00, EDGE = 0x3A2418;
}  // namespace

Ref<Container> LevelsTextButton::createFrame(const std::string& picture, Colour tint) {
  const auto frame = make<Container>();
  const auto addBar = [&](int x, int y, int width, int height) {
    const auto bar = ImageUtil::createSquare(picture, x, y, width, height, true, Controller::editorAtlas());
    bar->setColour(tint);
    frame->addChild(bar);
  };
  // The edges are at 0 and 94. The upright bars are 88 long and fit between the level ones, so no
  // corner is covered twice.
  for (const int edge : {0, SIDE - BAR}) {
    addBar(0, edge, SIDE, BAR);
    addBar(edge, BAR, BAR, SIDE - 2 * BAR);
  }
  return frame;
}

void LevelsTextButton::createButtonBack() {
  TouchButton::createButtonBack();
  // The base class has to make the image before it can be scaled.
  ImageUtil::scaleImage(*btnBackImage, SIDE);
}

void LevelsTextButton::createInButtonContent() {
  addChild(createFrame("editorFrame", EDGE));
  addChild(TextUtil::createLabel({SIDE / 2, SIDE / 2}, std::to_string(pagNum), TextUtil::TXT_48, SIDE, LABEL))
      ->alignPivot();
}
