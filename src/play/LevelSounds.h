#pragma once
#include "platform/base/Object.h"

class Engine;
class SingleSound;

// The sounds that a board asks for many times at once; each plays once and then rests for some frames.
struct LevelSounds {
  Ref<SingleSound> tileFallSound, matchSound, chokoSound, waflesSound, bubblesSound, bearsSound;
  Ref<SingleSound> breakCaramSound, zephyrSound, nutDownSound, fillBasketSound, fillCandiesSound, moveAdd;
  Ref<SingleSound> emptyBottle, fullBottle, sodaKnockSound, donatKnockSound, repaintSound, moveConveyorSound;
  Ref<SingleSound> boosterPopCorn, boosterLine, boosterCross, boosterColorKiller, flyTile, hintSnd;

 protected:
  void createSounds(Engine& engine);
};
