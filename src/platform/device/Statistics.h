#pragma once
#include "platform/base/Object.h"

class Container;
class TextField;

enum class Corner { topLeft, bottomRight };

// The line with frames per second, draw calls and texture memory.
class Statistics {
 public:
  Statistics();
  ~Statistics();
  void show(Corner corner);
  void hide();
  bool isShown() const;

  // For the program: what to draw above everything, and its news once a frame.
  Container& layer() { return *layer_; }
  void countFrame(double now, int screenWidth, int screenHeight);

 private:
  Ref<Container> layer_;
  Ref<TextField> line_;
  Corner corner_ = Corner::topLeft;
  double since_ = 0;  // ms
  int frames_ = 0;
};
