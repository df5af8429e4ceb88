/*
 * Builds a level's cell in layers and reports touches through events, leaving it to the listener
 * to act on them. The check in build settles canBeBuilt_, which selects picture or text there and
 * later the buttons in createEditButtons, so build has to come first. The picture itself is drawn
 * in a later callback.
 */
#include "editor/browser/LevelCell.h"

#include "editor/EditorLook.h"
#include "editor/browser/Thumbnail.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "platform/device/Program.h"
#include "rules/levels/LevelCheck.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TextButton.h"

namespace {

// Design units.
constexpr int SIDE = 400, BAND = 50;  // the picture's box; the room for texts above and below it
constexpr Colour FRAME_TINT = 0xCCCCFF, NUMBER = 0xFF0000;
constexpr double FRAME_ALPHA = 0.6;

}  // namespace

void LevelCell::build() {
  createContent(nullptr, corner_);
  // The frame runs from -50 to 450, a band beyond the picture at both ends.
  const auto frame =
      ImageUtil::createSquare("editorFrame", 0, -BAND, SIDE, SIDE + 2 * BAND, true, editorAtlas());
  frame->setColour(FRAME_TINT);
  content->addChild(frame)->setAlpha(FRAME_ALPHA);
  content->addChild(ImageUtil::createSquare("brownSquare", 0, 0, SIDE, SIDE));
  // Placed before the texts and the touch area, so a picture that arrives later still lies beneath
  // them.
  box_ = make<Container>();
  content->addChild(box_);
  createTexts();

  // Invisible, but it takes touches over the whole picture. The edit buttons are added later and
  // so lie above it.
  const auto touchArea = ButtonUtil::createButton("blackBack", "", {}, bind(this, &LevelCell::onSelect));
  ImageUtil::scaleImage(*touchArea, SIDE);
  content->addChild(touchArea)->setAlpha(0);

  const std::string fault = Thumbnail::faultOf(levelData);
  canBeBuilt_ = fault.empty();
  if (canBeBuilt_)
    program().whenActive(bind(this, &LevelCell::createThumbnail));
  else
    box_->addChild(TextUtil::createTxt(SIDE / 2, (SIDE - BAND) / 2, fault, TextUtil::VIVAVIZER_COMMON,
                                       TextUtil::TXT_40, Align::center, SIDE, 0xFFFFFF));
}

void LevelCell::createTexts() {
  const auto write = [this](int x, int y, const std::string& text, Align align, Colour colour) {
    content->addChild(
        TextUtil::createTxt(x, y, text, TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_48, align, SIDE, colour));
  };
  // The first two texts stand in the band above the picture and the author in the one below.
  // Right-aligned texts get the right edge as their x.
  write(0, -52, " " + std::to_string(levelData.num), Align::left, NUMBER);
  write(SIDE, -56, "dif:" + std::to_string(levelData.difficult), Align::right,
        EditorLook::difficultyColour(levelData.difficult));
  write(SIDE, 392, levelData.author, Align::right, 0);
}

void LevelCell::createThumbnail() {
  // The cell may have been destroyed between the request in build and this call, for instance by a
  // change of page.
  if (!isDisposed()) box_->addChild(Thumbnail::draw(levelData, adaptSize(SIDE)));
}

// The buttons share one container so that they can go together. All lie within the 400 units of
// the picture: Play ends at 190, Edit starts at 210 and ends at 400.
void LevelCell::createEditButtons() {
  buttons_ = make<Container>();
  content->addChild(buttons_);
  buttons_->addChild(EditorLook::button("Remove", {170, 0, 230, 90}, 50, bind(this, &LevelCell::onRemove)));
  // This also keeps a faulty board out of endlessFault.
  if (!canBeBuilt_) return;
  if (endlessFault(EditingLevelData(levelData)).empty())
    buttons_->addChild(EditorLook::button("Play", {0, 310, 190, 90}, 60, bind(this, &LevelCell::onPlay)));
  buttons_->addChild(EditorLook::button("Edit", {210, 310, 190, 90}, 60, bind(this, &LevelCell::onEdit)));
}

void LevelCell::destroyEditButtons() { freeDisOC(std::exchange(buttons_, nullptr)); }
