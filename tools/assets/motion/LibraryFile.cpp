/*
 * Writes movies and the pictures they show as one JSON text. describeLibrary goes down from movie
 * to layer to keyframe, and list joins the parts at each level. The helpers for optional fields
 * return either nothing or a piece with its own leading comma, so they can be strung together
 * behind a field that is always there.
 */
#include "motion/LibraryFile.h"

#include <algorithm>
#include <map>

#include "motion/Expression.h"

namespace {

constexpr int frameRate = 60;

std::string quoted(const std::string& text) {
  std::string out = "\"";
  for (const char c : text) {
    if (c == '"' || c == '\\') out += '\\';
    out += c;
  }
  return out + '"';
}

// Compares the numbers as they would be written, so 1.00001 counts as the usual 1. If one of the
// two differs, both are written: a scale of 1 and 2 gives [1,2].
std::string pair(const char* key, double a, double b, double usual) {
  const std::string first = shortNumber(a), second = shortNumber(b), plain = shortNumber(usual);
  if (first == plain && second == plain) return "";
  return std::string(",\"") + key + "\":[" + first + "," + second + "]";
}

// A nested static movie is coloured by multipliers, a picture by a tint.
std::string colour(const Keyframe& key, bool isMovie) {
  if (key.tint.empty()) return "";
  if (!isMovie) return ",\"tintColor\":" + quoted(key.tint);
  std::string out;
  const char* const names[]{"redMultipler", "greenMultipler", "blueMultipler"};
  for (std::size_t i = 0; i < 3; ++i) {
    // The tint has the form #RRGGBB, so the channels start at characters 1, 3 and 5.
    const int channel = std::stoi(key.tint.substr(1 + 2 * i, 2), nullptr, 16);
    // The game cuts 255 x multiplier to a whole number.
    if (channel < 255) out += std::string(",\"") + names[i] + "\":" + shortNumber((channel + 0.5) / 255);
  }
  return out;
}

std::string describe(const Keyframe& key, bool showsMovie) {
  std::string out =
      "{\"index\":" + std::to_string(key.index) + ",\"duration\":" + std::to_string(key.duration);
  if (!key.label.empty()) out += ",\"label\":" + quoted(key.label);
  if (!key.tweened) out += ",\"tweened\":false";
  // A keyframe without a ref shows nothing, so it needs no placement. Its label has to be written
  // before this, as the keyframes of the label layer have no ref.
  if (key.ref.empty()) return out + "}";
  out += ",\"ref\":" + quoted(key.ref) + pair("loc", key.x, key.y, 0) +
         pair("pivot", key.pivotX, key.pivotY, 0) + pair("scale", key.scaleX, key.scaleY, 1) +
         pair("skew", key.skewX, key.skewY, 0);
  if (key.alpha != 1) out += ",\"alpha\":" + shortNumber(key.alpha);
  if (key.tweened && key.ease != 0) out += ",\"ease\":" + shortNumber(key.ease);
  return out + colour(key, showsMovie) + "}";
}

// Labels stand on a layer of their own that shows nothing.
Layer labelLayer(const Movie& movie) {
  // Needs at least one label, and the labels in order of their frames. Each keyframe lasts until
  // the next, the last one until the end: labels at 10 and 25 in a movie of 60 frames give
  // keyframes at 0, 10 and 25 that last 10, 15 and 35 frames.
  Layer layer{.name = "labels"};
  if (movie.labels[0].frame > 0) layer.keyframes.push_back({.index = 0, .tweened = false});
  for (const Label& label : movie.labels)
    layer.keyframes.push_back({.index = label.frame, .tweened = false, .label = label.name});
  for (std::size_t i = 0; i < layer.keyframes.size(); ++i)
    layer.keyframes[i].duration =
        (i + 1 < layer.keyframes.size() ? layer.keyframes[i + 1].index : movie.frames) -
        layer.keyframes[i].index;
  return layer;
}

const char* flag(MovieKind kind) {
  switch (kind) {
    case MovieKind::isStatic:
      return ",\"isStaticMovie\":true";
    case MovieKind::sample:
      return ",\"isSampleMovie\":true";
    case MovieKind::path:
      return ",\"isLevelMapHelper\":true";
    case MovieKind::icon:
      return ",\"isLevelMapIcon\":true";
    case MovieKind::plain:
      break;
  }
  return "";
}

template <class Items, class Describe>
std::string list(const Items& items, const char* separator, Describe describe) {
  // While `out` holds nothing but the bracket, no separator is due.
  std::string out = "[";
  for (const auto& item : items) out += (out.size() > 1 ? separator : "") + describe(item);
  return out + "]";
}

}  // namespace

std::string describeLibrary(const std::vector<Movie>& movies, const std::set<std::string>& pictures,
                            const std::string& atlas) {
  const auto movie = [&](const Movie& shown) {
    // A copy, since the label layer goes into the output but not into the movie itself.
    std::vector<Layer> layers = shown.layers;
    if (!shown.labels.empty()) layers.insert(layers.begin(), labelLayer(shown));
    // A ref that is not among the pictures is taken for a nested movie, which decides how its tint
    // is written.
    const auto layer = [&](const Layer& l) {
      return "{\"name\":" + quoted(l.name) + ",\"keyframes\":" +
             list(l.keyframes, ",",
                  [&](const Keyframe& key) { return describe(key, !pictures.contains(key.ref)); }) +
             "}";
    };
    return "{\"id\":" + quoted(shown.id) + flag(shown.kind) + ",\"layers\":" + list(layers, ",", layer) + "}";
  };
  const auto texture = [](const std::string& name) {
    return "{\"symbol\":" + quoted(name) + ",\"rect\":[0,0,0,0],\"origin\":[0,0],\"tint_color\":0}";
  };
  return "{\"frameRate\":" + std::to_string(frameRate) +
         ",\"md5\":\"1\",\n\"textureGroups\":[{\"scaleFactor\":1,\"atlases\":[{\"file\":" +
         quoted(atlas + ".png") + ",\"textures\":" + list(pictures, ",\n", texture) +
         "}]}],\n\"movies\":" + list(movies, ",\n", movie) + "}\n";
}
