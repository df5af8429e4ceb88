/*
 * Steps through a list of pictures at each tap, laying the current one over the chain frame, then
 * reports the tap like other tools.
 */
#include "editor/palettes/OtherPanel.h"

#include "framework/ImageUtil.h"

namespace {
constexpr const char* OBJECTS[] = {"bubble", "chicken", "jam",    "barrel",   "redBarrel", "torch",
                                   "chest",  "bird",    "spider", "beePlace", "bee",       "tree"};
constexpr double MARGIN = 30, SIDE = 120;
}  // namespace

Ref<Node> OtherPanel::picture() { return ImageUtil::createImage(editorAtlas(), "editor_chain_frame"); }

void OtherPanel::onSelectElementButton() {
  // One state more than there are objects: after 12 comes 13 % 13 = 0, which shows none.
  selectedOtherNum_ = (selectedOtherNum_ + 1) % (int(std::size(OBJECTS)) + 1);
  // Emptied before the next picture, so that at 0 no removed node stays referenced.
  freeImgOC(std::exchange(shown_, nullptr));
  if (selectedOtherNum_ > 0) {
    // What the game itself never shows is kept out of its atlas.
    const char* name = OBJECTS[selectedOtherNum_ - 1];
    const auto atlas = editorAtlas()->has(name) ? editorAtlas() : commonAtlas();
    shown_ = add(EditorLook::fitted(ImageUtil::createImage(atlas, name), {MARGIN, MARGIN}, SIDE));
  }
  EditorPanel::onSelectElementButton();
}
