#pragma once
#include <array>

#include "framework/View.h"
#include "hud/goals/IdleChoice.h"

class ElementTaskCell;
class Movie;

// A child. In a level it brings a goal, cheers for it and leaves when it is met. A dialog shows one alone:
//   auto child = make<CharacterBase>(-1, nullptr, &mainClock());
//   child->nextState = CharacterBase::STATE_PRE_LEVEL;
//   child->changeState();
class CharacterBase : public View {
 public:
  static constexpr std::array MoviesCharNames = {"boy_anim1",  "boy_anim2",  "boy_anim3",
                                                 "boy_anim7",  "boy_anim8",  "girl_anim1",
                                                 "girl_anim2", "girl_anim3", "boy_anim9"};
  enum State {
    STATE_NONE,
    STATE_STAND_BY,
    STATE_WALK,
    STATE_LOW_MOVES,
    STATE_TAKE_ELEM,
    STATE_TASK_DONE,
    STATE_REMOVE,
    STATE_PRE_LEVEL,
    STATE_DEFEAT_DIALOG,
    STATE_COMPLETE_DIALOG,
    STATE_TASK_SET_ONE,  // lifts its goal
    STATE_TASK_SET_SEC,  // has set it down
  };

  // -1: any child. No clock: that of the played level. The content is the movie; the owner places it.
  explicit CharacterBase(int charAnim = -1, Ref<ElementTaskCell> elemTask = nullptr, Clock* clock = nullptr);
  void build() override;
  void destroy() override;

  State nextState = STATE_STAND_BY;
  void changeState();  // goes to nextState, if that can follow the current one
  // What its goal asks for: STATE_TAKE_ELEM or STATE_TASK_DONE. A child that is busy does it afterwards.
  void request(State state);
  State currState() const { return _currState; }
  void fastSet();  // ends a walk at once

  int charAnimID() const { return _charAnimID; }
  const char* charAnimationName() const { return MoviesCharNames[movieIndex_]; }
  bool getTask() const { return _getTask; }  // it has passed the point where goals are picked up
  int taskType() const;                      // -1 without a goal
  bool isActive = false;                     // it has set out

  Point destPoint, taskPoint;    // its place and that of its goal, in design units
  EventSender onPlace{this};     // it has arrived
  EventSender onComplete{this};  // it has left

 private:
  void enter(State state, State next);
  void playState();
  void onMovieEnd();
  void walk();
  void pickUpTask();
  void arrive();

  const int _charAnimID;
  const int movieIndex_;
  Ref<ElementTaskCell> _elemTaskCell;
  Ref<Clock> levelClock_;  // kept, because the level may let go of it first
  Clock* clock_;
  Ref<Movie> _charMovie;
  State _currState = STATE_NONE;
  State requested_ = STATE_NONE;  // asked for while it set its goal down
  IdleChoice idle_;
  bool _getTask = false;
};
