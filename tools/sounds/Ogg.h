#pragma once
#include <string>

#include "Sound.h"

// An Ogg Vorbis file; the same one for the same sound. `quality` is 0 to 1.
std::string oggFile(const Sound& sound, double quality);
