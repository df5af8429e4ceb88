#pragma once
#include <string>

#include "platform/display/Container.h"

class Texture;
class TouchEvent;
struct Picture;

// Another game's picture over the whole screen. A tap leads to its store page, the cross only away.
class PromoOverlay : public Container {
 public:
  PromoOverlay(const Picture& picture, std::string storeId);
  void build() override;

 private:
  void onTouched(const TouchEvent& event);

  Ref<Texture> picture_;
  std::string storeId_;
  Ref<Node> closeButton_;
};
