#pragma once
#include "animation/CreatorFactory.h"
#include "animation/archive/Executor.h"
#include "platform/data/Storage.h"
#include "platform/device/AssetSet.h"

// Builds an animation library from a zip archive: its description, and the atlases that it names. A
// description or an asset set of the caller takes the place of the archive's own. All movies are plain.
class LibraryLoader : public Object {
 public:
  static constexpr const char* LIBRARY_LOCATION = "library.json";
  static constexpr const char* MD5_LOCATION = "md5";
  static constexpr const char* VERSION_LOCATION = "version";
  static constexpr const char* VERSION = "2";  // of the archives that can be read

  LibraryLoader& setExecutor(Ref<Executor> executor);  // else each load has its own
  LibraryLoader& setScaleFactor(int scaleFactor);      // -1: that of the display
  LibraryLoader& setGenerateMipMaps(bool generate);
  LibraryLoader& setCreatorFactory(std::shared_ptr<CreatorFactory> factory);
  const std::shared_ptr<CreatorFactory>& creatorFactory();
  int scaleFactor() const { return scaleFactor_; }
  bool generateMipMaps() const { return generateMipMaps_; }

  // The futures succeed with the library.
  Ref<Future> loadBytes(const Bytes& archive, Ref<AssetSet> assets = nullptr, const Value& description = {});
  Ref<Future> loadURL(const std::string& address);

  Signal urlLoadProgressed;  // 1, once the archive is there
  Signal fileLoaded;         // the ZipEntry of a file that is no part of a library
  Signal libraryMoldLoaded;  // the LibraryMold
  Signal pngAtlasLoaded;     // the AtlasMold and its LoadedImage
  Signal atfAtlasLoaded;     // the ZipEntry of a compressed atlas; no library can be built of one

 private:
  Ref<Future> submit(Callback task);

  Ref<Executor> executor_;
  std::shared_ptr<CreatorFactory> factory_;
  int scaleFactor_ = -1;
  bool generateMipMaps_ = false;
};
