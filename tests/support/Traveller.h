#pragma once
#include <functional>
#include <random>
#include <string>

#include "platform/base/Object.h"
#include "player/SimulatedPlayer.h"

class Container;
class Dialog;
class Node;

// A player of the whole game, by touches alone. It takes the game as it finds it, on any screen and in any
// dialog, and heads for the next level. Now and then it pauses, starts again, uses a booster, buys or gives
// up.
//
//   Traveller traveller(game.driver, seed);
//   while (saved->maxDoneLevel() < 20) traveller.step();
class Traveller {
 public:
  Traveller(Driver& driver, unsigned seed);

  void step() { decide()(); }  // a frame of waiting, or the few frames of one gesture
  // The same in two halves, for those who time the game without the player's thinking.
  using Act = std::function<void()>;
  Act decide();

  static Ref<Dialog> topDialog();  // the one that takes the touches
  static std::string place();      // the class of that dialog, else of the screen
  static std::string situation();  // the place and all else that changes when the player gets on

 private:
  Act inDialog(const Dialog& dialog);
  Act buyDiamonds(const Dialog& shop);
  Act onMap();
  Act inLevel();
  Act withArmedTool();
  const char* wishIn(const Dialog& dialog);

  Act wait();
  Act tap(const Ref<Node>& node);  // waits when there is none
  Act press(const Container& place, const std::string& button);
  bool chance(double share) { return std::uniform_real_distribution<>()(random_) < share; }
  template <class List>
  auto anyOf(const List& list) {
    return list.empty() ? nullptr : list[random_() % list.size()];
  }

  Driver& driver_;
  std::mt19937 random_;
  SimulatedPlayer player_;
  int looked_ = 0;  // frames since the last gesture, or since the place has changed
  int tries_ = 0;   // gestures in this place
  WeakRef<Object> lookedAt_;
};
