#pragma once
#include "animation/archive/BaseLoader.h"
#include "animation/archive/LoadedImage.h"

// Its futures succeed with a LoadedImage.
class ImageLoader : public BaseLoader {
 protected:
  void handleSuccess(FutureTask& future, const Picture& picture) override {
    future.succeed(make<LoadedImage>(picture));
  }
};
