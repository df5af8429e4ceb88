#pragma once
#include "Sound.h"

// Adds to `out` how `sent` echoes in a room, which takes `seconds` to fall silent.
void addRoom(Sound& out, const Sound& sent, double seconds);
