/*
 * Makes the stone object that belongs to a type. Stone::create() asks TileFactory for the class of
 * the type, makeKind() makes a bare object of it, and setParams() gives it its type and cell.
 * Nothing is drawn yet, as that is left to init(). A new kind needs a value in StoneClass, its
 * header above and a case in the switch.
 */
#include "board/boosters/StoneArrowCrossBomb.h"
#include "board/boosters/StoneArrowHorizBomb.h"
#include "board/boosters/StoneArrowVertBomb.h"
#include "board/boosters/StoneColorKiller.h"
#include "board/boosters/StoneMBRomb.h"
#include "board/boosters/StoneNoColorBomb.h"
#include "board/objects/StoneSockObject.h"
#include "board/objects/StoneSoda.h"
#include "board/objects/StoneSpecialPlatform.h"
#include "board/stones/StoneBottle.h"
#include "board/stones/StoneChest.h"
#include "board/stones/StoneCookies.h"
#include "board/stones/StoneGummiBear.h"
#include "board/stones/StoneHole.h"
#include "board/stones/StoneJamBottle.h"
#include "board/stones/StoneKinderEgg.h"
#include "board/stones/StoneMixer.h"
#include "board/stones/StoneNutDown.h"
#include "board/stones/StoneOne.h"
#include "board/stones/StoneZephyr.h"
#include "rules/grid/TileFactory.h"

namespace {

using Kind = TileFactory::StoneClass;

// The result has no type or cell until create() sets them, so it is not for use on its own.
Ref<Stone> makeKind(Kind kind) {
  switch (kind) {
    case Kind::StoneHole:
      return make<StoneHole>();
    case Kind::StoneOne:
      return make<StoneOne>();
    case Kind::StoneKinderEgg:
      return make<StoneKinderEgg>();
    case Kind::StoneGummiBear:
      return make<StoneGummiBear>();
    case Kind::StoneBottle:
      return make<StoneBottle>();
    case Kind::StoneSpecialPlatform:
      return make<StoneSpecialPlatform>();
    case Kind::StoneChest:
      return make<StoneChest>();
    case Kind::StoneMixer:
      return make<StoneMixer>();
    case Kind::StoneNutDown:
      return make<StoneNutDown>();
    case Kind::StoneSockObject:
      return make<StoneSockObject>();
    case Kind::StoneSoda:
      return make<StoneSoda>();
    case Kind::StoneJamBottle:
      return make<StoneJamBottle>();
    case Kind::StoneCookies:
      return make<StoneCookies>();
    case Kind::StoneNoColorBomb:
      return make<StoneNoColorBomb>();
    case Kind::StoneArrowVertBomb:
      return make<StoneArrowVertBomb>();
    case Kind::StoneArrowHorizBomb:
      return make<StoneArrowHorizBomb>();
    case Kind::StoneArrowCrossBomb:
      return make<StoneArrowCrossBomb>();
    case Kind::StoneColorKiller:
      return make<StoneColorKiller>();
    case Kind::StoneMBRomb:
      return make<StoneMBRomb>();
    case Kind::StoneZephyr:
      return make<StoneZephyr>();
    // This kind gets the plain Stone, which adds no picture of its own.
    case Kind::StoneBase:
      return make<Stone>();
    // Leads to the null below. The switch has no default, so a compiler that warns of unhandled
    // enum values can point out a kind without a case.
    case Kind::none:
      break;
  }
  return nullptr;
}

}  // namespace

Ref<Stone> Stone::create(int type, int col, int row) {
  auto stone = makeKind(TileFactory::getClassByType(type));
  // Null is passed on for a type without a kind, so the caller has to test the result.
  if (stone) stone->setParams(type, col, row);
  return stone;
}
