/*
 * Holds the stone to be covered and the description of what replaces it until the delayed grow()
 * uses both.
 */
#pragma once
#include "actions/BaseAction.h"
#include "rules/grid/StoneInfo.h"

// A marshmallow grows over a stone.
class CreateZephyrAction : public BaseAction {
 public:
  CreateZephyrAction(Ref<StoneBase> stone, StoneInfo toChange)
      : stone_(std::move(stone)), toChange_(std::move(toChange)) {}

 private:
  void run() override;
  void grow();

  Ref<StoneBase> stone_;
  StoneInfo toChange_;
};
