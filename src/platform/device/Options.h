#pragma once
#include <optional>
#include <span>
#include <string>

// What the program was started with.
struct Options {
  int width = 0, height = 0;  // 0: as fits the screen
  std::optional<double> dotsPerInch;
  std::optional<unsigned long long> seed;
  std::optional<int> steps;  // frames to play without a window
  std::string touches, picture;
  bool stats = false, checkContent = false, help = false;

  bool needsWindow() const { return !steps && touches.empty() && picture.empty() && !checkContent; }
  // Throws Error that names what can't be read.
  static Options read(std::span<char* const> arguments);
  static const char* const HELP;
};
