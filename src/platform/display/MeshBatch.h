#pragma once
#include "platform/display/Image.h"

// One leaf with many quads, copied from images and other batches.
class MeshBatch : public Node {
 public:
  // Not batchable: keeps its own buffer and draws in one call.
  explicit MeshBatch(bool batchable = true);
  ~MeshBatch() override;

  // Copies the quads as they stand, under the added object's own transform, tint, offset and alpha.
  void add(const Image& image, double alpha = 1);
  void add(const MeshBatch& batch, double alpha = 1);
  void clear();
  int quadCount() const;
  Colour colour() const { return colour_; }
  void setColour(Colour colour) { colour_ = colour; }  // over the copied tints
  void recolour(Colour colour);                        // replaces the copied tints

  void draw(Batcher& batcher) const override;
  Rect drawnArea() const override;
  Node* hitTest(Point point) override;

 private:
  struct Content;
  void changed();
  std::unique_ptr<Content> content_;
  Colour colour_ = 0xFFFFFF;
};
