#pragma once
#include <optional>
#include <string>
#include <vector>

#include "Files.h"
#include "Report.h"

struct Size {
  double width = 0, height = 0;
  bool operator==(const Size&) const = default;
};

// The lists in assets/names: everything that the game asks for by name.
struct PictureName {
  Place place;
  std::string atlas, name;
  Size size;
  bool widthFree = false, heightFree = false;  // written with ~
  bool mayBeHalf = false;                      // stretched by the game: may be drawn at half size
  bool isWhite = false;                        // tinted by the game
  bool isLeftHalf = false;                     // closed by its mirror image
};

enum class MovieKind { plain, isStatic, sample, path, icon };

struct Label {
  std::string name;
  int frame = 0;
};

struct MovieName {
  Place place;
  std::string library, symbol;
  MovieKind kind = MovieKind::plain;
  int frames = 1, minFrames = 1, maxFrames = 1 << 20;
  bool isFull = false;  // stretched by the bounds of its first frame: they must be the listed size
  std::vector<Label> labels;
  int firstLevel = 0, lastLevel = -1;  // the level discs of a path
  std::string origin;
  Size size;
};

struct SoundName {
  Place place;
  std::string asset;
  double shortest = 0, longest = 0;  // seconds
};

std::vector<PictureName> readPictureNames(const fs::path& file);
std::vector<MovieName> readMovieNames(const fs::path& file);
std::vector<SoundName> readSoundNames(const fs::path& file);
MovieKind movieKind(const std::string& word, const Place& place);
