#pragma once
#include "platform/device/AssetFiles.h"
#include "platform/device/AssetSet.h"

class PageUpload;

// A load under way: workers read and decode, and each frame uploads a little. Letting go of it cancels it.
class AssetLoad : public Object {
 public:
  // `onProgress` gets ratios below 1; `onLoaded` gets the AssetContent at the end.
  AssetLoad(std::vector<std::string> paths, Callback onProgress, Callback onLoaded)
      : paths_(std::move(paths)), onProgress_(std::move(onProgress)), onLoaded_(std::move(onLoaded)) {}
  void build() override;

 private:
  void found(std::vector<AssetFile> files);
  void decoded(const std::string& picture, Ref<PageUpload> upload);
  void uploadSoon();
  void upload();
  void finish();
  Ref<TexturePage> pageOf(const AssetFile& file) const;

  std::vector<std::string> paths_;
  Callback onProgress_, onLoaded_;
  std::vector<AssetFile> files_;
  std::size_t pictures_ = 0;                                      // how many there are to decode
  std::vector<std::pair<std::string, Ref<PageUpload>>> uploads_;  // without pixels: the picture is broken
  std::size_t uploaded_ = 0;
  bool waits_ = false;  // for its next upload
};
