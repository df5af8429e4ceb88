#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "platform/base/Geometry.h"

class Program;
union SDL_Event;

// The system's window with its graphics context; tells the program what happens to it.
class Window {
 public:
  static constexpr int SMALLEST = 240, LARGEST = 4096;  // pixels a side
  struct Options {
    int width = 0, height = 0;  // device pixels; 0: as fits the screen
    bool hidden = false;        // draws without a screen
    std::optional<double> dotsPerInch;
  };
  // Throws Error where there is nothing to show a window on.
  explicit Window(const Options& options);
  ~Window();

  int width() const;
  int height() const;
  std::optional<double> dotsPerInch() const;
  void resize(int width, int height);

  void attach(Program& program);  // that hears what happens
  void collect();                 // what happened since the last call
  void showPicture();             // what was drawn
  void setTyping(bool on);
  void showHand(bool hand);
  void keepAwake(bool awake);

 private:
  static int hearSystem(void* program, SDL_Event* event);
  void report(const SDL_Event& event);
  Point pixels(double x, double y) const;  // from the units of the pointer
  int fingerOf(long long system, bool down);

  struct System;
  std::unique_ptr<System> system_;
  Program* program_ = nullptr;
  std::optional<double> dotsPerInch_;
  std::vector<long long> fingers_;  // the system's number for finger i + 1; 0 is the mouse
};
