#pragma once
#include <cstdint>

#include "platform/display/Node.h"
#include "platform/display/Texture.h"
#include "platform/display/Vertex.h"

using Colour = std::uint32_t;  // 0xRRGGBB

// One texture, or none: then it is 0 x 0 and draws nothing.
class Image : public Node {
 public:
  explicit Image(Ref<Texture> texture = nullptr) : texture_(std::move(texture)) {}

  const Ref<Texture>& texture() const { return texture_; }
  void setTexture(Ref<Texture> texture);
  Colour colour() const { return colour_; }
  void setColour(Colour colour) { colour_ = colour; }  // multiplies; 0xFFFFFF is unchanged
  void offset(double red, double green, double blue);  // added afterwards; 1 is a full channel
  // Turns the texture inside the own box: first transposed, then mirrored.
  void orient(bool mirrorX, bool mirrorY, bool transpose);

  void draw(Batcher& batcher) const override;
  Rect drawnArea() const override;
  Node* hitTest(Point point) override;

 private:
  friend class MeshBatch;
  Quad quad() const;
  Ref<Texture> texture_;
  Colour colour_ = 0xFFFFFF;
  std::array<float, 3> offset_{};
  bool mirrorX_ = false, mirrorY_ = false, transpose_ = false;
};
