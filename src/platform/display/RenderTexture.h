#pragma once
#include <optional>

#include "platform/base/Geometry.h"

#include "platform/display/Texture.h"

class Node;

// A texture that the game draws into. Never while the program is inactive.
class RenderTexture : public Object {
 public:
  RenderTexture(double width, double height);
  void build() override;
  // Draws the node once, now, so that `area` of its own space fills the texture. Its own place and
  // parents play no part; it must be visible.
  void draw(const Node& node, std::optional<Rect> area = {}, bool blurred = false);
  const Ref<Texture>& texture() const { return texture_; }
  void dispose() override;

 private:
  double width_, height_;
  Ref<Texture> texture_;
};
