/*
 * Picks the pair of frame labels between which a child's movie plays; CharacterBase jumps to the
 * start label and plays to the stop label. Most states have a fixed pair, low moves draw one at
 * random, and idling picks one by number. The labels are string constants, so the returned views
 * stay valid.
 */
#include "hud/goals/CharAnimFactory.h"

#include "basics/MMath.h"
#include "platform/base/Errors.h"

namespace {
constexpr CharAnimFactory::Labels WORRIED[] = {{"counter_end", "stop_counter_end"},
                                               {"counter_end2", "stop_counter_end2"},
                                               {"counter_end3", "stop_counter_end3"}};
constexpr CharAnimFactory::Labels IDLE[] = {{"start_anim1", "stop_anim1"},
                                            {"start_anim2", "stop_anim2"},
                                            {"start_anim3", "stop_anim3"},
                                            {"start_anim4", "stop_anim4"}};
}  // namespace

CharAnimFactory::Labels CharAnimFactory::ofState(CharacterBase::State state) {
  switch (state) {
    case CharacterBase::STATE_COMPLETE_DIALOG:
      return {"completed_dialog", "stop completed_dialog"};
    case CharacterBase::STATE_DEFEAT_DIALOG:
      return {"defeat_dialog", "stop defeat_dialog"};
    case CharacterBase::STATE_PRE_LEVEL:
      return {"preLevel_dialog", "stop preLevel_dialog"};
    case CharacterBase::STATE_WALK:
      return {"move", "stop_move"};
    case CharacterBase::STATE_TAKE_ELEM:
      return {"counter_active", "stop_counter_active"};
    case CharacterBase::STATE_TASK_SET_ONE:
      return {"go_add_counter", "end_add_counter"};
    case CharacterBase::STATE_TASK_SET_SEC:
      return {"add_task", "end_add_task"};
    case CharacterBase::STATE_TASK_DONE:
      return {"done_counter", "stop_done_counter"};
    case CharacterBase::STATE_LOW_MOVES:
      return WORRIED[MMath::randomInt(0, std::size(WORRIED) - 1)];
    // Standing by ends here too, so CharacterBase::playState swaps it for low moves or an idle
    // pair before it asks.
    default:
      throw Error("A child has no movie for state " + std::to_string(state));
  }
}

// Ids count from 1 and the array from 0: BLINK_ANIM, 4, reads IDLE[3]. The id must lie between 1
// and 4.
CharAnimFactory::Labels CharAnimFactory::ofIdle(int animID) { return IDLE[animID - 1]; }
