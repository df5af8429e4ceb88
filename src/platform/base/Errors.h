#pragma once
#include <exception>
#include <optional>
#include <stdexcept>
#include <string>
#include <utility>

class Signal;

// An error of the game's own. It takes its stack trace when it is made: one line a call, as module
// and offset, so that the same fault gives the same text in every run.
class Error : public std::runtime_error {
 public:
  explicit Error(const std::string& message, int id = 0, std::string name = "Error");
  int id() const { return id_; }
  const std::string& name() const { return name_; }
  const std::string& stackTrace() const { return stackTrace_; }

 private:
  int id_;
  std::string name_;
  std::string stackTrace_;
};

struct UncaughtError {
  enum class Kind { error, event, other };
  Kind kind = Kind::error;
  std::string message;
  std::optional<int> id;
  std::string name;
  std::optional<std::string> stackTrace;  // of a foreign error: its type and message
};

// Everything that went wrong inside a callback is told on the terminal and arrives here, as one
// UncaughtError.
Signal& onUncaughtError();

void reportError(std::exception_ptr error);
// A failed request that nobody answers for.
void reportUnhandledEvent(const std::string& message, const std::string& name);

// Runs a call into the game: an error ends that call only.
template <class F>
void guarded(F&& call) {
  try {
    std::forward<F>(call)();
  } catch (...) {
    reportError(std::current_exception());
  }
}
