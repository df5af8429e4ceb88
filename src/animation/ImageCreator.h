#pragma once
#include <string>

#include "animation/SymbolCreator.h"
#include "platform/display/Texture.h"

// Makes the images of one texture. It does not keep the texture alive: once the asset set is released
// and nothing shows the texture any more, its images are empty.
class ImageCreator : public SymbolCreator {
 public:
  ImageCreator(const Ref<Texture>& texture, Point origin, std::string symbol)
      : texture_(texture), origin_(origin), symbol_(std::move(symbol)) {}
  Ref<Node> create(const Ref<LibraryBrisel>& library) const override;
  Ref<Texture> texture() const { return texture_.lock(); }

 private:
  WeakRef<Texture> texture_;
  Point origin_;
  std::string symbol_;
};
