/*
 * Pairs each kind of symbol with its creator class and returns the creator by its base type. The
 * movie kinds all get the mold and the frame rate; what they make comes later, when a library
 * calls create.
 */
#include "animation/CreatorFactoryImpl.h"

#include "animation/ImageCreator.h"
#include "animation/MovieCreator.h"

using Creator = CreatorFactory::Creator;

Creator CreatorFactoryImpl::createImageCreator(const AtlasTextureMold&, const Ref<Texture>& texture,
                                               Point origin, const std::string& symbol) {
  // The atlas record is not used: texture, origin and symbol are enough. The creator holds the
  // texture weakly, so another owner has to keep it alive.
  return std::make_shared<ImageCreator>(texture, origin, symbol);
}
Creator CreatorFactoryImpl::createMovieCreator(const Mold& mold, double frameRate) {
  return std::make_shared<MovieCreator>(mold, frameRate);
}
Creator CreatorFactoryImpl::createStaticMovieCreator(const Mold& mold, double frameRate) {
  return std::make_shared<StaticMovieCreator>(mold, frameRate);
}
Creator CreatorFactoryImpl::createSampleMovieCreator(const Mold& mold, double frameRate) {
  return std::make_shared<SampleMovieCreator>(mold, frameRate);
}
Creator CreatorFactoryImpl::createLevelMapHelperMovieCreator(const Mold& mold, double frameRate) {
  return std::make_shared<LevelMapHelperMovieCreator>(mold, frameRate);
}
Creator CreatorFactoryImpl::createLevelMapIconCreator(const Mold& mold, double frameRate) {
  return std::make_shared<LevelMapIconCreator>(mold, frameRate);
}
