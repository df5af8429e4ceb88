#include "play/GameLocation.h"

#include "app/screens/Screen.h"
#include "hud/CharacterPanel.h"
#include "hud/MovePanel.h"
#include "platform/device/Program.h"
#include "play/Engine.h"
#include "play/LevelBase.h"
#include "play/LevelLayers.h"

namespace {

Ref<GameLocation>& holder() {
  static Ref<GameLocation> level;
  return level;
}

}  // namespace

Ref<GameLocation> GameLocation::instance() { return holder(); }

Ref<GameLocation> GameLocation::createInstance() { return holder() = make<GameLocation>(); }

void GameLocation::destroyInstance() {
  if (const auto level = std::exchange(holder(), nullptr)) level->destroy();
}

void GameLocation::create() {
  engine = make<Engine>();
  gameJuggler = make<Clock>();
  mainClock().add(gameJuggler);
  movePanel = make<MovePanel>();
  characterPanel = make<CharacterPanel>();
  _level = make<LevelBase>();
  if (const auto screen = currentScreen(); screen && !screen->isScreenReady()) screen->screenReady();
}

void GameLocation::destroy() {
  if (engine) engine->destroy();
  if (gameJuggler) {
    gameJuggler->purge();
    gameJuggler->leaveClock();
  }
  Controller::destroy();
}
