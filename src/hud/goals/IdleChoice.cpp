/*
 * Goes round four groups, breathing and gestures in turn, and plays an entry drawn from the group
 * until its repeats run out.
 */
#include "hud/goals/IdleChoice.h"

#include "basics/MMath.h"

int IdleChoice::next() {
  if (group_ < 0 || statAnimVec[group_][entry_].animRep < 0) {
    group_ = (group_ + 1) % std::ssize(statAnimVec);
    const auto& group = statAnimVec[group_];
    do entry_ = MMath::randomInt(0, group.size() - 1);
    while (group[entry_].animID == lastGesture_);
    if (group_ % 2 == 1) lastGesture_ = group[entry_].animID;
  }
  AniamteInfo& playing = statAnimVec[group_][entry_];
  // An entry with 2 repeats plays three times, down to -1; drawn again later, it plays once.
  --playing.animRep;
  return playing.animID;
}
