/*
 * Covers the change from one screen to the next. build() closes a curtain, showHint() fades in a
 * random hint, and change() drops the old screen from the looper and dispatches changeEvent. The
 * gate then waits until resume() is called, which fades the hint and opens a second curtain; at
 * its end, finish() dispatches destroyEvent. The delays and tweens run on clocks, so each step
 * starts the next through a callback.
 */
#include "app/screens/Gate.h"

#include <algorithm>

#include "animation/Movie.h"
#include "app/AppLayers.h"
#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/AppLooper.h"
#include "basics/MMath.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/TextUtil.h"
#include "platform/display/Shapes.h"
#include "platform/display/Tween.h"
#include "rules/player/AppData.h"

namespace {

// Seconds.
constexpr double CLOSING_DELAY = 0.1;
constexpr double HINT_FADE_IN = 1;
constexpr double HINT_ALONE = 0.5;
constexpr double OPENING_DELAY = 0.2;

constexpr double HINT_ABOVE_BOTTOM = 496;  // design units
constexpr int HINT_COUNT = 27;

// Hints that join the choice at a certain level; frames are counted from 1.
struct Hints {
  int fromLevel;
  std::vector<int> frames;
};
const std::vector<Hints> arrLevels = {{1, {1, 2, 3, 4, 9, 10, 5}},
                                      {8, {7}},
                                      {9, {17}},
                                      {10, {24}},
                                      {11, {11}},
                                      {12, {25}},
                                      {14, {15, 16, 18}},
                                      {15, {26}},
                                      {16, {22}},
                                      {17, {27}},
                                      {21, {20}},
                                      {27, {8}},
                                      {31, {14}},
                                      {41, {19}},
                                      {51, {6}},
                                      {61, {12}},
                                      {81, {23}},
                                      {101, {21}},
                                      {111, {13}}};

// Text laid over a hint's picture, placed relative to the hint movie. A frame may have several:
// frame 10 has "X2" at -96 and "X3" at 247.
struct Label {
  int frame;
  const char* text;
  int x, size;
};
constexpr int LABEL_Y = 43;
constexpr Label labels[] = {
    {9, "X2", 247, 42}, {10, "X2", -96, 32}, {10, "X3", 247, 42}, {11, "X3", -189, 32}, {11, "X3", -94, 32}};

}  // namespace

// Hints add up with progress: level 9 gives the seven of level 1 plus 7 and 17. Level 0 counts as
// 1, so the list is not empty, and showHint() relies on that when it picks an index.
std::vector<int> Gate::hintFrames(int maxDoneLevel) {
  std::vector<int> frames;
  for (const Hints& hints : arrLevels)
    if (hints.fromLevel <= std::max(maxDoneLevel, 1))
      frames.insert(frames.end(), hints.frames.begin(), hints.frames.end());
  return frames;
}

void Gate::build() {
  createContent(appLayers()->gate);
  // A button that answered now would wait for ever: every change asked for meanwhile is refused.
  const auto sheet = make<Shapes>();
  sheet->rect(0, 0, Main::stageWidth, Main::stageHeight, 0);
  sheet->setAlpha(0);
  content->addChild(sheet);
  showCurtain("splash_screen_in", bind(this, &Gate::showHint));
  createDelayed(bind(this, &Gate::playCurtain), CLOSING_DELAY);
}

void Gate::showCurtain(const char* symbol, Callback onEnd) {
  back_ = ImageUtil::createOnePlayMovie(symbol, app()->menuAnimLib, std::nullopt, false, std::move(onEnd));
  // The curtain stands on its first frame until playCurtain() puts it on the clock.
  back_->goTo(0);
  back_->setWidth(Main::stageWidth);
  back_->setHeight(Main::stageHeight);
  content->addChild(back_);
}

void Gate::playCurtain() {
  app()->snd->playSound(SoundManager::SND_GateStart);
  mainClock().add(back_);
  back_->playOnce();
}

void Gate::showHint() {
  const auto frames = hintFrames(appData()->maxDoneLevel());
  int frame = frames[MMath::randomInt(0, static_cast<int>(frames.size()) - 1)];
  if (frame < 1 || frame > HINT_COUNT) frame = 1;
  instrMovie_ =
      ImageUtil::createOnePlayMovie("loadInstructions", app()->animLib, std::nullopt, false, nullptr);
  // goTo() counts from 0 and the table from 1, so hint 10 is at position 9.
  instrMovie_->goTo(frame - 1);
  // The distance from the bottom is stretched as the curtain is, which keeps the hint at the same
  // place on it.
  instrMovie_->setPosition(Main::stageWidth / 2,
                           Main::stageHeight - adaptSize(HINT_ABOVE_BOTTOM) * back_->scaleY());
  for (const Label& label : labels)
    if (label.frame == frame)
      instrMovie_->addChild(TextUtil::createTxt(label.x, LABEL_Y, label.text, TextUtil::VIVAVIZER_COMMON,
                                                label.size, Align::center, -1, 0xFFFFFF));
  // Added after the curtain, so it is drawn on top of it.
  content->addChild(instrMovie_);
  instrMovie_->setAlpha(0);
  mainClock().add(
      make<Tween>(instrMovie_, HINT_FADE_IN)->to(Prop::alpha, 1)->onEnd(bind(this, &Gate::onHintShown)));
}

void Gate::onHintShown() { addDelayedCall(mainClock(), HINT_ALONE, bind(this, &Gate::change)); }

void Gate::change() {
  // The old screen must get no more steps once the listeners of changeEvent begin to replace it.
  app()->looper->destroyCurrentScreen();
  changeEvent.dispatch();
}

void Gate::resume() {
  // The closing curtain has done its work and is freed before showCurtain() puts the opening one
  // into back_.
  if (back_) freeMovieOC(back_);
  if (instrMovie_) {
    // A fade-in still on the clock would work against the fade-out that follows.
    mainClock().removeTweens(instrMovie_);
    mainClock().add(make<Tween>(instrMovie_, OPENING_DELAY)->to(Prop::alpha, 0));
  }
  showCurtain("splash_screen_out", bind(this, &Gate::finish));
  // Waits as long as the hint takes to fade, so the curtain opens once the hint is gone.
  createDelayed(bind(this, &Gate::playCurtain), OPENING_DELAY);
}

void Gate::finish() { destroyEvent.dispatch(); }

void Gate::destroy() {
  mainClock().removeTweens(back_);
  mainClock().removeTweens(instrMovie_);
  // This is the curtain shown last; resume() has already freed the one before it.
  if (back_) freeMovieOC(back_);
  changeEvent.destroy();
  destroyEvent.destroy();
  View::destroy();
}
