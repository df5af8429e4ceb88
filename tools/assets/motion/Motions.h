#pragma once
#include <map>

#include "motion/Pen.h"
#include "motion/Tables.h"

// Reads the motion sources of one library; docs/assets.md tells their form.
class Motions {
 public:
  // `listed` gives kind, length and labels of the movies that the game asks for.
  Motions(std::vector<MovieName> listed, PictureSize sizeOf, Report& report);
  void read(const fs::path& folder);
  std::vector<Movie> movies();

 private:
  struct Motion {
    std::vector<std::string> parameters;  // "name" or "name=value"
    std::vector<Block> inner;
  };
  struct Scope {
    Values values;
    Placement placement;
    Movie* movie = nullptr;
    Layer* layer = nullptr;
    Pen* pen = nullptr;
    int depth = 0;
  };

  void define(const Block& block);
  void run(const std::vector<Block>& blocks, const Scope& scope);
  void runLine(const Block& block, const Scope& scope);
  void runUse(const Block& block, const std::vector<std::string>& line, Scope scope);
  void runMovie(const Block& block, const std::vector<std::string>& line, Scope scope);
  void runLayer(const Block& block, const std::vector<std::string>& line, Scope scope);
  static int frame(const std::string& word, const Scope& scope, const Place& place);

  std::vector<MovieName> listed_;
  PictureSize sizeOf_;
  Report& report_;
  std::vector<Block> blocks_;
  Tables tables_;
  std::map<std::string, Motion> motions_;
  std::vector<Movie> movies_;
};
