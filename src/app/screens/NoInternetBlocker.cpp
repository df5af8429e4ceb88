/*
 * Covers the stage with the connection sign and schedules a restart, cancelling any earlier
 * schedule first so that repeated calls don't stack restarts.
 */
#include "app/screens/NoInternetBlocker.h"

#include "app/Application.h"
#include "app/screens/GameBlocker.h"

void NoInternetBlocker::createBlock() {
  callOff();
  show("NoInternAnim");
  isCreated_ = true;
  delayCall_ = addDelayedCall(mainClock(), RESTART, bind(this, &NoInternetBlocker::restart));
}

void NoInternetBlocker::callOff() {
  if (const auto call = delayCall_.lock()) call->cancel();
  hide();
}

void NoInternetBlocker::restart() { app()->gameBlocker->destroyBlock(true, true); }
