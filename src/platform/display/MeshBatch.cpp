/*
 * Gathers the quads of many images into one node, with their matrices and tints already worked
 * into the vertices. A batchable one hands its quads to the batcher at each draw; the other kind
 * keeps them in buffers on the graphics processor and refills these at the first draw after a
 * change. Whatever alters the quads must call changed(), or old buffers and areas stay in use.
 */
#include "platform/display/MeshBatch.h"

#include "platform/display/QuadList.h"
#include "platform/display/TexturePage.h"

struct MeshBatch::Content {
  QuadList quads;
  // Not batchable: one buffer for each piece of one texture, filled when it is first drawn.
  struct Piece {
    QuadBuffer buffer;
    Ref<TexturePage> page;
    int quads;
  };
  bool isBatchable;
  bool changed = true;
  std::vector<std::unique_ptr<Piece>> pieces;

  void fill();
};

// Walks the runs and the quads side by side, in drawing order. A run of 20000 quads becomes pieces
// of 16384 and 3616, as one draw call reaches no further.
void MeshBatch::Content::fill() {
  pieces.clear();
  std::span<const Quad> left = quads.quads();
  for (const QuadList::Run& run : quads.runs())
    for (int count = run.count; count > 0;) {
      const int part = std::min(count, Graphics::maxQuads);
      auto& piece = pieces.emplace_back(std::make_unique<Piece>());
      piece->page = run.page;
      piece->quads = part;
      piece->buffer.fill(left.first(part), false);
      left = left.subspan(part);
      count -= part;
    }
  changed = false;
}

MeshBatch::MeshBatch(bool batchable) : content_(std::make_unique<Content>()) {
  content_->isBatchable = batchable;
}
MeshBatch::~MeshBatch() = default;

// Copies the image as it is now; later changes to it don't show here. The alpha is the caller's.
void MeshBatch::add(const Image& image, double alpha) {
  if (!image.texture()) return;
  Quad quad = image.quad();
  for (Vertex& corner : quad) {
    const Point place = image.matrix()(Point{corner.x, corner.y});
    corner.x = static_cast<float>(place.x);
    corner.y = static_cast<float>(place.y);
    corner.tint = packColour(image.colour_, static_cast<float>(alpha));
    // The mark for textured quads shares the number with the offset, so packOffset() must leave
    // its bits free.
    corner.offset = texturedQuad | packOffset(image.offset_);
  }
  content_->quads.add(quad, image.texture()->page());
  changed();
}

void MeshBatch::add(const MeshBatch& batch, double alpha) {
  const Matrix& matrix = batch.matrix();
  const std::uint32_t tint = packColour(batch.colour_, static_cast<float>(alpha));
  const auto& source = batch.content_->quads;
  int index = 0;
  // The batch may be this one: the copied runs keep the loop from chasing its own additions, and
  // each quad is fetched by index and copied before the list grows.
  for (const QuadList::Run& run : std::vector(source.runs().begin(), source.runs().end()))
    for (int i = 0; i < run.count; ++i) {
      Quad quad = source.quads()[index++];
      for (Vertex& corner : quad) {
        const Point place = matrix(Point{corner.x, corner.y});
        corner.x = static_cast<float>(place.x);
        corner.y = static_cast<float>(place.y);
        // Multiplies, so the tint each quad already had is kept.
        corner.tint = multiplyColours(corner.tint, tint);
      }
      content_->quads.add(quad, run.page);
    }
  changed();
}

void MeshBatch::clear() {
  content_->quads.clear();
  changed();
}

int MeshBatch::quadCount() const { return content_->quads.count(); }

// Replaces the colour instead of multiplying it; the top byte, the alpha, stays.
void MeshBatch::recolour(Colour colour) {
  for (Quad& quad : content_->quads.quads())
    for (Vertex& corner : quad) corner.tint = (corner.tint & 0xFF000000) | packColour(colour, 0);
  changed();
}

void MeshBatch::changed() {
  content_->changed = true;
  areaChanged();
}

void MeshBatch::draw(Batcher& batcher) const {
  if (content_->isBatchable) {
    content_->quads.draw(batcher, matrixToStage(), {colour_, {}});
    return;
  }
  // Filled only here, when a target is set and the shared indices exist. Moving or tinting the
  // whole node needs no refill.
  if (content_->changed) content_->fill();
  for (const auto& piece : content_->pieces)
    batcher.add(piece->buffer, piece->quads, piece->page.get(), matrixToStage(), {colour_, {}});
}

Rect MeshBatch::drawnArea() const { return content_->quads.area(); }
Node* MeshBatch::hitTest(Point point) { return content_->quads.contains(point) ? this : nullptr; }
