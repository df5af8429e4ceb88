#pragma once
#include <array>

#include "basics/EventSender.h"
#include "framework/Controller.h"
#include "platform/base/Geometry.h"
#include "rules/grid/PlayedLevel.h"
#include "rules/matches/TurnInfo.h"

class MultiTile;
class NutsTube;
class SockObject;
class SodaMachineObject;
class SpecialPlatformObject;
class SpriteFilter;

// The played level as the board sees it: builds it, counts its moves, and decides which touches count.
class LevelBase : public Controller, public PlayedLevel {
 public:
  void loadL();
  void destroy() override;
  Point alignLayers();  // gives the board's top left corner on the stage
  void setAllTilesNonVisible();

  // --- input
  bool isCanPlayNow() const;
  void pressStoneHandler(Object* sender, const TurnInfo& touched);
  void tilesSwipeHandler(Object* sender, const std::array<TurnInfo, 2>& pair);  // the swiped stone first
  // Starts a turn without a swap: a panel booster's second choice is made, or moves were bought.
  void endPathSetBooster();

  // --- the object that a stone is a cell of, or none
  Ref<SpecialPlatformObject> getPlatfByStone(const Ref<StoneBase>& stone) const;
  Ref<SpecialPlatformObject> getPlatformByUpperStone(const Ref<StoneBase>& stone) const;  // stands on
  Ref<SockObject> getSock(const Ref<StoneBase>& stone) const;
  Ref<SodaMachineObject> getSodaObject(const Ref<StoneBase>& stone) const;
  Ref<NutsTube> getNutTubeObj(int col) const;  // there are tubes only with a nut goal

  // The start booster of a slot, or -1. The arrow's direction is drawn anew at every call.
  static int getBoosterTypeByIndex(int index);

  // --- for the rules
  bool isCompletedLevel() const override;
  int bubblesActived() const override;
  const std::vector<Ref<BaseMultiTile>>& platforms() const override { return platforms_; }
  void sendDefeatEvnt() override;

  int _moveCount = 0;  // moves made so far
  Ref<SpriteFilter> backGraphicsContainer;
  EventSender onDoMove{this};   // a move was counted
  EventSender onDoneSet{this};  // the board is built

 private:
  std::vector<Ref<BaseMultiTile>> platforms_, _socks, _sodaMachines;
  std::vector<Ref<NutsTube>> _dropTubes;
};
