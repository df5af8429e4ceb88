/*
 * Runs queued work on one to four threads, started as work comes in and joined by the destructor.
 * One mutex guards the queue, the busy count and the ending flag, and it is released while work
 * runs, so work may queue more work.
 */
#include "platform/device/Workers.h"

#include <algorithm>

#include "platform/base/Errors.h"
#include "platform/device/Program.h"

Workers::~Workers() {
  {
    const std::lock_guard lock(mutex_);
    ending_ = true;
    waiting_.clear();
  }
  changed_.notify_all();
  for (auto& thread : threads_) thread.join();
}

void Workers::run(std::function<void()> work) {
  const std::lock_guard lock(mutex_);
  if (ending_) return;
  waiting_.push_back(std::move(work));
  // Leaves one core free: 2 cores give 1 thread, 4 give 3, 8 give 4, and an unknown count of 0
  // gives 1.
  const std::size_t most = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
  if (threads_.size() < most && threads_.size() < waiting_.size() + busy_)
    threads_.emplace_back([this] { serve(); });
  changed_.notify_one();
}

bool Workers::isIdle() const {
  const std::lock_guard lock(mutex_);
  return waiting_.empty() && busy_ == 0;
}

void Workers::serve() {
  std::unique_lock lock(mutex_);
  while (true) {
    changed_.wait(lock, [this] { return ending_ || !waiting_.empty(); });
    if (ending_) return;
    std::function<void()> work = std::move(waiting_.front());
    waiting_.pop_front();
    ++busy_;
    lock.unlock();
    try {
      work();
    } catch (...) {
      program().queueTurn([error = std::current_exception()] { reportError(error); });
    }
    // Destroys what the work captured before the lock returns, since a destructor that queued work
    // would deadlock.
    work = nullptr;
    lock.lock();
    --busy_;
  }
}

void inBackground(std::function<void()> work) { program().workers().run(std::move(work)); }
