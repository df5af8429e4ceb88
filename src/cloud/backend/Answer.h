#pragma once
#include <functional>
#include <vector>

#include "platform/data/Value.h"

// How a request to the backend has ended.
struct Answer {
  enum class Outcome {
    done,
    missing,      // the row that it names does not exist
    refused,      // an error, or an answer of the wrong shape
    unreachable,  // no answer at all
  };

  Outcome outcome = Outcome::refused;
  std::vector<Value> rows{};  // those found, or the one created; each has an id

  bool isDone() const { return outcome == Outcome::done; }
};

using OnAnswer = std::function<void(const Answer&)>;
