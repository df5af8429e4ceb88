#pragma once
#include <map>
#include <random>

#include "platform/device/HttpStandIn.h"

// The way to a backend that all phones of a test share: with BadLine::ADDRESS as the game's cloudAddress, the
// rows lie in the record of the backend inside the program. On a bad day requests and answers are late, come
// in any order, or get lost.
class BadLine {
 public:
  static constexpr const char* ADDRESS = "https://backend.test/parse/";
  enum Day { good, bad, cut };

  HttpStandIn::Reply operator()(const HttpRequest& request);
  // The process has been killed: what it has sent may arrive all the same.
  void breakOff();
  bool isIdle() const { return underWay_.empty(); }

  Day day = good;
  std::mt19937 dice;

 private:
  // Counted in passes of the frame loop.
  struct Fate {
    int untilArrival = 0, untilAnswer = 0;
    bool arrives = true, isRefused = false, isAnswerLost = false;
    HttpAnswer answer;
  };
  Fate draw();

  std::map<const HttpRequest*, Fate> underWay_;
};
