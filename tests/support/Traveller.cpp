/*
 * Plays by looking and touching: decide() picks one act from what is on top, and running that act
 * waits a frame or makes a gesture. A missing screen or a gate comes first, then a lesson's tip,
 * the top dialog, the level, the map and any other screen. The counts of looks and tries are
 * shared by these branches and start again when the thing looked at changes. Chances are drawn
 * while deciding, so one draw more or less changes the rest of a seed's journey.
 */
#include "support/Traveller.h"

#include "app/AppLayers.h"
#include "app/screens/LevelScreen.h"
#include "flow/BoostersShopDialog.h"
#include "flow/BuyPreLevelBoosterDialog.h"
#include "flow/CompleteDialog.h"
#include "flow/DefeatDialog.h"
#include "flow/PauseDialog.h"
#include "flow/PreDefeatDialog.h"
#include "flow/PreLevelBoostersDialog.h"
#include "map/MainMenu.h"
#include "platform/base/ClassName.h"
#include "shop/packs/DiamondItem.h"
#include "shop/packs/DiamondsDialog.h"
#include "support/DialogHand.h"
#include "support/MapWalker.h"
#include "support/Pupil.h"
#include "support/ToolHand.h"
#include "ui/buttons/AnimTouchButton.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/dialogs/ExitGameConfirmDialog.h"
#include "ui/dialogs/YesNoInformationDialog.h"

namespace {

// Frames that it looks before it touches.
constexpr int AT_DIALOG = 70, AT_TIP = 100, AT_MAP = 300, AT_TOOL = 30;
constexpr int TRIES = 4;                              // in one dialog; then any button will do
constexpr double IN_VIEW = 0.43, BELOW_SIGNS = 0.28;  // shares of the height, from the middle of the map

// Its habits, as shares of the occasions.
constexpr double PAUSES = 0.004, TAKES_TOOL = 0.01, TAKES_START_BOOSTER = 0.15, BUYS = 0.6;
constexpr double GOES_HOME = 0.2, PLAYS_AGAIN = 0.03, GIVES_UP = 0.5;

using B = ButtonUtil;
constexpr const char *BUY = "BuyMovesBtnStatic", *YES = "YesBtnStatic", *NO = "NoBtnStatic";
constexpr const char* START_BOOSTER = "PreLevelBtnBg";
// The first of these that a dialog has is taken, so OK goes before closing, and closing before NO.
constexpr const char* WAYS_OUT[] = {B::ICON_TONE_OK, "OkBtnStatic", B::ICON_TONE_CLOSE, NO};

template <class Kind, class Thing>
bool is(const Thing& thing) {
  // Classes derived from Kind count too, so a base has to be asked for after its special kinds.
  return dynamic_cast<const Kind*>(&thing) != nullptr;
}

std::string classOf(const Object& object) { return className(typeid(object)); }

}  // namespace

Traveller::Traveller(Driver& driver, unsigned seed)
    : driver_(driver), random_(seed), player_(driver, SimulatedPlayer::CAREFUL, seed) {}

Ref<Dialog> Traveller::topDialog() {
  const auto screen = PlayedGame::screen();
  if (!screen || screen->dialogs().empty()) return nullptr;
  // The pairs compare the layers first: a dialog at (2, 0) lies above one at (1, 5).
  return std::ranges::max(screen->dialogs(), {}, [](const Ref<Dialog>& dialog) {
    const auto layer = dialog->content->parent();
    return std::pair(layer->parent()->indexOf(layer), layer->indexOf(dialog->content));
  });
}

std::string Traveller::place() {
  if (const auto dialog = topDialog()) return classOf(*dialog);
  return PlayedGame::screen() && !PlayedGame::game()->gate ? classOf(*PlayedGame::screen()) : "Gate";
}

// WayOn takes each new text as progress, so a value that changes by itself must stay out of it.
std::string Traveller::situation() {
  std::string text = place();
  if (Pupil::tip()) text += ", tip " + std::to_string(PlayedGame::game()->_tipNum);
  if (const auto level = PlayedBoard::level()) {
    text += ", level " + std::to_string(PlayedGame::game()->data->levelNum) + ", move " +
            std::to_string(level->doneMoveCount());
  }
  return text;
}

Traveller::Act Traveller::decide() {
  const auto screen = PlayedGame::screen();
  if (!screen || PlayedGame::game()->gate) return wait();
  const auto dialog = topDialog();
  // A tip is followed over the bare screen or a PreLevelBoostersDialog; any other dialog is dealt
  // with before the tip.
  const bool isTaught = Pupil::tip() && (!dialog || is<PreLevelBoostersDialog>(*dialog));
  Ref<Object> seen = screen;
  if (dialog) seen = dialog;
  if (isTaught) seen = Pupil::tip()->tipData();
  // If the old object is gone, lock() gives null, which counts as a change too. The first look at
  // a new thing then makes looked_ 1.
  if (std::exchange(lookedAt_, seen).lock() != seen) looked_ = tries_ = 0;
  ++looked_;

  if (isTaught) {
    if (looked_ < AT_TIP) return wait();
    looked_ = 0;
    return [this] { Pupil::follow(driver_); };
  }
  if (dialog) return inDialog(*dialog);
  if (is<LevelScreen>(*screen)) return inLevel();
  if (MapWalker::map()) return onMap();
  return looked_ < AT_DIALOG ? wait() : press(*screen->content, B::ICON_TONE_PLAY);
}

Traveller::Act Traveller::inDialog(const Dialog& dialog) {
  // A dialog that is not fully enabled holds the count at zero, so the 70 looks start once it is.
  if (!dialog.isAllEnabled()) looked_ = 0;
  if (looked_ < AT_DIALOG) return wait();
  if (const char* wish = wishIn(dialog)) return press(*dialog.content, wish);
  if (tries_ == 0 && is<DiamondsDialog>(dialog)) return buyDiamonds(dialog);
  if (tries_ == 0 && is<BuyPreLevelBoosterDialog>(dialog))
    return tap(anyOf(all<TouchButton>(*dialog.content)));
  // The first four gestures go to a known way out. After that, or when there is none, any button
  // is drawn, so that a way out which leads nowhere cannot hold the player for good.
  for (const char* way : WAYS_OUT) {
    const auto button = DialogHand::buttonIn(*dialog.content, way);
    if (button && tries_ < TRIES) return tap(button);
  }
  return tap(anyOf(all<TouchButton>(*dialog.content)));
}

// Behind the special packs, if there are any.
Traveller::Act Traveller::buyDiamonds(const Dialog& shop) {
  const auto pack = all<DiamondItem>(*shop.content).at(0);
  const Rect area = pack->getBounds(nullptr);
  const Point middle{program().screenWidth() / 2.0, area.bottom()};
  if (area.left < middle.x) return tap(pack);
  // tries_ stays as it is, so after the next wait the search for the pack goes on here. Counting a
  // try would send the player to the way out instead.
  looked_ = 0;
  return [=, this] { driver_.swipe(middle, {middle.x - area.width, middle.y}, 20); };
}

// None: it only wants to get out.
const char* Traveller::wishIn(const Dialog& dialog) {
  const bool isFirstTry = tries_ == 0;
  // Taking a booster counts as a try, so the next decision in the same dialog presses play.
  if (is<PreLevelBoostersDialog>(dialog) && isFirstTry && chance(TAKES_START_BOOSTER)) return START_BOOSTER;
  if (is<PreLevelBaseDialog>(dialog)) return B::ICON_TONE_PLAY;
  if (is<PreDefeatDialog>(dialog)) return tries_ < TRIES && chance(BUYS) ? BUY : B::ICON_TONE_CLOSE;
  if (is<BoostersShopDialog>(dialog) && isFirstTry && chance(BUYS)) return BUY;
  if (is<CompleteDialog>(dialog) && chance(PLAYS_AGAIN)) return B::ICON_TONE_RESTART;
  // This draw is made on the 97 % that do not play again: 19.4 % go home and 77.6 % go to the next
  // level.
  if (is<CompleteDialog>(dialog)) return chance(GOES_HOME) ? B::ICON_TONE_HOME : B::ICON_TONE_NEXT;
  if (is<PauseDialog>(dialog) && !chance(GIVES_UP)) return B::ICON_TONE_PLAY;
  // From a pause, half play on, a tenth go home and four tenths restart. After a defeat a fifth go
  // home and the rest restart.
  if (is<PauseDialog>(dialog) || is<DefeatDialog>(dialog))
    return chance(GOES_HOME) ? B::ICON_TONE_HOME : B::ICON_TONE_RESTART;
  if (is<ExitGameConfirmDialog>(dialog)) return NO;
  if (is<YesNoInformationDialog>(dialog)) return YES;
  return nullptr;
}

Traveller::Act Traveller::onMap() {
  // The first gesture on the map waits for 300 looks, later ones for 30.
  if (tries_ == 0 ? looked_ < AT_MAP : looked_ < AT_TOOL) return wait();
  looked_ = 0;
  ++tries_;
  const int level = LevelPackBase::getLevelNum();
  // What a sync has opened looks open only at the next visit.
  if (MapWalker::icon(level)->state() == LevelIconData::STATE_LOCK)
    return press(*PlayedGame::screen()->content, B::ICON_TONE_HOME);
  const Point corner = program().stage().localToStage({});  // of the game in its window
  const double height = program().screenHeight() - 2 * corner.y;
  // 0 is the middle, -0.5 the upper edge and 0.5 the lower. Odd tries want the icon within 0.28 of
  // the middle, even ones accept 0.43: an icon stuck at 0.35 is swiped at first and tapped at the
  // next try.
  const double off = (MapWalker::icon(level)->localToStage({}).y - corner.y) / height - 0.5;  // in screens
  // Where the map ends, it reaches for a level beside the signs.
  if (std::abs(off) < (tries_ % 2 ? BELOW_SIGNS : IN_VIEW))
    return [this, level] { MapWalker::tapIcon(driver_, level); };
  // From far away it flings the map; then it drags.
  const Point middle{program().screenWidth() / 2.0, program().screenHeight() / 2.0};
  // The finger moves by twice this, which brings the icon to the middle: off 0.6 at height 1000
  // gives 300, a swipe of 600. The clamp keeps both ends within 0.43 of the height from the
  // middle, so off 2 gives 430 and needs further swipes.
  const double half = std::clamp(off, -2 * IN_VIEW, 2 * IN_VIEW) * height / 2;
  const int frames = std::abs(off) > 3 ? 3 : 40;
  return [=, this] { driver_.swipe({middle.x, middle.y + half}, {middle.x, middle.y - half}, frames); };
}

Traveller::Act Traveller::inLevel() {
  const auto level = PlayedBoard::level();
  if (level->isFirstBoosterTaked || level->isSecondBoosterTaked || level->isThirdBoosterTaked ||
      level->isForeBoosterTaked)
    return withArmedTool();
  if (!SimulatedPlayer::isItsTurn()) return wait();
  if (chance(PAUSES)) return press(*PlayedGame::game()->layers->screen, B::ICON_TONE_PAUSE);
  if (chance(TAKES_TOOL)) return tap(ToolHand::button(ToolHand::Tool(1 + random_() % 4))->content);
  const auto move = player_.chooseMove();
  if (!move) return wait();
  // The act gets copies of both places, because move no longer exists when it runs.
  const Point from = PlayedBoard::placeOf(move->from), to = PlayedBoard::placeOf(move->to);
  if (move->isDoubleTap()) {
    return [=, this] {
      driver_.tap(from.x, from.y);
      driver_.tap(from.x, from.y);
    };
  }
  return [=, this] { driver_.swipe(from, to, 2); };
}

// It does not ask which tool is armed: a chooser on offer is touched, otherwise a random cell. A
// touch that leaves the tool armed is followed by another after 30 more looks.
Traveller::Act Traveller::withArmedTool() {
  if (looked_ < AT_TOOL) return wait();
  looked_ = 0;
  const auto chooser = anyOf(ToolHand::choosers());
  const Cell cell{int(random_() % PlayedBoard::solver().horLen()),
                  int(random_() % PlayedBoard::solver().vertLen())};
  const Point place = chooser ? ToolHand::middleOf(*chooser) : PlayedBoard::placeOf(cell);
  return [=, this] { driver_.tap(place.x, place.y); };
}

Traveller::Act Traveller::wait() {
  return [this] { driver_.step(); };
}

// A missing node counts as a try as well, so wishing for a button that is not there still moves
// the player on to other choices. The act holds its own reference to the node until it runs.
Traveller::Act Traveller::tap(const Ref<Node>& node) {
  looked_ = 0;
  ++tries_;
  if (!node) return wait();
  return [this, node] { driver_.tap(*node); };
}

Traveller::Act Traveller::press(const Container& place, const std::string& button) {
  return tap(DialogHand::buttonIn(place, button));
}
