#include "Recipes.h"

#include <cmath>
#include <numbers>

#include "Loudness.h"
#include "Room.h"
#include "Synth.h"
#include "Words.h"

namespace {

Layer readLayer(const Line& line, const Voices& voices) {
  static const std::map<std::string, Layer::Source> sources{
      {"sine", Layer::Source::sine},   {"triangle", Layer::Source::triangle},
      {"saw", Layer::Source::saw},     {"square", Layer::Source::square},
      {"noise", Layer::Source::noise}, {"dust", Layer::Source::dust}};
  Layer layer;
  Words words(line);
  const std::string name = words.take();
  if (const auto voice = voices.find(name); voice != voices.end())
    layer.voice = &voice->second;
  else if (const auto source = sources.find(name); source != sources.end())
    layer.source = source->second;
  else
    throw Fault(line.place, "there is no wave or voice '" + name + "'");
  if (const auto pitch = words.maybeFrequency()) layer.pitch = *pitch;

  while (words.hasMore()) {
    const std::string word = words.take();
    if (word == "at")
      layer.at = words.number();
    else if (word == "for")
      layer.length = words.number();
    else if (word == "ring")
      layer.ring = words.number();
    else if (word == "hold")
      layer.hold = words.number();
    else if (word == "rise")
      layer.rise = words.number();
    else if (word == "glide")
      layer.glide = words.number();
    else if (word == "vol")
      layer.volume = words.curve();
    else if (word == "pan")
      layer.pan = words.curve();
    else if (word == "low")
      layer.filters.push_back({FilterKind::low, words.frequency()});
    else if (word == "high")
      layer.filters.push_back({FilterKind::high, words.frequency()});
    else if (word == "band")
      layer.filters.push_back({FilterKind::band, words.frequency()});
    else if (word == "sharp")
      layer.sharpness = words.number();
    else if (word == "vibrato")
      layer.vibrato.rate = words.number(), layer.vibrato.depth = words.number();
    else if (word == "flutter")
      layer.flutter.rate = words.number(), layer.flutter.depth = words.number();
    else
      words.refuse(word);
  }
  return layer;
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
      voice.push_back(readLayer(inner, voices));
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
        recipe.room = words.number(), recipe.roomLength = words.number();
      else
        words.refuse(word);
    }
    for (const Line& inner : line.inner) recipe.layers.push_back(readLayer(inner, voices));
    recipes.push_back(std::move(recipe));
  }
  return recipes;
}

Sound cook(const Recipe& recipe, double seconds) {
  Sound sound(samples(seconds));
  Synth synth(sound);
  for (const Layer& layer : recipe.layers) synth.play(layer, {.length = seconds - layer.at});
  Sound sent = sound;
  sent.scale(recipe.room);
  addRoom(sound, sent, recipe.roomLength);

  const std::size_t fade = samples(std::min(0.15, 0.25 * seconds));
  for (auto& side : sound.sides)
    for (std::size_t i = 0; i < fade; ++i)
      side[side.size() - 1 - i] *= float(0.5 - 0.5 * std::cos(std::numbers::pi * double(i) / double(fade)));
  const double found = loudness(sound, 0.2);
  sound.scale(factor(recipe.loudness - found));
  return sound;
}
