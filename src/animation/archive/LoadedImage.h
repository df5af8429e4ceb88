#pragma once
#include "platform/base/Object.h"
#include "platform/data/Picture.h"

// A decoded picture, until it is unloaded.
class LoadedImage : public Object {
 public:
  explicit LoadedImage(Picture picture) : picture_(std::move(picture)) {}
  const Picture& bitmapData() const { return picture_; }
  void unload() { picture_ = {}; }

 private:
  Picture picture_;
};
