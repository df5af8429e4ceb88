#pragma once
#include <memory>

#include "animation/SymbolCreator.h"
#include "animation/mold/AtlasMold.h"
#include "animation/mold/MovieMold.h"
#include "platform/display/Texture.h"

// Makes what makes the symbols of a library; another one may be given to a loader.
class CreatorFactory {
 public:
  using Creator = std::shared_ptr<SymbolCreator>;
  using Mold = Ref<const MovieMold>;
  virtual ~CreatorFactory() = default;

  virtual Creator createImageCreator(const AtlasTextureMold& mold, const Ref<Texture>& texture, Point origin,
                                     const std::string& symbol) = 0;
  virtual Creator createMovieCreator(const Mold& mold, double frameRate) = 0;
  virtual Creator createStaticMovieCreator(const Mold& mold, double frameRate) = 0;
  virtual Creator createSampleMovieCreator(const Mold& mold, double frameRate) = 0;
  virtual Creator createLevelMapHelperMovieCreator(const Mold& mold, double frameRate) = 0;
  virtual Creator createLevelMapIconCreator(const Mold& mold, double frameRate) = 0;
  // Comes for each atlas before its textures.
  virtual void consumingAtlasMold(const AtlasMold& mold) = 0;
};
