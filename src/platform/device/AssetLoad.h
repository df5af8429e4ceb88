#pragma once
#include "platform/device/AssetFiles.h"
#include "platform/device/AssetSet.h"

class PageUpload;

// A load under way: workers read and decode, and each frame uploads a little. Letting go of it cancels it.
class AssetLoad : public Object {
 public:
  AssetLoad(std::vector<std::string> paths, AssetContent& content, Callback progress)
      : paths_(std::move(paths)), content_(content), progress_(std::move(progress)) {}
  void build() override;

 private:
  void found(std::vector<AssetFile> files);
  void decoded(const std::string& picture, Ref<PageUpload> upload);
  void upload();
  void finish();

  std::vector<std::string> paths_;
  AssetContent& content_;
  Callback progress_;
  std::vector<AssetFile> files_;
  std::size_t pictures_ = 0;                                      // how many there are to decode
  std::vector<std::pair<std::string, Ref<PageUpload>>> uploads_;  // without pixels: the picture is broken
  std::size_t uploaded_ = 0;
};
