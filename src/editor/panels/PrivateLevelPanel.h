#pragma once
#include "editor/panels/EditorPart.h"

// Shows and flips whether the private levels are meant, or the public ones.
class PrivateLevelPanel : public EditorPart {
 public:
  using EditorPart::EditorPart;
  void build() override;

  EventSender changeEvent{this};

 private:
  void showBox();
  void onTap();
  Ref<TouchButton> box_;
};
