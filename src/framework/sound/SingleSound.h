#pragma once
#include <string>

#include "framework/Controller.h"

// Keeps many events of one kind from sounding all at once: plays one of its names, then refuses for
// some frames.
class SingleSound : public Controller {
 public:
  SingleSound(std::vector<std::string> names, int soundFrameLength)
      : names_(std::move(names)), soundFrameLength_(soundFrameLength) {}
  void playSound(int index = -1);  // an index outside: any of them
  void step() override;

 private:
  std::vector<std::string> names_;
  int soundFrameLength_;
  int frame_ = 0;
  bool canPlay_ = true;
};
