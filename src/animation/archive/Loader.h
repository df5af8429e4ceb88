/*
 * Carries the state of a single load from the first zip entry to the finished library, which takes
 * the creators and base textures away. An instance therefore serves one call of load.
 */
#pragma once
#include <unordered_map>

#include "animation/LoaderMySep.h"
#include "animation/archive/LibraryLoader.h"
#include "animation/archive/LoadedImage.h"
#include "platform/data/Zip.h"

// The work of one archive load. Its atlases are decoded one at a time.
class Loader : public Object {
 public:
  Loader(Ref<LibraryLoader> loader, Ref<FutureTask> future, Ref<AssetSet> assets, Value description)
      : loader_(std::move(loader)),
        future_(std::move(future)),
        assets_(std::move(assets)),
        description_(std::move(description)),
        creators_(*loader_->creatorFactory()) {}

  void load(const Bytes& archive);

 private:
  void read(const ZipEntry& entry);
  void decodeAtlases();
  void addAtlas(const AtlasMold& mold, const Ref<LoadedImage>& image);
  Ref<Texture> givenTexture(const std::string& symbol) const;
  void finish();

  // Must stay declared before creators_, whose initializer reads this member; the constructor's
  // parameter has been moved from by then.
  Ref<LibraryLoader> loader_;
  Ref<FutureTask> future_;
  Ref<AssetSet> assets_;
  Value description_;
  // Empty until library.json has been read; load fails if it still is after the last entry.
  std::optional<LibraryMold> mold_;
  std::unordered_map<std::string, Bytes> atlases_;  // by entry name
  std::vector<Ref<Texture>> baseTextures_;
  LoaderMySep creators_;
  Ref<Executor> executor_ = make<Executor>(1);
};
