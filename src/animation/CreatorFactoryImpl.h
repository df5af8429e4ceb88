/*
 * The factory for the standard creators; it has no fields, so nothing carries over from one call
 * to the next.
 */
#pragma once
#include "animation/CreatorFactory.h"

class CreatorFactoryImpl : public CreatorFactory {
 public:
  Creator createImageCreator(const AtlasTextureMold& mold, const Ref<Texture>& texture, Point origin,
                             const std::string& symbol) override;
  Creator createMovieCreator(const Mold& mold, double frameRate) override;
  Creator createStaticMovieCreator(const Mold& mold, double frameRate) override;
  Creator createSampleMovieCreator(const Mold& mold, double frameRate) override;
  Creator createLevelMapHelperMovieCreator(const Mold& mold, double frameRate) override;
  Creator createLevelMapIconCreator(const Mold& mold, double frameRate) override;
  /* Nothing needs to be kept from the atlas, because createImageCreator gets the texture and the
     origin as arguments. */
  void consumingAtlasMold(const AtlasMold&) override {}
};
