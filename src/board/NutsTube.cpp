/*
 * Swaps two still pictures for a movie while a nut leaves. animateNut() starts the movie, and its
 * end calls rest(), which brings the still pictures back.
 */
#include "board/NutsTube.h"

#include "animation/Movie.h"
#include "framework/ImageUtil.h"
#include "framework/MSprite.h"

void NutsTube::init(int x, int y, bool isAdd) {
  createSprite(x, y, isAdd, Anchor::corner, false);
  still_ = make<Container>();
  still_->addChild(ImageUtil::createImage(commonAtlas(), "nuts_e7"));
  still_->addChild(ImageUtil::createImage(commonAtlas(), "nuts_e8", Point{-1, 14}));
  sprite_->addChild(still_);
  // Only the width follows the cell: there is little room below the board.
  sprite_->setWidth(cellSize());
  take_ = addMovie("AnimateNutToEnd", bind(this, &NutsTube::rest));
  // Undoes the piece scale from addMovie(): the sprite's width already follows the cell.
  take_->setScale(1);
  rest();
}

void NutsTube::animateNut() {
  still_->setVisible(false);
  replay(take_);
}

void NutsTube::rest() {
  rewind(*take_);
  take_->setVisible(false);
  still_->setVisible(true);
}

void NutsTube::destroy() {
  PieceView::destroy();
  ObjectBasic::destroy();
}
