#pragma once
#include <vector>

#include "framework/Controller.h"

// The update list of a level: steps every element once a frame, then drops those that ask for it.
class Engine : public Controller {
 public:
  void addElement(Ref<Controller> element) { _elements.push_back(std::move(element)); }
  const std::vector<Ref<Controller>>& elements() const { return _elements; }
  void step() override;
  void start() { _isPaused = false; }
  void stop() { _isPaused = true; }
  void destroy() override;

 private:
  std::vector<Ref<Controller>> _elements;
  bool _isPaused = false;
  bool isStepping_ = false;  // its elements must live until the step is over
};
