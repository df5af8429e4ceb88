#include "hud/tools/ThirdBomb.h"

#include "actions/effects/StonesAnimator.h"
#include "basics/MMath.h"
#include "framework/sound/SoundNames.h"
#include "hud/tools/ScreenShadow.h"
#include "hud/tutorial/TipData.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "rules/grid/Solver.h"
#include "rules/grid/TileFactory.h"
#include "rules/player/AppData.h"
#include "ui/buttons/AnimTouchButton.h"

namespace {

constexpr double FAN_RADIUS = 76;  // design units
constexpr double FAN_STEP = 45;    // degrees

// Of the fan's last colour, in degrees clockwise from straight up. At an edge the fan opens inward.
struct FanStart {
  double firstColumn, lastColumn, elsewhere;
};
FanStart fanStart(std::size_t colors) {
  switch (colors) {
    case 2:
      return {113, 293, 23};
    case 3:
      return {135, 315, 45};
    case 4:
      return {158, 338, 67};
    default:
      return {180, 0, 90};
  }
}

}  // namespace

ThirdBomb::ThirdBomb(int x, int y, int startLevel)
    : BonusIcon(x, y, startLevel,
                {.number = 3,
                 .icon = "boosters3_icon",
                 .stock = &AppData::painterBoostCount,
                 .taked = &GameLocation::isThirdBoosterTaked,
                 .used = &GameLocation::thirdBoosterUsed,
                 .fireSound = SoundNames::SND_SupBoosterThree,
                 .selectedId = TilesInfo::TILE_MB_COLOR_CHANGER,
                 .lesson = TipData::PAINTER}) {}

void ThirdBomb::setBomb(Cell cell, int) {
  setPoint_ = cell;
  awaitChoice(ScreenShadow::Layout::oneCell, cell);
  loc()->tilesAnim->animateTileToChooseColor(cell);
  setChoosersButtons();
}

void ThirdBomb::setChoosersButtons() {
  const Solver& grid = Solver::getInstance();
  const Point centre = TileCreator::getInstance().getPosByColRowGlobNum(setPoint_);
  const std::vector<int> colors = grid.getColorsExeptOne(loc()->firstColorFromChange);
  const FanStart start = fanStart(colors.size());
  double degrees = setPoint_.col == 0                   ? start.firstColumn
                   : setPoint_.col == grid.horLen() - 1 ? start.lastColumn
                                                        : start.elsewhere;
  for (auto color = colors.rbegin(); color != colors.rend(); ++color, degrees -= FAN_STEP)
    addChooser(*layers()->gameMenu, TileFactory::getBoostersAppearAnimByType(*color),
               TileFactory::getBoostersHideAnimByType(*color),
               MMath::getPointOnCircle(centre, degrees - 90, adaptSize(FAN_RADIUS)), degrees,
               bind(this, &ThirdBomb::onSelectChooseButton))
        ->setTileId = *color;
}

void ThirdBomb::onSelectChooseButton(AnimTouchButton* button) {
  if (isLesson(TipData::PAINTER_COLOR) && button->setTileId != TilesInfo::TILE_FORE) return;
  loc()->secColorToChange = button->setTileId;
  ++loc()->_statisticData.Boost_Painter;
  spend(OneMatchData::TYPE_MB_COLOR_CHANGER, setPoint_);
}
