#pragma once
#include "animation/CreatorFactory.h"
#include "animation/LibraryImpl.h"
#include "animation/mold/LibraryMold.h"
#include "platform/display/Atlas.h"

constexpr int CONTENT_SCALE_FACTOR = 1;  // the stage is as large as the window in device pixels

// The steps that turn a description into a library.
class LoaderMySep {
 public:
  explicit LoaderMySep(CreatorFactory& factory) : factory_(factory) {}

  Ref<LibraryBrisel> load(const Value& description, const Ref<Atlas>& atlas, double multiplier);

  // A later symbol takes the place of an earlier one of the same name.
  void addImage(const AtlasTextureMold& mold, const Ref<Texture>& texture, int atlasScale);
  void addMovie(const std::shared_ptr<MovieMold>& mold, MovieKind kind, double frameRate);
  LibraryImpl::Creators takeCreators() { return std::move(creators_); }

 private:
  CreatorFactory& factory_;
  LibraryImpl::Creators creators_;
};
