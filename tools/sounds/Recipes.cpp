/*
 * Reads voices and recipes from scripts and renders a recipe to a finished sound. Both readers
 * share readIngredient(), which turns one line of words into an ingredient. Voices have to be read
 * first, as ingredients keep pointers to them. cook() then plays the ingredients, adds the room,
 * fades the end and sets the loudness, in that order.
 */
#include "Recipes.h"

#include "Loudness.h"
#include "Room.h"
#include "Synth.h"
#include "Waves.h"
#include "Words.h"

namespace {

Ingredient readIngredient(const Line& line, const Voices& voices) {
  static const std::map<std::string, Ingredient::Source> sources{
      {"sine", Ingredient::Source::sine},   {"triangle", Ingredient::Source::triangle},
      {"saw", Ingredient::Source::saw},     {"square", Ingredient::Source::square},
      {"noise", Ingredient::Source::noise}, {"dust", Ingredient::Source::dust}};
  Ingredient ingredient;
  Words words(line);
  const std::string name = words.take();
  // Voices are looked up before waves, so a voice called "sine" would hide the wave. The pointer
  // stays good while more voices are added, because a map doesn't move its elements; the map must
  // outlive the ingredient.
  if (const auto voice = voices.find(name); voice != voices.end())
    ingredient.voice = &voice->second;
  else if (const auto source = sources.find(name); source != sources.end())
    ingredient.source = source->second;
  else
    throw Fault(line.place, "there is no wave or voice '" + name + "'");
  if (const auto pitch = words.maybeFrequency()) ingredient.pitch = *pitch;

  // The words may come in any order. A repeated one replaces its earlier value, except for
  // filters, which pile up; "band" adds its filter twice for steeper sides.
  while (words.hasMore()) {
    const std::string word = words.take();
    if (word == "at")
      ingredient.at = words.time();
    else if (word == "for")
      ingredient.length = words.time();
    else if (word == "ring")
      ingredient.ring = words.positive();
    else if (word == "hold")
      ingredient.hold = words.time();
    else if (word == "rise")
      ingredient.rise = words.time();
    else if (word == "glide")
      ingredient.glide = words.positive();
    else if (word == "vol")
      ingredient.volume = words.curve();
    else if (word == "pan")
      ingredient.pan = words.curve();
    else if (word == "low")
      ingredient.filters.push_back({FilterKind::low, words.frequency()});
    else if (word == "high")
      ingredient.filters.push_back({FilterKind::high, words.frequency()});
    else if (word == "band")
      ingredient.filters.insert(ingredient.filters.end(), 2, {FilterKind::band, words.frequency()});
    else if (word == "sharp")
      ingredient.sharpness = words.positive();
    else if (word == "vibrato")
      ingredient.vibrato.rate = words.number(), ingredient.vibrato.depth = words.number();
    else if (word == "flutter")
      ingredient.flutter.rate = words.number(), ingredient.flutter.depth = words.number();
    else
      words.refuse(word);
  }
  return ingredient;
}

}  // namespace

Voices readVoices(const fs::path& file) {
  Voices voices;
  for (const Line& line : readScript(file)) {
    Words words(line);
    if (words.take() != "voice") throw Fault(line.place, "expected: voice NAME");
    const std::string name = words.take();
    double damping = 0;
    while (words.hasMore()) {
      const std::string word = words.take();
      if (word != "damped") words.refuse(word);
      damping = words.number();
    }
    Voice voice;
    for (const Line& inner : line.inner) {
      // The voice enters the map only after its last ingredient is read, so it can't contain
      // itself, and voices can't form a circle.
      voice.push_back(readIngredient(inner, voices));
      voice.back().damping = damping;
    }
    if (!voices.emplace(name, std::move(voice)).second)
      throw Fault(line.place, "there are two voices '" + name + "'");
  }
  return voices;
}

std::vector<Recipe> readRecipes(const fs::path& file, const Voices& voices) {
  std::vector<Recipe> recipes;
  for (const Line& line : readScript(file)) {
    Words words(line);
    if (words.take() != "sound") throw Fault(line.place, "expected: sound NAME");
    Recipe recipe{line.place, words.take()};
    while (words.hasMore()) {
      const std::string word = words.take();
      if (word == "loud")
        recipe.loudness = words.number();
      else if (word == "room")
        recipe.room = words.number(), recipe.roomLength = words.positive();
      else
        words.refuse(word);
    }
    for (const Line& inner : line.inner) recipe.ingredients.push_back(readIngredient(inner, voices));
    recipes.push_back(std::move(recipe));
  }
  return recipes;
}

Sound cook(const Recipe& recipe, double seconds) {
  Sound sound(samples(seconds)), sent(sound.length());
  Synth synth(sound, sent);
  for (const Ingredient& ingredient : recipe.ingredients) {
    // What remains of the sound once the ingredient starts. For 1 second and a start at 0.2 it is
    // 0.8, and the longest ring is 1.12.
    const double left = seconds - ingredient.at;
    synth.play(ingredient, {.length = left, .room = recipe.room, .longestRing = 1.4 * left});
  }
  addRoom(sound, sent, recipe.roomLength);

  // A sound of 0.4 seconds fades over its last 0.1; from 0.6 seconds on the fade stays at 0.15. It
  // is counted backwards from the last sample.
  const std::size_t fade = samples(std::min(0.15, 0.25 * seconds));
  for (auto& side : sound.sides)
    for (std::size_t i = 0; i < fade; ++i) side[side.size() - 1 - i] *= smooth(double(i) / double(fade));
  // Comes last, so that echo and fade are part of what is measured. A sound at -26 with a goal of
  // -20 is raised by 6 dB, about twice the amplitude.
  sound.scale(factor(recipe.loudness - loudness(sound, 0.2)));
  return sound;
}
