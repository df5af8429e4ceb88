#pragma once
#include <deque>

#include "cloud/backend/Answer.h"

// Requests that must not overlap: each waits for the answer to the one before it. Writes go before the
// reads that wait, so that no read brings back what the device has already changed.
class Turns {
 public:
  // Sends its request, and calls `answered` exactly once.
  using Request = std::function<void(OnAnswer answered)>;

  void write(Request request, OnAnswer onAnswer = {}) {
    add(writes_, std::move(request), std::move(onAnswer));
  }
  void read(Request request, OnAnswer onAnswer = {}) { add(reads_, std::move(request), std::move(onAnswer)); }
  // The read that is under way, if any, will bring old news: it is sent again.
  void overtake() { isOvertaken_ = true; }

 private:
  struct Turn {
    Request request;
    OnAnswer onAnswer;
  };
  void add(std::deque<Turn>& line, Request request, OnAnswer onAnswer);
  void next();
  void end(const Turn& turn, const Answer& answer);

  std::deque<Turn> writes_, reads_;
  bool isBusy_ = false, isOvertaken_ = false;
};
