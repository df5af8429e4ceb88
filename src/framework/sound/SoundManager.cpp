/*
 * Finds the asset for a sound name, plays it and keeps a record of it while it sounds. playSound()
 * adds the record to running_, and the end signal of the playback takes it out again. stopSound(),
 * muting and dispose() work through the same list, so they reach just the effects recorded there.
 * Names and assets are different keys: playSound() takes a name, stopSound() an asset.
 */
#include "framework/sound/SoundManager.h"

#include <algorithm>

#include "platform/device/Sound.h"

namespace {

// Views instead of strings let the table be constexpr; the assets point at literals, which last as
// long as the program.
struct Effect {
  std::string_view name, asset;
};
// Searched from the top, so of two rows with the same name the first would win. Names may share an
// asset, as the three star sounds do; stopSound() can't tell those apart. A new sound name needs a
// row here, or playing it throws.
constexpr Effect effects[] = {
    {SoundNames::SND_CLICK, "ClickS"},
    {SoundNames::SND_GateStart, "GateBeginS"},
    {SoundNames::SND_BuyS, "BuyS"},
    {SoundNames::SND_DialogAppearingS, "DialogAppearingS"},
    {SoundNames::SND_DialogAppearing2S, "DialogAppearing2S"},
    {SoundNames::SND_DialogDisAppearing, "DialogDisappearingS"},
    {SoundNames::SND_CHANGE_TILES, "ChangeTilesS"},
    {SoundNames::SND_CHANGE_BAD, "BadMoveS"},
    {SoundNames::SND_MatchDouble, "DoubleMatch_Snd"},
    {SoundNames::SND_MatchBottle, "MatchToBottle_Snd"},
    {SoundNames::SND_PreComplete, "PreCompleteSnd"},
    {SoundNames::SND_Star1S, "Star1S"},
    {SoundNames::SND_Star2S, "Star1S"},
    {SoundNames::SND_Star3S, "Star1S"},
    {SoundNames::SND_VictorySound, "Victory_Snd"},
    {SoundNames::SND_OutMove, "OutOfMove_Snd"},
    {SoundNames::SND_Falied, "Failed_Snd"},
    {SoundNames::SND_SupBoosterOne, "BoosterConstrSnd"},
    {SoundNames::SND_SupBoosterTwo, "BoosterKillerSnd"},
    {SoundNames::SND_SupBoosterThree, "BoosterRepainter"},
    {SoundNames::SND_SupBoosterFore, "BoosterIceCream"},
    {SoundNames::SND_SupBoosterSet, "BoosterSetOnBoard"},
    {SoundNames::SND_CanSetBooster, "CantSetBooster_Snd"},
    {SoundNames::SND_IceWobble, "IceCreamAct_Snd"},
    {SoundNames::SND_Match1, "Match3_1_Snd"},
    {SoundNames::SND_Match2, "Match3_2_Snd"},
    {SoundNames::SND_Match3, "Match3_3_Snd"},
    {SoundNames::SND_Match4, "Match3_4_Snd"},
    {SoundNames::SND_Match5, "Match3_5_Snd"},
    {SoundNames::SND_TileFall1, "TileFall1_Snd"},
    {SoundNames::SND_TileFall2, "TileFall2_Snd"},
    {SoundNames::SND_TileFall3, "TileFall3_Snd"},
    {SoundNames::SND_TileFall4, "TileFall4_Snd"},
    {SoundNames::SND_TileFall5, "TileFall5_Snd"},
    {SoundNames::SND_BombPopcorn, "BombPopCorn_Snd"},
    {SoundNames::SND_BombColorKill, "BombColorKil_Snd"},
    {SoundNames::SND_BombLine, "BombLine_Snd"},
    {SoundNames::SND_BombCross, "BombCross_Snd"},
    {SoundNames::SND_BombCreation, "BombCreation_Snd"},
    {SoundNames::SND_EndLvlBomb, "EndLvlMoveBomb_Snd"},
    {SoundNames::SND_BombCombine, "CombineBomb_Snd"},
    {SoundNames::SND_CombineCrossCross, "CombineCros_Snd"},
    {SoundNames::SND_CombinePopCross, "CombinePop_Snd"},
    {SoundNames::SND_CombinePopPop, "CombinePopPop_Snd"},
    {SoundNames::SND_Shuffle, "Shuffle_Snd"},
    {SoundNames::SND_TaskComplete, "TaskCompl_Snd"},
    {SoundNames::SND_TileFly, "FlyToTask_Snd"},
    {SoundNames::SND_BearFormat, "Match_BearForm_Snd"},
    {SoundNames::SND_BreakCaram, "Match_BreakCaram_Snd"},
    {SoundNames::SND_BreakWaffles, "Match_Waffles_Snd"},
    {SoundNames::SND_BubblesBreak, "Match_Bubbles_Snd"},
    {SoundNames::SND_Chokko, "Match_Choko_Snd"},
    {SoundNames::SND_ZephyrBreak, "Match_Zephyr_Snd"},
    {SoundNames::SND_ZephyrCover, "ZephyrCover_Snd"},
    {SoundNames::SND_NutDrop, "NutDropDown_Snd"},
    {SoundNames::SND_FillBasket1, "FillBasket1_Snd"},
    {SoundNames::SND_FillBasket2, "FillBasket2_Snd"},
    {SoundNames::SND_FillBasket3, "FillBasket3_Snd"},
    {SoundNames::SND_FillBasket4, "FillBasket4_Snd"},
    {SoundNames::SND_FillCandies1, "FillCandies1_Snd"},
    {SoundNames::SND_FillCandies2, "FillCandies2_Snd"},
    {SoundNames::SND_FillCandies3, "FillCandies3_Snd"},
    {SoundNames::SND_FillCandies4, "FillCandies4_Snd"},
    {SoundNames::SND_MixerStart, "MixerStart_Snd"},
    {SoundNames::SND_Repainting, "Repainting_Snd"},
    {SoundNames::SND_MoveConveyor, "MoveConveyor_Snd"},
    {SoundNames::SND_DonatKnock, "KnockDonat_Snd"},
    {SoundNames::SND_ColaKnock, "KnockCola_Snd"},
    {SoundNames::SND_MatchFullBottle, "MatchFullBottle_Snd"},
    {SoundNames::SND_MatchEmptyBottle, "MatchEmptyBottle_Snd"},
    {SoundNames::SND_PlusFiveP1, "Plus5_p1_Snd"},
    {SoundNames::SND_PlusFiveP2, "Plus5_p2_Snd"},
    {SoundNames::SND_PlusFiveP3, "Plus5_p3_Snd"},
    {SoundNames::SND_PlusFiveP4, "Plus5_p4_Snd"},
    {SoundNames::SND_PlusFiveP5, "Plus5_p5_Snd"},
    {SoundNames::SND_LevelStart_P0, "LevelStart_P0_Snd"},
    {SoundNames::SND_LevelStart_P1, "LevelStart_P1_Snd"},
    {SoundNames::SND_KidAppearance, "KidAppear_Snd"},
    {SoundNames::SND_KidSetOrder, "KidSetOrd_Snd"},
    {SoundNames::SND_Hint, "TipOnScreen_Snd"},
    {SoundNames::SND_Tip_1, "Hint_1_Snd"},
    {SoundNames::SND_Tip_2, "Hint_2_Snd"},
    {SoundNames::SND_Tip_3, "Hint_3_Snd"},
    {SoundNames::SND_Scroll, "Scroll_Snd"},
    {SoundNames::SND_LevelPackIcon_P1, "LevelPackIconP1_Snd"},
    {SoundNames::SND_LevelPackIcon_P2, "LevelPackIconP2_Snd"},
    {SoundNames::SND_Purchase_Bomb, "Purchase_Bomb_Snd"},
    {SoundNames::SND_Purchase_Coin, "Purchase_Coin_Snd"},
};

}  // namespace

std::string SoundManager::getSound(std::string_view name) {
  const auto effect = std::ranges::find(effects, name, &Effect::name);
  if (effect == std::end(effects)) throw Error("Sound (" + std::string(name) + ") not defined");
  return std::string(effect->asset);
}

std::string SoundManager::getMusic(std::string_view name) {
  // Only the two names compared here have a track; unlike in getSound(), another name does not
  // throw.
  return name == MUSIC_MENU ? "MenuS" : name == MUSIC_GAMEPLAY ? "GamePlayS" : "";
}

void SoundManager::playSound(std::string_view name) {
  // Looked up ahead of the muted check, so an unknown name throws even while nothing would be
  // heard.
  const std::string asset = getSound(name);
  if (muted_) return;
  const auto playback = playEffect(asset, volume);
  // Without a playback no record is made, which lets stopSound() and stopAll() use the recorded
  // ones without a null check.
  if (!playback) return;
  running_.push_back({asset, playback});
  // The manager is held weakly: a sound that is still playing doesn't keep it alive, and an end
  // that comes after it does nothing. The playback is captured as a bare pointer, since a strong
  // reference inside its own signal would make it hold itself. The pointer is only compared, and
  // comparing playbacks instead of assets leaves a second copy of the same effect in the list.
  playback->onEnd.connect([manager = std::weak_ptr(shared(this)), ended = playback.get()] {
    if (const auto living = manager.lock())
      std::erase_if(living->running_,
                    [ended](const SoundData& sound) { return sound.playback.get() == ended; });
  });
}

// With one effect started twice, the first call ends the earlier copy and a second call the later
// one. An asset that isn't running is ignored.
void SoundManager::stopSound(std::string_view asset) {
  const auto sound = std::ranges::find(running_, asset, &SoundData::asset);
  if (sound == running_.end()) return;
  sound->playback->stop();
  running_.erase(sound);
}

void SoundManager::setMuted(bool muted) {
  // Muting cuts off what sounds now. Unmuting brings nothing back: those records are gone, and
  // effects asked for in between were not started.
  muted_ = muted;
  if (muted) stopAll();
}

void SoundManager::stopAll() {
  // The list is swapped out before the loop, because a stop() that fires the end signal would
  // erase records from the vector being walked. The handler then searches an empty list, while the
  // temporary keeps the playbacks alive until the loop is over.
  for (const auto& sound : std::exchange(running_, {})) sound.playback->stop();
}

void SoundManager::dispose() {
  // Stops the playbacks while the manager is still whole, ahead of the base class.
  stopAll();
  Object::dispose();
}
