#pragma once
#include <functional>
#include <optional>
#include <string>

#include "platform/base/Signal.h"
#include "platform/display/Container.h"

enum class Key { back, enter, backspace, other };

struct KeyPress {
  Key key = Key::other;
  int code = 0;
  // An unsuppressed back key ends the program.
  void suppress() { suppressed = true; }
  bool suppressed = false;
};

enum class Corner { topLeft, bottomRight };

// The line with frames per second, draw calls and texture memory.
class Statistics {
 public:
  void show(Corner corner);
  void hide();
  bool isShown() const;
};

// The running program: window, frame loop, turns, activation and keys. One thread runs all game code;
// each call into the game is a turn, and turns never run inside one another.
class Program {
 public:
  // --- the stage, in device pixels
  Container& stage();
  Container& overlay();  // above everything the game draws; its touches never reach the game
  // Returns before the root exists; onRootCreated comes in a later turn.
  void createRoot(std::function<Ref<Container>()> factory);
  const Ref<Container>& root() const;
  Signal onRootCreated;
  int screenWidth() const;
  int screenHeight() const;
  std::optional<double> dotsPerInch() const;
  Signal onResize;  // width, height
  void setStageSize(double width, double height);
  void setViewport(Rect area);
  Statistics& statistics();

  // --- frames
  void start();
  void stop();
  Signal onFrame;       // once a frame, before the main clock advances
  void queueTurn(std::function<void()> turn);  // from any thread
  void quit();          // after the running turn

  // --- activation: each signal once per real change; the first is always a deactivation
  bool isActive() const;
  Signal onDeactivated, onActivated;
  // At once while active; else after the listeners of the next activation, in the order handed in.
  void whenActive(Callback callback);

  Signal onKeyDown;  // KeyPress&
  void endTouches();
  void keepAwake(bool awake);
  double programModified() const;  // ms since 1970
};
Program& program();
