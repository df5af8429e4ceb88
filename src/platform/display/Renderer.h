#pragma once
#include <memory>
#include <span>
#include <string>

#include "platform/data/Picture.h"
#include "platform/display/Image.h"

struct DrawCounters {
  int drawCalls = 0, mergedRequests = 0, textureSwitches = 0, targetSwitches = 0;
  long textureBytes = 0;
  int missingTextures = 0;
};

// Draws trees into the window. One graphics context, made current by the program before the first use.
class Renderer {
 public:
  Renderer();
  ~Renderer();
  // Draws the trees one above the other over the whole window.
  void frame(std::span<Node* const> roots, int width, int height, Colour background);
  // What was drawn last; call it before the swap.
  Picture readFrame() const;
  const DrawCounters& counters() const;  // of the last frame
  static std::string graphicsProfile();
  // Releases everything of the graphics processor while the context still lives.
  void shutDown();
  // For the classes of this layer.
  Batcher& batcher() { return *batcher_; }

 private:
  std::unique_ptr<Batcher> batcher_;
  DrawCounters last_;
  int width_ = 0, height_ = 0;
};
Renderer& renderer();
