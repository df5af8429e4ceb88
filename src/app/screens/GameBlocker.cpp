/*
 * Shows a waiting cover with a time limit and numbers each wait. An answer closes it through
 * endWait() or destroyBlock(); otherwise onTimeOut() does, or puts the no-connection sign in its
 * place.
 */
#include "app/screens/GameBlocker.h"

#include "app/Application.h"
#include "app/Game.h"
#include "app/screens/NoInternetBlocker.h"

int GameBlocker::createBlock(double timeWaite, bool needBlockNoIntern) {
  noInternNeed_ = needBlockNoIntern;
  // Also cancels the timer of an earlier wait, which would otherwise cut this one short.
  destroyBlock();
  show("adsLoading");
  delayCall_ = addDelayedCall(mainClock(), timeWaite, bind(this, &GameBlocker::onTimeOut));
  return ++lastWait_;
}

void GameBlocker::endWait(int wait) {
  // If wait 2 has begun, a late answer to wait 1 changes nothing.
  if (wait == lastWait_) destroyBlock();
}

void GameBlocker::onTimeOut() {
  Event_onTimeOut.dispatch();
  if (noInternNeed_) {
    // The sign goes up before this cover comes down, so the stage is not left open in between.
    app()->noInternet->createBlock();
    destroyBlock();
  } else {
    destroyBlock(true);
  }
}

void GameBlocker::destroyBlock(bool blockTrue, bool needReboot) {
  if (const auto call = delayCall_.lock()) call->cancel();
  hide();
  if (!blockTrue || !isNoInternBeen()) return;
  app()->noInternet->destroyBlock();
  if (needReboot) Game::instance()->desApp();
}

bool GameBlocker::isNoInternBeen() const { return app()->noInternet->isCreated(); }
