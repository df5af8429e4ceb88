#pragma once
#include <vector>

#include "rules/grid/BaseMultiTile.h"

// What the rules ask of the level that is being played.
class PlayedLevel {
 public:
  virtual ~PlayedLevel() = default;
  virtual bool isCompletedLevel() const = 0;
  virtual int bubblesActived() const = 0;                                // bubbles freed so far
  virtual const std::vector<Ref<BaseMultiTile>>& platforms() const = 0;  // the baskets
  virtual void sendDefeatEvnt() = 0;                                     // no board can be dealt any more
};
