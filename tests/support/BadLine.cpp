/*
 * Plays the network between phones and the backend: the first pass of a request draws its fate,
 * later passes count it down, and the last one removes it and gives the reply.
 */
#include "support/BadLine.h"

#include "cloud/backend/LocalBackend.h"

namespace {
constexpr int LATEST = 40;  // passes, each way
}

BadLine::Fate BadLine::draw() {
  if (day == good) return {};
  if (day == cut) return {.arrives = false};
  Fate fate{.untilArrival = static_cast<int>(dice() % LATEST)};
  // Added to the arrival, so the answer is never earlier; at the latest it comes after 39 + 39 =
  // 78 passes.
  fate.untilAnswer = fate.untilArrival + static_cast<int>(dice() % LATEST);
  const int roll = dice() % 12;
  fate.arrives = roll > 0;
  fate.isRefused = roll == 1;
  fate.isAnswerLost = roll == 2 || roll == 3;
  return fate;
}

HttpStandIn::Reply BadLine::operator()(const HttpRequest& request) {
  if (!request.address.starts_with(ADDRESS)) return HttpFailure{"No connection", {}};
  const auto [place, isNew] = underWay_.try_emplace(&request);
  Fate& fate = place->second;
  if (isNew) fate = draw();
  // True in one pass alone: the count then goes to -1, which tells breakOff() that the request is
  // already through.
  if (fate.untilArrival-- == 0 && fate.arrives && !fate.isRefused)
    fate.answer = LocalBackend::answer(request);
  if (fate.untilAnswer-- > 0) return HttpStandIn::Later{};
  const Fate ended = std::move(fate);
  underWay_.erase(place);
  if (ended.isRefused) return HttpStandIn::json("{}", 500);
  if (!ended.arrives || ended.isAnswerLost) return HttpFailure{"No connection", {}};
  return ended.answer;
}

void BadLine::breakOff() {
  for (const auto& [request, fate] : std::exchange(underWay_, {}))
    if (fate.untilArrival >= 0 && fate.arrives && !fate.isRefused && dice() % 2)
      LocalBackend::answer(*request);
}
