#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

// A few threads beside the game, for reading and decoding. Their work never touches the game: what it
// finishes goes back with program().queueTurn().
class Workers {
 public:
  ~Workers();  // drops what waits and lets the running work end
  void run(std::function<void()> work);
  bool isIdle() const;

 private:
  void serve();

  mutable std::mutex mutex_;
  std::condition_variable changed_;
  std::deque<std::function<void()>> waiting_;
  int busy_ = 0;
  bool ending_ = false;
  std::vector<std::thread> threads_;
};

// On the workers of the running program.
void inBackground(std::function<void()> work);
