#pragma once
#include <string>

#include "actions/effects/FallingPiece.h"

// One crumb of a lock, of chocolate or of a waffle, thrown upward. The position is its top left corner.
class TileTrace : public FallingPiece {
 public:
  TileTrace(std::string image, Point position, std::optional<Look> look = {})
      : FallingPiece(position, look), image_(std::move(image)) {}
  void build() override;

 private:
  std::string image_;
};
