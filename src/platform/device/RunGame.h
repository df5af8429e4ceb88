#pragma once
#include <functional>

#include "platform/base/Object.h"

// The whole program: reads its options, opens the window, makes the game and runs it until it quits.
// The entry lives until then. Gives the exit code: 0 when nothing went wrong.
int runGame(int count, char** arguments, const std::function<Ref<Object>()>& entry);
