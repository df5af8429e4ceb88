#pragma once
#include "actions/BaseAction.h"

class StoneBase;

// The last hit opens a chest. It flies to its goal, or stays open when no goal needs it.
class ChestActivAction : public BaseAction {
 public:
  explicit ChestActivAction(Ref<StoneBase> chest) : chest_(std::move(chest)) {}

 private:
  void run() override;
  void send();

  Ref<StoneBase> chest_;
};
