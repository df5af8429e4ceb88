/*
 * Lets the player pick one of three bomb shapes before aiming. Arming adds a button for each entry
 * of SHAPES; the chosen one puts its id in the level's boosterSelectedId, and setBomb looks up the
 * id it is given to find the statistics counter and the type of record to spend.
 */
#include "hud/tools/FirstBomb.h"

#include "app/Application.h"
#include "framework/sound/SoundManager.h"
#include "hud/tools/ScreenShadow.h"
#include "hud/tutorial/TipData.h"
#include "play/GameLocation.h"
#include "rules/grid/TileFactory.h"
#include "rules/player/AppData.h"
#include "ui/buttons/AnimTouchButton.h"

namespace {

struct Shape {
  int id;
  Point place;  // design units in the button
  double degrees;
  OneMatchData::Type record;
  int StatisticData::*counter;
};
constexpr Shape SHAPES[] = {
    {TilesInfo::TILE_MB_ROMB_BOMB,
     {0, -20},
     -30,
     OneMatchData::TYPE_MB_ROMB,
     &StatisticData::Boost_DesigRomb},
    {TilesInfo::TILE_MB_PLUS_BOMB,
     {100, -50},
     0,
     OneMatchData::TYPE_MB_CROSS,
     &StatisticData::Boost_DesigPlus},
    {TilesInfo::TILE_MB_TRIANGLE_BOMB,
     {210, -20},
     30,
     OneMatchData::TYPE_MB_TRIANGLE,
     &StatisticData::Boost_DesigTriang},
};

}  // namespace

FirstBomb::FirstBomb(int x, int y, int startLevel)
    : BonusIcon(x, y, startLevel,
                {.number = 1,
                 .icon = "boosters1_icon",
                 .stock = &AppData::designerBoostCount,
                 .taked = &GameLocation::isFirstBoosterTaked,
                 .used = &GameLocation::firstBoosterUsed,
                 .fireSound = SoundNames::SND_SupBoosterOne,
                 .selectedId = TilesInfo::TILE_HOLE,
                 .lesson = TipData::DESIGNER}) {}

void FirstBomb::useBonus() {
  // The tip goes only if this tap can arm the booster; a refused tap, or one that disarms it,
  // skips this.
  if (canBeArmed()) app()->checkOnDeleteTip();
  BonusIcon::useBonus();
}

void FirstBomb::onArmed() {
  using Layout = ScreenShadow::Layout;
  showShadow(make<ScreenShadow>(isLesson(TipData::DESIGNER_PLUS) ? Layout::wholeStage : Layout::aiming),
             ScreenShadow::FADE_TIME);
  for (const Shape& shape : SHAPES)
    addChooser(*content, TileFactory::getBoostersAppearAnimByType(shape.id),
               TileFactory::getBoostersHideAnimByType(shape.id),
               {adaptSize(shape.place.x), adaptSize(shape.place.y)}, shape.degrees,
               bind(this, &FirstBomb::onSelectChooseButton))
        ->setTileId = shape.id;
}

void FirstBomb::onSelectChooseButton(AnimTouchButton* button) {
  // In this lesson the other two shapes do nothing and stay on offer.
  if (isLesson(TipData::DESIGNER_PLUS) && button->setTileId != TilesInfo::TILE_MB_PLUS_BOMB) return;
  // Asked before checkOnDeleteTip, which may end the tip. Without a tip the overlay stays for the
  // aiming.
  if (isTipShown()) hideShadow();
  app()->snd->playSound(SoundNames::SND_CLICK);
  app()->checkOnDeleteTip();
  hideChooserButtons();
  // Takes the place of the id that arming had set.
  loc()->boosterSelectedId = button->setTileId;
}

void FirstBomb::setBomb(Cell cell, int kind) {
  // A kind that is none of the shapes stops here, before the counter or the stock changes.
  const Shape* shape = std::ranges::find(SHAPES, kind, &Shape::id);
  if (shape == std::end(SHAPES)) return;
  ++(loc()->_statisticData.*shape->counter);
  spend(shape->record, cell);
}
