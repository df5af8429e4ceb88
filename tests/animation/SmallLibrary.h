/*
 * Builds a library from movies given as JSON text, so that a test needs no shipped files.
 * `description` wraps the movies in a whole description, the constructor hands it to the loader
 * with `pictures`, and the callback stores the result in `library`. `movieOf` writes one simple
 * movie; several are joined with commas.
 */
#pragma once
#include <gtest/gtest.h>

#include "animation/LibraryLoaderSeparetly.h"
#include "animation/Movie.h"
#include "platform/data/Json.h"

// A small library: the pictures "dot" (10 x 10) and "bar" (40 x 20), and movies written as JSON.
struct SmallLibrary {
  // White and opaque, so a drawn pixel shows just the colour and alpha applied to it.
  static Picture picture(int width, int height) {
    return {width, height, std::vector<std::uint8_t>(4 * width * height, 255)};
  }

  static Ref<Atlas> atlas() {
    const auto atlas = make<Atlas>();
    atlas->add("dot", Texture::fromPicture(picture(10, 10)));
    atlas->add("bar", Texture::fromPicture(picture(40, 20)));
    return atlas;
  }

  // The rects repeat the sizes used in `atlas`, so a change of a picture belongs in both.
  static Value description(const std::string& movies, double frameRate) {
    return parseJson(R"({"frameRate": )" + std::to_string(frameRate) + R"(, "md5": "1", "movies": [)" +
                     movies + R"(],
      "textureGroups": [{"scaleFactor": 1, "atlases": [{"file": "small.png", "textures": [
        {"symbol": "dot", "rect": [0, 0, 10, 10], "origin": [0, 0], "tint_color": 0},
        {"symbol": "bar", "rect": [10, 0, 40, 20], "origin": [0, 0], "tint_color": 0}]}]}]})");
  }

  explicit SmallLibrary(const std::string& movies, double frameRate = 10) {
    LibraryLoaderSeparetly::loadLibrary(
        description(movies, frameRate), pictures, 1,
        [this](const Ref<LibraryLoaderSeparetly>&, const Ref<LibraryBrisel>& built) { library = built; });
  }

  LibraryBrisel* operator->() const { return library.get(); }

  Ref<Atlas> pictures = atlas();
  Ref<LibraryBrisel> library;
};

// A movie of so many frames that shows a dot moving from x 0 by 1 a frame.
inline std::string movieOf(int frames, const std::string& id = "movie", const std::string& flags = "") {
  const std::string last = std::to_string(frames - 1);
  // A movie of one frame leaves this keyframe out, as its duration would be 0.
  const std::string start = frames > 1 ? R"({"index": 0, "duration": )" + last + R"(, "ref": "dot"},)" : "";
  return R"({"id": ")" + id + "\", " + flags + R"("layers": [{"name": "animObj", "keyframes": [)" + start +
         R"({"index": )" + last + R"(, "duration": 1, "ref": "dot", "loc": [)" + last + R"(, 0]}]}]})";
}
