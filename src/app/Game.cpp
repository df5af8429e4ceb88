/*
 * Root object that links the program's frames to the application and can restart it in place.
 */
#include "app/Game.h"

#include "app/Application.h"
#include "app/Main.h"
#include "platform/device/Program.h"

Ref<Game> Game::instance() { return std::dynamic_pointer_cast<Game>(program().root()); }

void Game::launchApp() {
  setScaleX(Main::scaleX);
  setScaleY(Main::scaleY);
  program().onFrame.connect(bind(this, &Game::update));
  try {
    Application::instance()->initialize(shared(this));
  } catch (...) {
    program().fail();  // or the splash picture would stay for ever
    throw;
  }
}

void Game::update() { Application::instance()->update(); }

void Game::desApp() {
  // Queued so that the caller's own objects are not torn down under it; the captured reference
  // keeps this root alive until then.
  program().queueTurn([self = shared(this)] { self->restart(); });
}

void Game::restart() {
  // Must precede destroyApp(): a frame after it would find no looper, and update() would throw.
  program().onFrame.disconnect(bind(this, &Game::update));
  Application::instance()->destroyApp();
  Main::startUpJPGSetup();
  Main::gameStart();
  Main::startUpJPG = nullptr;
}
