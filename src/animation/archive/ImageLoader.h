#pragma once
#include "animation/archive/Executor.h"
#include "platform/data/Storage.h"

// Loads pictures on an executor (none: a new one without limit). The futures succeed with a LoadedImage.
class ImageLoader {
 public:
  static Ref<Future> loadFromBytes(const Bytes& bytes, Ref<Executor> executor = nullptr);
  static Ref<Future> loadFromFile(const std::string& installedPath, Ref<Executor> executor = nullptr);
  static Ref<Future> loadFromUrl(const std::string& address, Ref<Executor> executor = nullptr);
};
