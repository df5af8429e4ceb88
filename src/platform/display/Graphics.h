#pragma once
#include <span>

#include "platform/display/Node.h"
#include "platform/display/Renderer.h"
#include "platform/display/Vertex.h"

// Something kept on the graphics processor. All of it can be released while the context still lives.
class GraphicsObject {
 public:
  GraphicsObject(const GraphicsObject&) = delete;
  static void releaseAll();

 protected:
  GraphicsObject();
  virtual ~GraphicsObject();
  virtual void release() = 0;

 private:
  GraphicsObject *before_ = nullptr, *after_ = nullptr;
  static GraphicsObject* first;
};

// Quads that stay on the graphics processor.
class QuadBuffer : public GraphicsObject {
 public:
  ~QuadBuffer() override { release(); }
  void fill(std::span<const Quad> quads, bool often);
  unsigned vertexArray() const { return vertexArray_; }

 private:
  void release() override;
  unsigned vertexArray_ = 0, buffer_ = 0;
};

struct PixelBox {
  int left = 0, top = 0, right = 0, bottom = 0;
  bool operator==(const PixelBox&) const = default;
};

// The graphics context as the drawing classes see it. It remembers the state and sends only changes.
class Graphics {
 public:
  static constexpr int maxQuads = 16384;  // in one draw call: what 16-bit indices reach

  static bool isThere();  // a context is current
  static int largestTexture();

  // The window, or a page; y grows downward in both.
  void setTarget(TexturePage* page, int width, int height);
  void clear(Colour colour, float alpha);
  void setClip(const PixelBox& clip);
  void setAdding(bool adding) { adding_ = adding; }  // colours add up instead of covering

  struct Look {
    Matrix matrix;  // to target pixels
    std::array<float, 4> tint{1, 1, 1, 1};
    std::array<float, 3> offset{};
  };
  void draw(const QuadBuffer& buffer, int quads, const TexturePage* page, const Look& look);
  void draw(std::span<const Quad> quads, const TexturePage* page);

  void setTexture(unsigned texture);
  void useVertexArray(unsigned vertexArray);
  void forgetTexture(unsigned texture);
  void forgetVertexArray(unsigned vertexArray);
  unsigned indices() const { return now_.indices; }

  void shutDown();
  DrawCounters counters;  // of the frame under way
  int missingTextures = 0;

 private:
  void start();

  struct State {
    unsigned program = 0, indices = 0, vertexArray = 0, texture = 0, framebuffer = 0;
    bool adding = false;
    std::array<int, 2> size{};
    std::array<int, 4> clip{};
    std::array<float, 6> place{};
    std::array<float, 4> tint{};
    std::array<float, 3> offset{};
    std::array<float, 2> texelSize{};
    int placeId = 0, tintId = 0, offsetId = 0, texelSizeId = 0;
  };
  State now_;
  bool adding_ = false;
  std::unique_ptr<QuadBuffer> stream_;
};
Graphics& graphics();
