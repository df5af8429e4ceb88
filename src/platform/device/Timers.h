#pragma once
#include <vector>

#include "platform/base/Callback.h"

// Everything that waits for its time. Each is called once, as a turn of its own; ids are above 0.
class Timers {
 public:
  int call(double due, Callback callback);  // due in program().ticks()
  void clear(int id);                       // an absent one changes nothing
  void tick(double now);                    // calls what is due, the earliest first

 private:
  struct Waiting {
    int id;
    double due;
    Callback callback;
  };
  std::vector<Waiting> waiting_;
  int lastId_ = 0;
};
