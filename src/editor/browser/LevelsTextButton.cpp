#include "editor/browser/LevelsTextButton.h"

#include "framework/Controller.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"

namespace {
constexpr int BAR = 6;  // design units
constexpr Colour LABEL = 0xFFCC00;
}  // namespace

Ref<Container> LevelsTextButton::createFrame(const std::string& picture) {
  const auto frame = make<Container>();
  for (const int side : {0, SIDE - BAR}) {
    frame->addChild(ImageUtil::createSquare(picture, 0, side, SIDE, BAR, true, Controller::editorAtlas()));
    frame->addChild(
        ImageUtil::createSquare(picture, side, BAR, BAR, SIDE - 2 * BAR, true, Controller::editorAtlas()));
  }
  return frame;
}

void LevelsTextButton::createButtonBack() {
  TouchButton::createButtonBack();
  ImageUtil::scaleImage(*btnBackImage, SIDE);
}

void LevelsTextButton::createInButtonContent() {
  addChild(createFrame("editorFrame"));
  addChild(TextUtil::createTxtCentred({SIDE / 2, SIDE / 2}, std::to_string(pagNum),
                                      TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_48, LABEL));
}
