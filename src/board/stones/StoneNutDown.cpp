/*
 * Notes the level's move count when the picture is built and later subtracts it.
 */
#include "board/stones/StoneNutDown.h"

#include "play/GameLocation.h"

void StoneNutDown::addStoneGraphics() {
  setOwnPicture();
  if (loc()) startMoveCount_ = loc()->doneMoveCount();
}

int StoneNutDown::getMoveCountAfterEntered() const {
  return loc() ? loc()->doneMoveCount() - startMoveCount_ : -1;
}
