/*
 * Sets step logging by the build, then runs the game with a factory for Main.
 */
#include "app/Main.h"
#include "basics/Build.h"
#include "platform/data/Log.h"
#include "platform/device/RunGame.h"

int main(int count, char** arguments) {
  showLoggedSteps(Build::isDeveloper);
  return runGame(count, arguments, [] { return make<Main>(); });
}
