/*
 * Parses a description into molds, turns textures and movies into creators filed by symbol name,
 * and moves the filled table into a LibraryImpl. Pictures and movies share that table and the
 * movies come second, so a movie replaces a picture of the same name.
 */
#include "animation/LoaderMySep.h"

Ref<LibraryBrisel> LoaderMySep::load(const Value& description, const Ref<Atlas>& atlas, double multiplier) {
  if (!description.toFlag()) throw Error("library.json no have library");
  LibraryMold mold = LibraryMold::fromJSON(description, multiplier);

  // Without a texture group for this scale no picture is added, and the movies still are.
  if (const auto* group = mold.bestTextureGroupForScaleFactor(CONTENT_SCALE_FACTOR))
    for (const AtlasMold& atlasMold : group->atlases) {
      factory_.consumingAtlasMold(atlasMold);
      for (const AtlasTextureMold& texture : atlasMold.textures) {
        // Tested before the creator is made, so that a missing picture ends the load with an error
        // that names its symbol.
        if (!atlas || !atlas->has(texture.symbol)) throw Error(texture.symbol + " no have texture");
        addImage(texture, atlas->texture(texture.symbol), atlasMold.scaleFactor());
      }
    }
  for (const auto& movie : mold.movies) addMovie(movie, movie->kind(), mold.frameRate);
  return make<LibraryImpl>(takeCreators(), std::vector<Ref<Texture>>(), mold.isNamespaced);
}

void LoaderMySep::addImage(const AtlasTextureMold& mold, const Ref<Texture>& texture, int atlasScale) {
  // Brings the origin from atlas pixels to stage units: at an atlas scale of 2, an origin of (30,
  // 10) becomes (15, 5).
  const Point origin{mold.origin.x / atlasScale, mold.origin.y / atlasScale};
  creators_[mold.symbol] = factory_.createImageCreator(mold, texture, origin, mold.symbol);
}

void LoaderMySep::addMovie(const std::shared_ptr<MovieMold>& mold, MovieKind kind, double frameRate) {
  mold->fillLabels();
  auto& creator = creators_[mold->id];
  switch (kind) {
    case MovieKind::plain:
      creator = factory_.createMovieCreator(mold, frameRate);
      break;
    case MovieKind::staticMovie:
      creator = factory_.createStaticMovieCreator(mold, frameRate);
      break;
    case MovieKind::sampleMovie:
      creator = factory_.createSampleMovieCreator(mold, frameRate);
      break;
    case MovieKind::levelMapHelper:
      creator = factory_.createLevelMapHelperMovieCreator(mold, frameRate);
      break;
    case MovieKind::levelMapIcon:
      creator = factory_.createLevelMapIconCreator(mold, frameRate);
      break;
  }
}
