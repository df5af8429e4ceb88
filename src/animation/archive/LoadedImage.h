/*
 * Keeps one decoded picture; bitmap() makes a new Image from it on each call, and unload() leaves
 * an empty picture behind.
 */
#pragma once
#include "platform/display/Image.h"

// A decoded picture, until it is unloaded.
class LoadedImage : public Object {
 public:
  explicit LoadedImage(Picture picture) : picture_(std::move(picture)) {}
  const Picture& bitmapData() const { return picture_; }
  Ref<Image> bitmap() const { return make<Image>(Texture::fromPicture(picture_)); }
  void unload() { picture_ = {}; }

 private:
  Picture picture_;
};
