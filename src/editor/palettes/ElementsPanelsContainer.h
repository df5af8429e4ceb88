#pragma once
#include "editor/palettes/BaseElementPanel.h"

// The row of palettes. It is wider than the stage: the dark bar at the right shows its other end.
class ElementsPanelsContainer : public EditorPart {
 public:
  using EditorPart::EditorPart;
  void build() override;

  // Behind the last one.
  template <class Palette>
  Ref<Palette> addPalette(const Callback& onActivate) {
    const auto palette = make<Palette>(palettes_.empty() ? 0 : palettes_.back()->nextPanelX(), onActivate);
    row_->addChild(palette->content);
    palettes_.push_back(palette);
    return palette;
  }
  const std::vector<Ref<BaseElementPanel>>& palettes() const { return palettes_; }

 private:
  void onPressRight();

  Ref<Container> row_;
  std::vector<Ref<BaseElementPanel>> palettes_;
  bool _isShowRight = false;
};
