/*
 * Makes the players for the board's repeated sounds and puts each of them on the engine. Every
 * player gets its frames of rest and the names of its variants, and is then reached through its
 * field.
 */
#include "play/LevelSounds.h"

#include "framework/sound/SingleSound.h"
#include "framework/sound/SoundNames.h"
#include "play/Engine.h"

// Has to run before a sound is asked for, as the fields are empty until then.
void LevelSounds::createSounds(Engine& engine) {
  using S = SoundNames;
  // Registers the player with the engine in the same step that makes it, so a new sound added
  // through this helper cannot miss that.
  const auto sound = [&](int quietFrames, std::vector<std::string> names) {
    auto player = make<SingleSound>(std::move(names), quietFrames);
    engine.addElement(player);
    return player;
  };
  tileFallSound =
      sound(4, {S::SND_TileFall1, S::SND_TileFall2, S::SND_TileFall3, S::SND_TileFall4, S::SND_TileFall4});
  // Has the longest rest of all, 12 frames, so matches that come close together share one sound.
  // The shortest, 1 frame for moveAdd, lets its sounds follow each other almost at once.
  matchSound = sound(12, {S::SND_Match1, S::SND_Match2, S::SND_Match3, S::SND_Match4, S::SND_Match5});
  chokoSound = sound(10, {S::SND_Chokko});
  waflesSound = sound(10, {S::SND_BreakWaffles});
  bubblesSound = sound(10, {S::SND_BubblesBreak});
  bearsSound = sound(10, {S::SND_BearFormat});
  breakCaramSound = sound(10, {S::SND_BreakCaram});
  zephyrSound = sound(10, {S::SND_ZephyrBreak});
  nutDownSound = sound(5, {S::SND_NutDrop});
  fillBasketSound =
      sound(2, {S::SND_FillBasket1, S::SND_FillBasket2, S::SND_FillBasket3, S::SND_FillBasket4});
  fillCandiesSound =
      sound(2, {S::SND_FillCandies1, S::SND_FillCandies2, S::SND_FillCandies3, S::SND_FillCandies4});
  moveAdd = sound(
      1, {S::SND_PlusFiveP1, S::SND_PlusFiveP2, S::SND_PlusFiveP3, S::SND_PlusFiveP4, S::SND_PlusFiveP5});
  emptyBottle = sound(5, {S::SND_MatchEmptyBottle});
  fullBottle = sound(5, {S::SND_MatchFullBottle});
  sodaKnockSound = sound(2, {S::SND_ColaKnock});
  donatKnockSound = sound(2, {S::SND_DonatKnock});
  repaintSound = sound(2, {S::SND_Repainting});
  moveConveyorSound = sound(2, {S::SND_MoveConveyor});
  boosterPopCorn = sound(5, {S::SND_BombPopcorn});
  boosterLine = sound(5, {S::SND_BombLine});
  boosterCross = sound(5, {S::SND_BombCross});
  boosterColorKiller = sound(5, {S::SND_BombColorKill});
  flyTile = sound(5, {S::SND_TileFly});
  hintSnd = sound(5, {S::SND_Tip_1, S::SND_Tip_2, S::SND_Tip_3});
}
