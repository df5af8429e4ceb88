#pragma once
#include <optional>
#include <string>

#include "framework/Controller.h"
#include "rules/grid/StoneBase.h"

// The marshmallow: after a counted move that cleared none, it covers one more stone.
class ZephyrTilesManager : public Controller {
 public:
  struct Growth {
    Ref<StoneBase> target, parent;
  };

  int onThisturnCrushed = 0;              // cleared since the player last acted
  bool isCanZephyrInThisTurn = false;     // a move has been counted
  bool isCreateZephyrInThisTurn = false;  // one has grown since the player last acted

  static int getZephyrCount();
  static std::optional<Growth> getTileToCreateNewZephyr();  // by chance; none if there is no room
  static bool isCanCreateZephyr(const StoneBase& stone);
  static std::string getCreationDir(const StoneBase& parent, const StoneBase& child);
};
