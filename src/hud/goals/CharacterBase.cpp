/*
 * Runs a child as a state machine driven by its movie: entering a state plays a part of the movie,
 * and the end of that part repeats it or moves on to nextState. In a level the path is walk, lift
 * the goal, set it down, stand by, cheer and report through onComplete. The goal's cell sends
 * requests, which wait while the child is busy. Whoever starts a child sets nextState, and for a
 * walk destPoint and taskPoint, before calling changeState.
 */
#include "hud/goals/CharacterBase.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "basics/MMath.h"
#include "basics/MathUtils.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "hud/GameMenu.h"
#include "hud/goals/CharAnimFactory.h"
#include "hud/goals/ElementTaskCell.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
constexpr double CHAR_SPEED = 500;  // design units a second
constexpr Point PICK_UP{1380, 326};
}  // namespace

// levelClock_ is declared before clock_, so it is set when clock_ reads it. With a clock passed
// in, loc() is not asked here, so a dialog needs no level.
CharacterBase::CharacterBase(int charAnim, Ref<ElementTaskCell> elemTask, Clock* clock)
    : _charAnimID(charAnim),
      movieIndex_(charAnim == -1 ? MMath::randomInt(0, MoviesCharNames.size() - 1) : charAnim),
      _elemTaskCell(std::move(elemTask)),
      levelClock_(clock ? nullptr : loc()->gameJuggler),
      clock_(clock ? clock : levelClock_.get()) {}

void CharacterBase::build() {
  _charMovie = ImageUtil::createOnePlayMovie(charAnimationName(), app()->animLib, {}, false,
                                             bind(this, &CharacterBase::onMovieEnd));
  _charMovie->goTo(0).stop();
  createContent(nullptr, {}, _charMovie);
}

void CharacterBase::destroy() {
  onComplete.destroy();
  onPlace.destroy();
  clock_->removeTweens(_charMovie);
  _charMovie->leaveClock();
  View::destroy();
}

int CharacterBase::taskType() const { return _elemTaskCell ? _elemTaskCell->colorNum() : -1; }

void CharacterBase::request(State state) {
  if (_currState == STATE_STAND_BY || _currState == STATE_TAKE_ELEM) {
    if (state == _currState) return;
    nextState = state;
    changeState();
  } else if (requested_ != STATE_TASK_DONE) {
    // One request is kept, so several elements that land while the goal is being set down lead to
    // one reaction. Once STATE_TASK_DONE waits, nothing replaces it.
    requested_ = state;
  }
}

void CharacterBase::changeState() {
  isActive = true;
  const State from = _currState, to = nextState;
  const bool isSettingGoal = from == STATE_TASK_SET_ONE || from == STATE_TASK_SET_SEC;
  switch (to) {
    case STATE_COMPLETE_DIALOG:
    case STATE_DEFEAT_DIALOG:
    case STATE_PRE_LEVEL:
      if (from == STATE_NONE) enter(to, to);
      break;
    case STATE_WALK:
      if (from != STATE_NONE) break;
      app()->snd->playSound(SoundManager::SND_KidAppearance);
      enter(to, to);
      walk();
      break;
    case STATE_TASK_SET_ONE:
      if (from == STATE_WALK) enter(to, to);
      break;
    case STATE_TASK_SET_SEC:
      if (!isSettingGoal) break;
      app()->snd->playSound(SoundManager::SND_KidSetOrder);
      enter(to, STATE_STAND_BY);
      break;
    case STATE_STAND_BY:
      if (from != STATE_WALK && from != STATE_TAKE_ELEM && !isSettingGoal) break;
      enter(to, to);
      // Cleared before the call, or the same request would start again at each return to standing
      // by.
      if (requested_ != STATE_NONE) request(std::exchange(requested_, STATE_NONE));
      break;
    case STATE_TAKE_ELEM:
      if (from == STATE_STAND_BY) enter(to, STATE_STAND_BY);
      break;
    case STATE_TASK_DONE:
      if (from == STATE_STAND_BY || from == STATE_TAKE_ELEM) enter(to, STATE_REMOVE);
      break;
    case STATE_REMOVE:
      // _currState stays STATE_TASK_DONE. CharacterPanel destroys the child from this event, so
      // nothing may follow it here.
      if (from == STATE_TASK_DONE) onComplete.dispatch();
      break;
    default:
      break;
  }
}

void CharacterBase::enter(State state, State next) {
  _currState = state;
  nextState = next;
  playState();
}

// STATE_LOW_MOVES is not a state a child enters, just a key for the worried labels. The moves left
// are read anew at each repeat, so a standing child changes its mood when a part ends.
void CharacterBase::playState() {
  const bool isWorried = loc() && loc()->movesLeft() <= GamePlayConfig::LOW_MOVES_CNT;
  const auto labels = _currState != STATE_STAND_BY ? CharAnimFactory::ofState(_currState)
                      : isWorried                  ? CharAnimFactory::ofState(STATE_LOW_MOVES)
                                                   : CharAnimFactory::ofIdle(idle_.next());
  _charMovie->goTo(labels.start).playTo(labels.stop);
  if (!_charMovie->clock()) clock_->add(_charMovie);
}

void CharacterBase::onMovieEnd() {
  // Equal states mean a part that repeats, such as walking; lifting the goal is the exception,
  // handled below.
  if (_currState != nextState) return changeState();
  if (_currState != STATE_TASK_SET_ONE) return playState();
  if (_elemTaskCell) {
    Pose{taskPoint.x, taskPoint.y}.set(*_elemTaskCell->content);
    _elemTaskCell->setTaskVisible();
  }
  nextState = STATE_TASK_SET_SEC;
  changeState();
}

// Distances are in design units, so the speed does not depend on the screen. From x 1522 to 1380
// takes 142 / 500 = 0.284 s, and on to 376 another 1004 / 500 = 2.008 s.
void CharacterBase::walk() {
  const auto leg = [this](Point from, Point to) {
    return make<Tween>(content, MathUtils::getDistance(from.x, from.y, to.x, to.y) / CHAR_SPEED)
        ->to(Prop::x, adaptSize(to.x))
        ->to(Prop::y, adaptSize(to.y));
  };
  const Point start{deAdaptsize(content->x()), deAdaptsize(content->y())};
  clock_->add(leg(start, PICK_UP)
                  ->onEnd(bind(this, &CharacterBase::pickUpTask))
                  ->then(leg(PICK_UP, destPoint)->onEnd(bind(this, &CharacterBase::arrive))));
}

void CharacterBase::fastSet() {
  if (_currState != STATE_WALK) return;
  clock_->removeTweens(content);
  // The removed tweens no longer call back, so their steps are done here: the pick-up, unless it
  // has happened, and the arrival.
  if (!_getTask) pickUpTask();
  content->setPosition(adaptSize(destPoint.x), adaptSize(destPoint.y));
  arrive();
}

void CharacterBase::pickUpTask() {
  _getTask = true;
  if (const auto level = loc()) level->gameMenu->updateCharactersCount();
}

void CharacterBase::arrive() {
  nextState = STATE_TASK_SET_ONE;
  onPlace.dispatch();
  changeState();
}
