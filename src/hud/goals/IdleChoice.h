#pragma once
#include <array>
#include <vector>

// What a waiting child does next: it breathes, then makes a gesture, and never the same one twice in a row.
class IdleChoice {
 public:
  static constexpr int BREATH_ANIM = 1, LOOK_ANIM = 2, HAND_ANIM = 3, BLINK_ANIM = 4;
  int next();

 private:
  struct AniamteInfo {
    int animID;
    int animRep;  // repeats left; they are never refilled
  };
  std::array<std::vector<AniamteInfo>, 4> statAnimVec = {{
      {{BREATH_ANIM, 0}, {BREATH_ANIM, 1}, {BREATH_ANIM, 2}},
      {{LOOK_ANIM, 0}, {BLINK_ANIM, 0}, {BLINK_ANIM, 1}},
      {{BREATH_ANIM, 2}, {BREATH_ANIM, 3}, {BREATH_ANIM, 0}},
      {{LOOK_ANIM, 0}, {HAND_ANIM, 0}, {BLINK_ANIM, 0}, {BLINK_ANIM, 1}},
  }};
  int group_ = -1, entry_ = 0;  // what plays
  int lastGesture_ = -1;
};
