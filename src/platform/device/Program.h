#pragma once
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include "platform/base/Signal.h"
#include "platform/device/Statistics.h"
#include "platform/display/Stage.h"

class Input;
class SoundDevice;
class Timers;
class Window;
class Workers;

struct Phone;

enum class Key { back, enter, backspace, other };

struct KeyPress {
  Key key = Key::other;
  int code = 0;
  // An unsuppressed back key ends the program.
  void suppress() { suppressed = true; }
  bool suppressed = false;
};

// The running program: window, frame loop, turns, activation and keys. One thread runs all game code;
// each call into the game is a turn, and turns never run inside one another.
class Program {
 public:
  Program();  // without a window: nothing is drawn and the screen is 0 x 0
  explicit Program(std::unique_ptr<Window> window);
  ~Program();

  // --- the stage, in device pixels
  Container& stage() { return *stage_; }
  Container& overlay() {
    return *overlay_;
  }  // above everything the game draws; its touches never reach the game
  // Returns before the root exists; onRootCreated comes in a later turn.
  void createRoot(std::function<Ref<Container>()> factory);
  const Ref<Container>& root() const { return root_; }
  Signal onRootCreated;
  int screenWidth() const;
  int screenHeight() const;
  std::optional<double> dotsPerInch() const;
  Signal onResize;  // width, height
  void setStageSize(double width, double height);
  void setViewport(Rect area);
  Statistics& statistics() { return statistics_; }

  // --- frames
  void start();
  void stop();
  Signal onFrame;                              // once a frame, before the main clock advances
  void queueTurn(std::function<void()> turn);  // from any thread; one queued by a turn runs in the next pass
  void quit() { ended_ = true; }               // after the running turn
  void fail() { ended_ = failed_ = true; }     // likewise, with a failure as its exit code
  bool hasFailed() const { return failed_; }
  bool hasEnded() const { return ended_; }
  bool isDrawing() const { return drawing_; }  // tests leave it out where nobody looks
  // Runs when the program is over, the last one first: here singletons let go of what they hold.
  void atEnd(std::function<void()> release) { atEnd_.push_back(std::move(release)); }
  // Milliseconds since the start; unlike the calendar they never jump.
  double ticks() const;

  // --- activation: each signal once per real change; the first is always a deactivation
  bool isActive() const { return active_; }
  Signal onDeactivated, onActivated;
  // At once while active; else after the listeners of the next activation, in the order handed in.
  void whenActive(Callback callback);
  // While this is on, a window that loses the focus stays active.
  void goOnWithoutFocus(bool on);

  Signal onKeyDown;         // KeyPress&
  Signal onTyped;           // std::string, while typing is on
  void setTyping(bool on);  // with the keyboard on the screen where there is one
  void endTouches();
  void keepAwake(bool awake);
  double programModified() const;  // ms since 1970

  // --- for this layer and its tests: what the window reports, each inside a turn
  void setActive(bool active);
  void setFocus(bool has);
  void exposed() { isExposed_ = true; }  // the system has lost the picture
  void resized(int width, int height);
  void showHand(bool hand);
  Input& input() { return *input_; }
  Timers& timers() { return *timers_; }
  Workers& workers() { return *workers_; }
  Phone& phone() { return *phone_; }
  SoundDevice* soundDevice() { return sounds_.get(); }  // or none
  void setSoundDevice(std::unique_ptr<SoundDevice> device);
  // One pass of the loop: turns, frame, clocks, drawing.
  void pass(double seconds);
  void run();  // until quit(), which is a deactivation too, and the last try for saves that failed

 private:
  friend class Driver;
  enum class Frames { notYet, running, stopped };
  void runTurns();
  bool hasTurns();
  void draw();
  void layOutStage();

  std::unique_ptr<Window> window_;
  Ref<Stage> stage_, overlay_;
  Ref<Container> root_;
  double stageWidth_ = 0, stageHeight_ = 0;
  Rect viewport_;
  Statistics statistics_;
  std::unique_ptr<Input> input_;
  std::unique_ptr<Timers> timers_;
  std::unique_ptr<Phone> phone_;
  std::unique_ptr<SoundDevice> sounds_;

  std::mutex turnsMutex_;
  std::vector<std::function<void()>> turns_, running_;
  std::vector<Callback> waitingForActivation_;
  std::vector<std::function<void()>> atEnd_;
  Frames frames_ = Frames::notYet;
  bool active_ = true, ended_ = false, drawing_ = true, firstFrame_ = true;
  bool failed_ = false, hasFocus_ = true, needsFocus_ = true, isExposed_ = false;

  Program* previous_;                   // program() once this one is gone
  double started_;                      // ms
  std::optional<double> steppedTicks_;  // tests move the time themselves
  std::unique_ptr<Workers> workers_;    // last: their threads still queue turns
};
Program& program();
