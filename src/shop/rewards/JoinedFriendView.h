#pragma once
#include "platform/data/Value.h"
#include "platform/display/Container.h"

// A friend who has joined: number, picture, name and the level that they are on.
class JoinedFriendView : public Container {
 public:
  // Rows count from 1; the player is a row of the backend.
  JoinedFriendView(int indx, Value player) : indx_(indx), player_(std::move(player)) {}
  void build() override;

 private:
  const int indx_;
  const Value player_;
};
