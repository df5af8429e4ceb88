#pragma once
#include "actions/effects/EffectBasic.h"

class Movie;

// The burst of a booster. The level keeps a pool of each kind; one goes back there when its movie ends.
class EffectBasicBombExplosion : public EffectBasic {
 public:
  void build() override;
  void setPosition(Point cellCorner) { startPoint_ = cellCorner; }
  void start() override;
  void free() override;

 protected:
  explicit EffectBasicBombExplosion(int bombType) : bombType_(bombType) {}
  virtual void setTocache() = 0;

 private:
  const int bombType_;
  Point startPoint_;
  Ref<Movie> animMovie_;
};

class EffectBombExplosion : public EffectBasicBombExplosion {
 public:
  EffectBombExplosion();

 protected:
  void setTocache() override;
};

class EffectHorizontalBombExplosion : public EffectBasicBombExplosion {
 public:
  EffectHorizontalBombExplosion();

 protected:
  void setTocache() override;
};

class EffectVerticalBombExplosion : public EffectBasicBombExplosion {
 public:
  EffectVerticalBombExplosion();

 protected:
  void setTocache() override;
};

class EffectCrossBombExplosion : public EffectBasicBombExplosion {
 public:
  EffectCrossBombExplosion();

 protected:
  void setTocache() override;
};
