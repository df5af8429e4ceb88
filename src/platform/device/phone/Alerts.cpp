/*
 * Answers a pick with -1, as if cancelled, through a queued turn.
 */
#include "platform/device/phone/Alerts.h"

#include "platform/device/Program.h"

void Alerts::pick(const std::string&, const std::vector<std::string>&, int, Callback onPicked) {
  program().queueTurn([onPicked = onPicked.held()] { onPicked(-1); });
}
