#pragma once
#include "platform/display/Batcher.h"
#include "platform/display/Texture.h"

// The quads of a leaf in its own space, in drawing order; neighbours of one page form a run.
class QuadList {
 public:
  struct Run {
    Ref<TexturePage> page;  // none for plain quads
    int count = 0;
  };

  // A box shown by that texture, or a plain one.
  static Quad box(const Rect& area, const Texture* texture, Colour colour = 0xFFFFFF, double alpha = 1);

  void add(const Quad& quad, const Ref<TexturePage>& page);
  void clear();
  int count() const { return static_cast<int>(quads_.size()); }
  std::span<Quad> quads() { return quads_; }
  std::span<const Quad> quads() const { return quads_; }
  std::span<const Run> runs() const { return runs_; }
  const Rect& area() const { return area_; }
  bool contains(Point point) const;  // in any of the quads
  void draw(Batcher& batcher, const Matrix& matrix, const Paint& paint) const;

 private:
  std::vector<Quad> quads_;
  std::vector<Run> runs_;
  Rect area_;
};

// Whether a point lies in a quad, which may be turned, mirrored or skewed.
bool contains(const Quad& quad, Point point);
