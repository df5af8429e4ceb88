#include "platform/device/Timers.h"

#include <algorithm>

#include "platform/device/Program.h"

namespace {
constexpr double SLACK = 0.001;  // ms; sums of frame times fall slightly short
}

int Timers::call(double due, Callback callback) {
  waiting_.push_back({++lastId_, due, std::move(callback)});
  return lastId_;
}

void Timers::clear(int id) {
  const auto place = std::ranges::find(waiting_, id, &Waiting::id);
  if (place == waiting_.end()) return;
  const Waiting released = std::move(*place);  // may end an object, and with it change this list
  waiting_.erase(place);
}

void Timers::tick(double now) {
  std::vector<std::pair<double, int>> due;
  for (const auto& item : waiting_)
    if (item.due <= now + SLACK) due.emplace_back(item.due, item.id);
  std::ranges::sort(due);
  for (const auto& [time, id] : due) {
    const auto place = std::ranges::find(waiting_, id, &Waiting::id);
    if (place == waiting_.end()) continue;
    if (program().hasEnded()) return;  // one of them has quit
    const Callback callback = std::move(place->callback);
    waiting_.erase(place);
    guarded([&] { callback(); });
  }
}
