/*
 * Ties a mold and a frame rate to a movie class, so that repeated create calls build separate
 * movies from the same data. One template serves all the kinds, and the creator for Movie adds a
 * way to get a static version of its mold.
 */
#pragma once
#include "animation/LevelMapHelperMovie.h"
#include "animation/LevelMapIcon.h"
#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "animation/StaticMovie.h"
#include "animation/SymbolCreator.h"

// Makes the movies of one kind from one description.
template <class M>
class MovieCreatorOf : public SymbolCreator {
 public:
  MovieCreatorOf(Ref<const MovieMold> mold, double frameRate)
      : mold_(std::move(mold)), frameRate_(frameRate) {}
  // The library comes with the call and is not stored, so a creator does not keep alive the
  // library that was built from it.
  Ref<Node> create(const Ref<LibraryBrisel>& library) const override {
    return make<M>(mold_, frameRate_, library);
  }

 protected:
  // Shared by the movies made here; being const, it can't be changed by one of them for the
  // others.
  Ref<const MovieMold> mold_;
  double frameRate_;
};

class MovieCreator : public MovieCreatorOf<Movie> {
 public:
  using MovieCreatorOf::MovieCreatorOf;
  // The same art without playback.
  Ref<StaticMovie> createStat(const Ref<LibraryBrisel>& library) const {
    return make<StaticMovie>(mold_, frameRate_, library);
  }
};
using StaticMovieCreator = MovieCreatorOf<StaticMovie>;
using SampleMovieCreator = MovieCreatorOf<SampleMovie>;
using LevelMapHelperMovieCreator = MovieCreatorOf<LevelMapHelperMovie>;
using LevelMapIconCreator = MovieCreatorOf<LevelMapIcon>;
