#pragma once
#include <vector>

#include "framework/Controller.h"

// The update list of a level: steps every element once a frame, then drops those that ask for it.
class Engine : public Controller {
 public:
  void addElement(Ref<Controller> element) { elements_.push_back(std::move(element)); }
  void step() override;
  void start() { isStopped_ = false; }
  void stop() { isStopped_ = true; }
  void destroy() override;

 private:
  std::vector<Ref<Controller>> elements_;
  bool isStopped_ = false;
};
