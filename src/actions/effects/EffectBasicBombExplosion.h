/*
 * Declares a reusable burst and its four kinds. The base does all the showing and playing; a kind
 * adds only the type that selects the movie and the pool it returns to. build() has to run before
 * the first start(), since it makes the movie that start() plays.
 */
#pragma once
#include "actions/effects/MovieEffect.h"
#include "rules/levels/Cell.h"
#include "rules/levels/TilesInfo.h"

// The burst of a booster. The level keeps a pool of each kind; one goes back there when its movie ends.
class EffectBasicBombExplosion : public MovieEffect {
 public:
  void build() override;
  // Only stores the point; a burst already on show does not move until the next start().
  void setPosition(Point cellCorner) { startPoint_ = cellCorner; }
  void start() override;
  void startAt(Cell cell);  // both
  void free() override;

 protected:
  explicit EffectBasicBombExplosion(int bombType) : bombType_(bombType) {}

 private:
  // Called by free() while the effect is in use; it must name the pool of the same kind.
  virtual void setTocache() = 0;

  const int bombType_;
  Point startPoint_;
  // Made in build() and played again by each start().
  Ref<Movie> crushMovie_;
};

class EffectBombExplosion : public EffectBasicBombExplosion {
 public:
  EffectBombExplosion() : EffectBasicBombExplosion(TilesInfo::TILE_NOCOLOR_BOMB) {}

 private:
  void setTocache() override;
};

class EffectHorizontalBombExplosion : public EffectBasicBombExplosion {
 public:
  EffectHorizontalBombExplosion() : EffectBasicBombExplosion(TilesInfo::TILE_NOCOLOR_HOR_ARROW) {}

 private:
  void setTocache() override;
};

class EffectVerticalBombExplosion : public EffectBasicBombExplosion {
 public:
  EffectVerticalBombExplosion() : EffectBasicBombExplosion(TilesInfo::TILE_NOCOLOR_VERT_ARROW) {}

 private:
  void setTocache() override;
};

class EffectCrossBombExplosion : public EffectBasicBombExplosion {
 public:
  EffectCrossBombExplosion() : EffectBasicBombExplosion(TilesInfo::TILE_NOCOLOR_CROSS_ARROW) {}

 private:
  void setTocache() override;
};
