#pragma once
#include <string>

#include "actions/effects/FallingPiece.h"

// What is left of a marshmallow or an empty bottle: a looping movie that drops, away from the nearer edge.
class ZephyrHideEffect : public FallingPiece {
 public:
  ZephyrHideEffect(std::string movie, Point position, std::optional<Look> look = {})
      : FallingPiece(position, look), movie_(std::move(movie)) {}
  void build() override;

 private:
  std::string movie_;
};
