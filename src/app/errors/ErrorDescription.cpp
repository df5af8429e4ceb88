// What the game was doing, as pairs for the error reports. Whatever does not exist yet is left out.
#include <vector>

#include "app/Application.h"
#include "app/screens/Screen.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNames.h"
#include "cloud/VornCloud.h"
#include "hud/MovePanel.h"
#include "platform/base/ClassName.h"
#include "platform/display/Renderer.h"
#include "play/GameLocation.h"
#include "rules/player/AppData.h"
#include "services/KVMobileUtils.h"
#include "ui/dialogs/Dialog.h"

// Gives one string such as "screen=A&levelNum=5&dialog=B&dialog=C&maxLevel=7", which
// BugDialog::linesOf() takes apart again at "&" and "=". It is called while an error is being
// handled, at whatever point the game has reached, so each object is tested before it is used.
std::string Application::getErrorDescription() const {
  std::string text;
  const auto add = [&text](const char* name, const std::string& value) {
    // The separator goes in front of every pair but the first, so the text neither starts nor ends
    // with one.
    text += (text.empty() ? "" : "&") + std::string(name) + "=" + value;
  };
  if (const auto screen = screenManager ? screenManager->currentScreen : nullptr) {
    add("screen", className(typeid(*screen)));
    if (data && screen->name == ScreenNames::LEVEL_SCREEN) add("levelNum", std::to_string(data->levelNum));
    // The key repeats, once for each dialog on the screen.
    for (const auto& dialog : screen->dialogs()) add("dialog", className(typeid(*dialog)));
  }
  // exists() is asked first and a null pointer stands for no cloud; the cloud pairs below test for
  // it.
  const auto cloud = VornCloud::exists() ? VornCloud::instance() : nullptr;
  if (data && cloud) add("wasAnyPurchase", cloud->wasAnyPurchase() ? "true" : "false");
  if (data) add("maxLevel", std::to_string(data->maxDoneLevel()));
  if (const auto level = GameLocation::instance(); level && level->moveProgress() && level->movePanel)
    add("leftMoves", std::to_string(level->movePanel->leftMoves()));
  if (const auto model = KVMobileUtils::getDeviceModel()) add("deviceModel", *model);
  if (const std::string profile = Renderer::graphicsProfile(); !profile.empty()) add("profile", profile);
  if (cloud && cloud->playerId()) add("playerID", *cloud->playerId());
  return text;
}
