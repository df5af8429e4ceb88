/*
 * Hands steps to the program for later, each wrapped by whileAlive, so that one that outlives the
 * facade does nothing.
 */
#include "cloud/CloudHelper.h"

#include "platform/device/Program.h"

void CloudHelper::whenActive(std::function<void()> step) const {
  program().whenActive(whileAlive(std::move(step)));
}

void CloudHelper::later(std::function<void()> step) const {
  program().queueTurn(whileAlive(std::move(step)));
}

// The signal is held by reference, so it must live as long as the facade.
void CloudHelper::tellWhenActive(const EventSender& signal) const {
  whenActive([&signal] { tell(signal); });
}
