#pragma once
#include <functional>
#include <string>

#include "platform/data/Picture.h"
#include "platform/device/Program.h"
#include "platform/display/Renderer.h"

// Plays the real program without a window: frames of exactly 1/60 s, time that follows them, touches
// in, pictures out. Records go to a fresh folder, HTTP and services come from stand-ins. One at a time.
class Driver {
 public:
  struct Options {
    int width = 1080, height = 1920;
    bool drawing = true;
    unsigned long long seed = 1;
    std::optional<double> dotsPerInch;
    std::string language = "en";
  };
  explicit Driver(Options options);
  Driver() : Driver(Options{}) {}
  ~Driver();  // everything of the run is gone afterwards, so that the next one starts fresh

  void step(int frames = 1);
  // False when it did not become true in time.
  bool until(const std::function<bool()>& condition, int maxFrames = 3600);
  void finishLoading();
  void drawing(bool on);

  void down(double x, double y, int finger = 0);
  void move(double x, double y, int finger = 0);
  void up(int finger = 0);
  void tap(double x, double y);
  void tap(const Node& node);  // in the middle of its bounds
  void swipe(Point from, Point to, int frames = 6);
  void back();
  void resize(int width, int height);
  void deactivate();
  void activate();
  void wait(double seconds);  // the clock of the wall moves on without frames
  void advanceNow(double milliseconds);

  Picture picture();
  void picture(const std::string& path);  // a PNG
  // At most 0.1 % of the pixels differ by more than `tolerance` of 255.
  static bool compare(const Picture& a, const Picture& b, int tolerance = 8);
  DrawCounters counters() const;
  static long allocations();   // counted only where the test program counts them
  static long livingObjects(); // all classes
  static std::string livingByClass();
};
