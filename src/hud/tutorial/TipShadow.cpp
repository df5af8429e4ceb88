/*
 * Builds the shade of a tip out of dark rectangles laid around whatever the lesson leaves open.
 * Building it may also hand out the booster being taught. create() lays the rectangles and show()
 * fades them in on the main clock. The isActivated flag set on a panel button at granting is what
 * onTipsSkipped() later reads to take the booster back.
 */
#include "hud/tutorial/TipShadow.h"

#include <cmath>

#include "hud/BottomPanel.h"
#include "hud/Shade.h"
#include "hud/tools/BonusIcon.h"
#include "hud/tutorial/TaughtDialog.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "rules/grid/Solver.h"
#include "rules/player/AppData.h"

namespace {

constexpr double FADE_TIME = 0.3;
// By ableSpecial from 1: the moves, all children, each of the four, the ticket of waiting goals.
constexpr Rect TOP_BAR_PARTS[] = {{0, 0, 210, 234},   {216, 0, 1170, 282}, {236, 0, 270, 352},
                                  {498, 0, 270, 352}, {762, 0, 270, 352},  {1014, 0, 270, 352},
                                  {1252, 0, 130, 116}};

// Scales a design rectangle to the stage: at a factor of 0.5, {216, 0, 1170, 282} becomes {108, 0,
// 585, 141}.
Rect onStage(const Rect& design) {
  const double factor = DeviceAdapt::multiply();
  return {design.left * factor, design.top * factor, design.width * factor, design.height * factor};
}

}  // namespace

void TipShadow::build() {
  TipPart::build();
  if (_tipData->ablePoints.empty()) grantBooster();
}

// The fade runs on the main clock with content as its target, so it has to go before the view
// does.
void TipShadow::destroy() {
  mainClock().removeTweens(content);
  View::destroy();
}

void TipShadow::grantBooster() {
  if (const auto button = taughtButton()) {
    ++button->stock();
    button->isActivated = true;
    button->updateTextField();
  } else if (_tipData->ableBonusNum == TipData::START_BOOSTER) {
    ++appData()->popBombCount;
    if (const auto dialog = taughtDialog()) dialog->updateBoostersCount();
  }
}

void TipShadow::onTipsSkipped() {
  if (!loc()) return;
  for (const auto& button : loc()->bottomPanel->boosters()) {
    // Clearing the flag while testing it means that a second call takes nothing more from the
    // stock.
    if (!std::exchange(button->isActivated, false)) continue;
    --button->stock();
    button->cancelUse();
  }
}

// The first kind that fits decides, in the order of the tests. ableSpecial counts from 1, so 3
// opens TOP_BAR_PARTS[2]; a value past the table lays no shade.
void TipShadow::create() {
  const TipData& tip = *_tipData;
  if (tip.ableSpecial > 0) {
    const auto dialog = taughtDialog();
    if (tip.ableSpecial <= std::ssize(TOP_BAR_PARTS))
      coverBesideTopBar(onStage(TOP_BAR_PARTS[tip.ableSpecial - 1]));
    if (dialog && tip.ableSpecial == TipData::START_BOOSTER) dialog->showTipFirst();
    if (dialog && tip.ableSpecial == TipData::PLAY_BUTTON) dialog->showTipSecond();
  } else if (tip.ableBonusNum > 0) {
    if (const auto button = taughtButton()) {
      cover(Shade::stage());
      // Put on the layer after the shade, so that the button lies above it.
      layer()->addChild(button->content);
    }
  } else if (tip.ablePoints.empty() && tip.ableRectangle) {
    coverAround(onStage(*tip.ableRectangle));
  } else if (!tip.ablePoints.empty() || tip.ableTileNum > 0) {
    coverAround(Shade::board());
    coverCells();
  }
}

void TipShadow::show() {
  hide();
  mainClock().add(make<Tween>(content, FADE_TIME)->to(Prop::alpha, 1));
}

void TipShadow::cover(const Rect& area) { Shade::cover(*content, area, !_tipData->enableTapping); }

void TipShadow::coverAround(const Rect& area) {
  for (const Rect& side : Shade::around(area)) cover(side);
}

// A cell stays open only if it holds a stone and is listed in ablePoints; with an empty list the
// whole board is covered.
void TipShadow::coverCells() {
  const Solver& grid = Solver::getInstance();
  for (int row = 0; row < grid.vertLen(); ++row)
    for (int col = 0; col < grid.horLen(); ++col)
      if (!grid.getStone(col, row) || std::ranges::count(_tipData->ablePoints, Cell{col, row}) == 0)
        cover(Shade::cell({col, row}));
}

void TipShadow::coverBesideTopBar(const Rect& open) {
  // Both sets of sides would overlap between the bar and the board. The last side around the
  // opening is therefore cut to end at the board's top, and the first side around the board is
  // emptied. With the opening ending at 352 and the board starting at 400, that strip is 48 high.
  auto aroundBar = Shade::around(open), aroundBoard = Shade::around(Shade::board());
  aroundBar.back().height = Shade::board().top - open.bottom();
  aroundBoard.front() = {};
  for (const Rect& side : aroundBar) cover(side);
  for (const Rect& side : aroundBoard) cover(side);
  coverCells();
}
