#pragma once
#include "framework/Controller.h"

class Stone;
class StoneBase;
struct TipData;

// Turns taps and swipes into swaps, and decides what comes next whenever the board has stopped moving.
class TileChanger : public Controller {
 public:
  // A tap on `stone`; or, without one, a swipe of `newFirst` onto `newSecond`.
  void tryStonesChange(const Ref<StoneBase>& stone, const Ref<StoneBase>& newFirst = nullptr,
                       const Ref<StoneBase>& newSecond = nullptr);
  bool isHaveSelectedStone(const StoneBase* stone) const;                        // another one than this
  bool isCanDouble(const Ref<StoneBase>& stone, const Ref<TipData>& tip) const;  // the lesson allows this tap
  bool isPossibleMove(const Ref<StoneBase>& stone) const;  // the lesson allows its swap with the selected one
  void makeSwap(const Ref<StoneBase>& first, const Ref<StoneBase>& second);
  void setFirstSecStonesToNull();

  // The board stands: judges a swap, or starts the next cascade, the idle board's steps, the end of the
  // level, a shuffle. Whatever it starts leads back here exactly once.
  void onStoneSwapEnded();
  void addListenerOnEndMove();  // from now on stones fall after every wave of actions
  // Starts the wave for what is on the board now; the stones are the swapped ones.
  void removeTilesCreateNewCheck(Ref<StoneBase> one = nullptr, Ref<StoneBase> two = nullptr);
  void destroy() override;

  Ref<StoneBase> firstStone;   // the selected one, then the one that the player moved
  Ref<StoneBase> secondStone;  // the same for a second tap on a booster
  bool firstSwap = false;      // a swap waits for its verdict

 private:
  void beginTurn(const Ref<StoneBase>& second);
  void onSwapTweenEnded(Stone* stone);
  void judgeSwap(bool isMatched);
  void countMove();
  bool startIdleStep();  // colour platforms, conveyors or the marshmallow; false when none is due
  void endTurn();
  void onAllActionsEnded();
};
