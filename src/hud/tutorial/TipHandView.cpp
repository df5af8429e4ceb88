#include "hud/tutorial/TipHandView.h"

#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "hud/tools/FirstBomb.h"
#include "hud/tutorial/TaughtDialog.h"
#include "play/GameLocation.h"
#include "play/TileCreator.h"

namespace {

constexpr double SWIPE_DELAY = 0.5;
// From the designer's button, and from the stone that is aimed at.
constexpr Point TO_ROMB{-50, -100}, TO_PLUS{90, -125}, TO_TRIANGLE{220, -100};
constexpr Point TO_COLOR{0, -150}, TO_SIDE{-250, -250};

Point shifted(Point place, Point design) {
  return {place.x + DeviceAdapt::adaptSize(design.x), place.y + DeviceAdapt::adaptSize(design.y)};
}

Point middleOf(const Node& control, const Node& space) {
  const Rect bounds = control.getBounds(&space);
  return {bounds.left + bounds.width / 2, bounds.top + bounds.height / 2};
}

}  // namespace

void TipHandView::create() {
  const TipData& tip = *_tipData;
  if (tip.movingPoints.size() >= 2)
    addDelayedCall(mainClock(), SWIPE_DELAY, bind(this, &TipHandView::showSwipeHand));
  if (tip.ableBooster.col >= 0 && tip.ableBooster.row >= 0) addHand("hand_anim3", firstOpenCell());
  if (tip.ableBonusNum > 0 || tip.isArrow) addHand("hand_anim2", pointerPlace());
  if (const auto button = taughtButton()) {
    _boosterSampleAnim = ImageUtil::createLPSampleMovieContRemove("Boosters_samp_TIP_TAP", app()->animLib,
                                                                  button->content, layer());
    mainClock().add(_boosterSampleAnim);
  }
}

void TipHandView::destroy() {
  if (_boosterSampleAnim) std::exchange(_boosterSampleAnim, nullptr)->dispose();  // gives the button back
  View::destroy();
}

void TipHandView::addHand(const char* movie, Point place) {
  const auto hand = ImageUtil::createLoopPlayMovie(movie, app()->menuAnimLib);
  createMeshCont(hand, content, place);
  mainClock().add(hand);
}

void TipHandView::showSwipeHand() {
  const Cell from = _tipData->movingPoints[0], to = _tipData->movingPoints[1];
  const char* movie = from.col == to.col
                          ? (from.row > to.row ? "hand_tip_down_up" : "hand_tip_up_down")
                          : (from.col > to.col ? "hand_tip_right_left" : "hand_tip_left_right");
  addHand(movie, TileCreator::getInstance().getPosByColRowGlobNum(from));
}

Point TipHandView::firstOpenCell() const {
  const auto& cells = _tipData->ablePoints;
  return cells.empty() ? Point{} : TileCreator::getInstance().getPosByColRowGlobNum(cells.front());
}

Point TipHandView::pointerPlace() const {
  if (const auto button = taughtButton()) {
    const Node& face = *button->content;
    return {face.x() + face.width() / 2, face.y() + face.height() / 2};
  }
  const auto byDesigner = [](Point offset) {
    const Node& face = *loc()->buttonFirstBooster->content;
    return shifted({face.x(), face.y()}, offset);
  };
  const auto dialog = taughtDialog();
  switch (_tipData->ableBonusNum) {
    case 0:
      return firstOpenCell();
    case TipData::DESIGNER_ROMB:
      return byDesigner(TO_ROMB);
    case TipData::DESIGNER_PLUS:
      return byDesigner(TO_PLUS);
    case TipData::DESIGNER_TRIANGLE:
      return byDesigner(TO_TRIANGLE);
    case TipData::PAINTER_COLOR:
      return shifted(firstOpenCell(), TO_COLOR);
    case TipData::ICECREAM_SIDE:
      return shifted(firstOpenCell(), TO_SIDE);
    case TipData::START_BOOSTER:
      return dialog ? middleOf(*dialog->firstIconPicture(), *content) : Point{};
    case TipData::PLAY_BUTTON:
      return dialog ? middleOf(*dialog->playButtonPicture(), *content) : Point{};
    default:
      return {};
  }
}
