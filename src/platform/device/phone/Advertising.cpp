/*
 * Answers each interstitial load with onFailed, sent through a queued turn.
 */
#include "platform/device/phone/Advertising.h"

#include "platform/device/Program.h"

void Advertising::loadInterstitial(const std::string&) {
  program().queueTurn([self = shared(this)] { self->onFailed.emit(Kind::interstitial); });
}
