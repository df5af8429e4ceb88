#pragma once
#include <map>

#include "Ingredient.h"
#include "Script.h"
#include "Sound.h"

using Voices = std::map<std::string, Voice>;

// voice NAME, below it its ingredients; a voice may use those above it.
Voices readVoices(const fs::path& file);

// A short sound: ingredients, how loud it is to the ear, and the room it is heard in.
struct Recipe {
  Place place;
  std::string name;
  double loudness = -20, room = 0.12, roomLength = 0.4;
  std::vector<Ingredient> ingredients;
};

std::vector<Recipe> readRecipes(const fs::path& file, const Voices& voices);
Sound cook(const Recipe& recipe, double seconds);
