#pragma once
#include <optional>

#include "platform/display/Node.h"
#include "platform/display/Texture.h"

// A texture that the game draws into. Never while the program is inactive.
class RenderTexture : public Object {
 public:
  RenderTexture(double width, double height);
  void build() override;
  // Draws the node once, now, so that `area` of its own space fills the texture. Its own place and
  // parents play no part; it must be visible.
  // Blurred: softened by about five pixels at half resolution.
  void draw(const Node& node, std::optional<Rect> area = {}, bool blurred = false);
  const Ref<Texture>& texture() const { return texture_; }
  void dispose() override;

 private:
  void drawInto(TexturePage& page, const Node& node, const Matrix& place);

  double width_, height_, scale_ = 1;  // pixels a unit
  Ref<Texture> texture_;
};
