/*
 * Runs queued requests one at a time: next sends the oldest write, or the oldest read if no write
 * waits, and its answer starts the next turn. A read that succeeds after being overtaken goes back
 * to the front of its line, and its caller hears the later result instead.
 */
#include "cloud/sync/Turns.h"

#include <utility>

#include "platform/base/Errors.h"

void Turns::add(std::deque<Turn>& line, Request request, OnAnswer onAnswer) {
  line.push_back({std::move(request), std::move(onAnswer)});
  next();
}

void Turns::next() {
  if (isBusy_ || (writes_.empty() && reads_.empty())) return;
  const bool isRead = writes_.empty();
  auto& line = isRead ? reads_ : writes_;
  const Turn turn = std::move(line.front());
  line.pop_front();
  isBusy_ = true;
  isOvertaken_ = false;
  turn.request([this, turn, isRead](const Answer& answer) {
    if (isRead && isOvertaken_ && answer.isDone())
      reads_.push_front(turn);
    else
      end(turn, answer);
    // Stays busy until the handlers have run, so that a request which they add is queued rather
    // than started inside them.
    isBusy_ = false;
    next();
  });
}

void Turns::end(const Turn& turn, const Answer& answer) {
  // A player waits for these; one after another they would each wait for the same silent host.
  std::deque<Turn> ended;
  if (answer.outcome == Answer::Outcome::unreachable) ended = std::exchange(reads_, {});
  ended.push_front(turn);
  for (const Turn& one : ended)
    if (one.onAnswer) guarded([&] { one.onAnswer(answer); });
}
