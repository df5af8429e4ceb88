#pragma once
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "platform/base/Errors.h"
#include "platform/data/Picture.h"
#include "platform/device/HttpStandIn.h"
#include "platform/device/Program.h"
#include "platform/display/Renderer.h"

class SilentSounds;

// Plays the real program without a window: frames of exactly 1/60 s, time that follows them, touches
// in, pictures out. Background work is done before the next frame, so that a run repeats exactly.
// Records go to a fresh folder, settings are empty, HTTP and services come from stand-ins. One at a time.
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

  // Ends the program and begins a new one, as yet without a game. Records, settings, the time of day,
  // the network's `reply` and `requests` and the errors stay; the services of the phone are the device's.
  void restart();

  void step(int frames = 1);
  // False when it did not become true in time.
  bool until(const std::function<bool()>& condition, int maxFrames = 3600);
  void finishLoading();
  void drawing(bool on);
  bool hasEnded() const;  // the program has quit; nothing moves any more

  // Device pixels. A move comes with the next frame; everything else at once, as a turn.
  void down(double x, double y, int finger = 0);
  void move(double x, double y, int finger = 0);
  void up(int finger = 0);
  void tap(double x, double y);
  void tap(const Node& node);  // in the middle of its bounds
  void swipe(Point from, Point to, int frames = 6);
  void type(const std::string& text);
  void back();
  void resize(int width, int height);
  void deactivate();
  void activate();
  void wait(double seconds);             // timers, sounds and answers go on, frames do not
  void advanceNow(double milliseconds);  // nothing runs meanwhile, like a device asleep

  HttpStandIn& http() { return *http_; }
  const std::vector<std::string>& playedSounds() const;  // effects and music, in order
  void forgetPlayedSounds();
  const std::vector<UncaughtError>& errors() const { return errors_; }

  Picture picture();
  void picture(const std::string& path);  // a PNG
  // At most 0.1 % of the pixels differ by more than `tolerance` of 255.
  static bool compare(const Picture& a, const Picture& b, int tolerance = 8);
  DrawCounters counters() const;
  static long allocations();    // counted only where the test program counts them
  static long livingObjects();  // all classes
  static std::string livingByClass();

 private:
  void launch();
  void pass(double seconds);
  void deliver();  // what was reported, as turns
  bool isLoading() const;

  Options options_;
  std::string folder_;
  double launchedAt_;  // ms since 1970
  std::vector<UncaughtError> errors_;
  Callback collectErrors_;
  HttpStandIn* http_;
  SilentSounds* sounds_;
  std::unordered_map<int, Point> fingers_;
  int stepsAfterEnd_ = 0;
  std::unique_ptr<Program> program_;
};
