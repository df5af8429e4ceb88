#pragma once
#include "support/PlayedGame.h"
#include "support/ScriptedPhone.h"

// Gives a game the scripted services of a phone, from its next start on and in every later run:
//
//   PlayedGame game(640, 1136, 326);   // with a density, the banner has a height
//   AllServices all(game);             // a game that already runs needs playAgain() afterwards
//   game.play();
//   all.advertising->banner ... all.analytics->count("itemPurchased") ... all.mail->composed
//
// It replaces the settings: further lines of them go into `moreSettings`. The first ad is due 120 s after
// the installation: driver.advanceNow().
struct AllServices : ScriptedPhone {
  explicit AllServices(PlayedGame& game, const std::string& moreSettings = "") {
    game.beforeStart = [services = ScriptedPhone(*this), moreSettings] { services.install(moreSettings); };
  }
};
