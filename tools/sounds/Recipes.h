#pragma once
#include <map>

#include "Layer.h"
#include "Script.h"
#include "Sound.h"

using Voices = std::map<std::string, Voice>;

// voice NAME, below it its layers; a voice may use those above it.
Voices readVoices(const fs::path& file);

// A short sound: layers, how loud it is to the ear, and the room it is heard in.
struct Recipe {
  Place place;
  std::string name;
  double loudness = -20, room = 0.12, roomLength = 0.4;
  std::vector<Layer> layers;
};

std::vector<Recipe> readRecipes(const fs::path& file, const Voices& voices);
Sound cook(const Recipe& recipe, double seconds);
