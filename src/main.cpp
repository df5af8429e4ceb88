#include "app/Main.h"
#include "platform/device/RunGame.h"

int main(int count, char** arguments) {
  return runGame(count, arguments, [] { return make<Main>(); });
}
