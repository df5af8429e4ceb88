#pragma once
#include <string>

#include "platform/base/Object.h"

class Texture;

// One cell of the leaderboard.
struct LeaderBoardData {
  int number = 0;  // its place, from 1
  std::string nameUser;
  Ref<Texture> bitmapTexture;  // or none
  int scoreUser = 0;
  bool isYouIcon = false;
  bool isFacebookBtn = false;  // the last one: invite, or connect
};
