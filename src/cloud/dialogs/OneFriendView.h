#pragma once
#include <string>

#include "framework/View.h"

// A row of BeatenDialog: a friend's picture, name, and the level that the friend is playing.
class OneFriendView : public View {
 public:
  OneFriendView(int number, std::string friendId) : number_(number), friendId_(std::move(friendId)) {}
  void build() override;

 private:
  int number_;
  std::string friendId_;
};
