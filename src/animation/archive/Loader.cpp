/*
 * Turns a zip archive into a library. load reads all entries first, so their order in the archive
 * doesn't matter, then queues the atlases of one texture group for decoding. Each decoded atlas
 * adds its textures to the creators, and finish adds the movies and completes the future once the
 * executor has terminated. A failure on the way completes the future early, and finish then does
 * nothing.
 */
#include "animation/archive/Loader.h"

#include "animation/archive/ImageLoader.h"
#include "platform/data/Json.h"

void Loader::load(const Bytes& archive) {
  future_->monitor([&] {
    for (const ZipEntry& entry : readZip(archive)) read(entry);
    if (!mold_) throw Error("library.json missing from zip 11");
    decodeAtlases();
  });
  // After a failure nothing is left to wait for, so queued decoding is dropped.
  if (future_->isFailure()) executor_->shutdownNow();
}

void Loader::read(const ZipEntry& entry) {
  const std::string text(entry.bytes.begin(), entry.bytes.end());
  if (entry.name == LibraryLoader::LIBRARY_LOCATION) {
    // A description of the caller replaces the parsed text, but the library.json entry is still
    // what triggers this line, so the archive needs one either way.
    mold_ = LibraryMold::fromJSON(description_.isMissing() ? parseJson(text) : description_);
    loader_->libraryMoldLoaded.emit(*mold_);
  } else if (entry.name == LibraryLoader::VERSION_LOCATION) {
    if (text != LibraryLoader::VERSION)
      throw Error("Zip is version " + text + " but the code needs " + LibraryLoader::VERSION);
  } else if (entry.name.ends_with(".png")) {
    atlases_[entry.name] = entry.bytes;
  } else if (entry.name.ends_with(".atf")) {
    // Stored like a png, so that decodeAtlases finds it and can report the format instead of a
    // missing file.
    atlases_[entry.name] = entry.bytes;
    loader_->atfAtlasLoaded.emit(entry);
  } else if (entry.name != LibraryLoader::MD5_LOCATION) {
    loader_->fileLoaded.emit(entry);
  }
}

void Loader::decodeAtlases() {
  // Connected before shutdown is called below; with no atlases to decode, termination could
  // otherwise pass unheard.
  executor_->terminated.connect(hold(this, &Loader::finish));
  const int scaleFactor = loader_->scaleFactor() > 0 ? loader_->scaleFactor() : CONTENT_SCALE_FACTOR;
  if (const auto* group = mold_->bestTextureGroupForScaleFactor(scaleFactor))
    for (const AtlasMold& atlas : group->atlases) {
      const auto bytes = atlases_.find(atlas.file);
      if (bytes == atlases_.end())
        throw Error("Expected an atlas '" + atlas.file + "', but it wasn't in the zip");
      if (mold_->textureFormat == "atf") throw Error("Compressed atlases can't be read: " + atlas.file);
      const auto decoded = make<ImageLoader>()->loadFromBytes(bytes->second, executor_);
      // The reference to atlas points into mold_, which self keeps alive. The texture groups must
      // not be sorted or changed while decoding runs.
      decoded->succeeded.connect([self = shared(this), &atlas](const Ref<LoadedImage>& image) {
        self->future_->monitor([&] { self->addAtlas(atlas, image); });
      });
      decoded->failed.connect([self = shared(this)](const std::exception_ptr& error) {
        // Only the first failure counts; the future must not be completed twice.
        if (self->future_->isComplete()) return;
        self->future_->fail(error);
        self->executor_->shutdownNow();
      });
    }
  // The decoding tasks hold their own bytes by now, so the loader's copies can go.
  atlases_.clear();
  executor_->shutdown();
}

void Loader::addAtlas(const AtlasMold& mold, const Ref<LoadedImage>& image) {
  loader_->pngAtlasLoaded.emit(mold, image);
  loader_->creatorFactory()->consumingAtlasMold(mold);
  const int scale = mold.scaleFactor();
  const auto base = Texture::fromPicture(image->bitmapData(), loader_->generateMipMaps());
  for (const AtlasTextureMold& texture : mold.textures) {
    const Rect& area = texture.bounds;
    baseTextures_.push_back(
        assets_ ? givenTexture(texture.symbol)
                : make<Texture>(base->page(), area.left, area.top, area.width, area.height, 1.0 / scale));
    creators_.addImage(texture, baseTextures_.back(), scale);
  }
  // Comes last, as the base texture is made from this picture. A listener of pngAtlasLoaded that
  // wants the picture later must take a copy.
  image->unload();
}

// The first atlas of the asset set that has the symbol wins; a symbol found in none fails the
// load.
Ref<Texture> Loader::givenTexture(const std::string& symbol) const {
  for (const auto& atlas : assets_->atlases())
    if (atlas->has(symbol)) return atlas->texture(symbol);
  throw Error(symbol + " no have texture");
}

void Loader::finish() {
  executor_->terminated.clear();  // it holds this loader
  if (future_->isComplete()) return;
  for (const auto& movie : mold_->movies) creators_.addMovie(movie, MovieKind::plain, mold_->frameRate);
  future_->succeed(
      make<LibraryImpl>(creators_.takeCreators(), std::move(baseTextures_), mold_->isNamespaced));
}
