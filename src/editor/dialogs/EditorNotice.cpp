/*
 * Replaces the stage-wide body of EditorDialog with a small centred square, a text and "OK". The
 * base createBody() is not called, so there is no shade and no second button.
 */
#include "editor/dialogs/EditorNotice.h"

#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"

namespace {
constexpr double WIDTH = 696, HEIGHT = 300;
constexpr Point TEXT_MIDDLE{340, 92}, OK_CORNER{268, 188};
constexpr Colour TEXT_COLOUR = 0xFFFF99;
constexpr int ROW_SPACING = 2;
}  // namespace

void EditorNotice::createBody() {
  // Moving the panel itself lets the children keep positions counted from its corner.
  panel_->setPosition((Main::stageWidth - adaptSize(WIDTH)) / 2, (Main::stageHeight - adaptSize(HEIGHT)) / 2);
  panel_->addChild(ImageUtil::createSquare("brownSquare", 0, 0, WIDTH, HEIGHT));
  panel_
      ->addChild(
          TextUtil::getTextSprite(text_, TextUtil::VIVAVIZER_COMMON, textSize_, TEXT_COLOUR, ROW_SPACING))
      ->setPosition(adaptSize(TEXT_MIDDLE.x), adaptSize(TEXT_MIDDLE.y));
  addButton("OK", OK_CORNER, bind(this, &EditorNotice::onOk));
}
