#pragma once
#include "Atlases.h"
#include "Texts.h"
#include "motion/Movie.h"

// A library of movies: its sources lie in assets/motion/<name>, its pictures in one atlas.
struct Library {
  std::string name, atlas, file;
  std::vector<Movie> movies;
  std::set<std::string> pictures;  // shown by the movies
};

// All that the game is told by files, put together from the sources.
class Content {
 public:
  Content(const fs::path& sources, const fs::path& font, const Painter& painter, Report& report);
  void make(Output& output) const;

  const std::vector<Atlas>& atlases() const { return atlases_; }
  const std::vector<Library>& libraries() const { return libraries_; }
  const Atlas& program() const { return program_; }  // pictures that are there before any atlas is loaded
  const std::vector<MovieName>& movieNames() const { return movieNames_; }
  const std::vector<Text>& texts() const { return texts_; }
  const std::vector<FontSheet>& fonts() const { return fonts_; }

 private:
  void readLibrary(Library& library);
  void gatherAtlas(Atlas& atlas);
  void makeProgram(Output& output) const;

  fs::path sources_;
  const Painter& painter_;
  Report& report_;
  std::vector<PictureName> pictureNames_;
  std::vector<MovieName> movieNames_;
  Drawings drawings_;
  std::vector<FontSheet> fonts_;
  std::vector<Library> libraries_;
  std::vector<Atlas> atlases_;
  Atlas program_;
  std::vector<Text> texts_;
};
