/*
 * Draws the trees of a frame with the one batcher that render textures use too, then keeps the
 * frame's counters. frame() also remembers the window's size, from which readFrame() takes the
 * size of its picture.
 */
#include "platform/display/Renderer.h"

#include <GLES3/gl3.h>

#include "platform/display/Batcher.h"
#include "platform/display/TexturePage.h"

Renderer& renderer() {
  // Not deleted at exit, so what the graphics processor holds is released through shutDown().
  static Renderer& renderer = *new Renderer;
  return renderer;
}

Renderer::Renderer() : batcher_(std::make_unique<Batcher>()) {}
Renderer::~Renderer() = default;

void Renderer::frame(std::span<Node* const> roots, int width, int height, Colour background) {
  if (!Graphics::isThere() || width < 1 || height < 1) return;
  width_ = width;
  height_ = height;
  batcher_->begin(nullptr, width, height);
  graphics().clear(background, 1);
  for (const Node* root : roots) batcher_->draw(*root);
  batcher_->end();
  // Taking the counters sets them back to zero for the next frame. This replaces the whole of
  // last_, so the two values below are filled in afterwards.
  last_ = std::exchange(graphics().counters, {});
  last_.textureBytes = TexturePage::bytesInUse();
  last_.missingTextures = graphics().missingTextures;
}

Picture Renderer::readFrame() const {
  Picture picture{width_, height_, {}};
  if (!Graphics::isThere()) return picture;
  const std::size_t row = 4UL * width_;
  std::vector<std::uint8_t> upward(row * height_);
  glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, upward.data());
  picture.pixels.reserve(upward.size());
  // OpenGL gives the lowest row first; with a height of 3 the rows are copied as 2, 1, 0.
  for (int y = height_ - 1; y >= 0; --y)
    picture.pixels.insert(picture.pixels.end(), upward.begin() + y * row, upward.begin() + (y + 1) * row);
  for (std::size_t alpha = 3; alpha < picture.pixels.size(); alpha += 4) picture.pixels[alpha] = 255;
  return picture;
}

const DrawCounters& Renderer::counters() const { return last_; }

std::string Renderer::graphicsProfile() {
  const auto* version = Graphics::isThere() ? glGetString(GL_VERSION) : nullptr;
  return version ? reinterpret_cast<const char*>(version) : "none";
}

void Renderer::shutDown() { graphics().shutDown(); }
