#include "hud/tools/SecBomb.h"

#include "framework/sound/SoundNames.h"
#include "hud/tutorial/TipData.h"
#include "play/GameLocation.h"
#include "rules/player/AppData.h"

SecBomb::SecBomb(int x, int y, int startLevel)
    : BonusIcon(x, y, startLevel,
                {.number = 2,
                 .icon = "boosters2_icon",
                 .stock = &AppData::colorBoostCount,
                 .taked = &GameLocation::isSecondBoosterTaked,
                 .used = &GameLocation::secondBoosterUsed,
                 .fireSound = SoundNames::SND_SupBoosterTwo,
                 .selectedId = TilesInfo::TILE_MB_SECOND_BOOSTER,
                 .lesson = TipData::COLOR_BOOSTER}) {}

void SecBomb::setBomb(Cell cell, int) {
  ++loc()->_statisticData.Boost_Color;
  spend(OneMatchData::TILE_MB_SECOND_BOOSTER, cell);
}
