/*
 * Swaps the stone's picture for a looping movie and adds the score.
 */
#include "board/stones/StoneMixer.h"

#include "rules/levels/GamePlayConfig.h"

void StoneMixer::animateMixer() {
  showInstead(loopMovie("torch_enabled"));
  addHitScore(GamePlayConfig::SCORE_TWENTYFIVE);
}
