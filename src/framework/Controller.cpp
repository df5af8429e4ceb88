/*
 * Gives access to the application's shared objects and keeps track of an owner's delayed calls, so
 * that they can be cancelled together. The getters look up their object at each call and store
 * nothing, so an answer may change as screens and levels come and go.
 */
#include "framework/Controller.h"

#include "app/Application.h"
#include "app/screens/ScreenManager.h"
#include "cloud/VornCloud.h"
#include "editor/EditorLocation.h"
#include "platform/data/Log.h"
#include "platform/data/Numbers.h"
#include "platform/data/Xml.h"
#include "platform/device/AssetSet.h"
#include "play/GameLocation.h"

Ref<Application> Controller::app() { return Application::instance(); }
Ref<AppData> Controller::appData() { return app()->data; }
Ref<GamePlayConfig> Controller::config() { return app()->gameConfig; }
Ref<AppLayers> Controller::appLayers() { return app()->layers; }
Ref<AssetSet> Controller::assets() { return app()->assets; }
Ref<AssetSet> Controller::commonAssets() { return app()->commonAssets; }
Ref<Atlas> Controller::commonAtlas() { return app()->commonAtlas; }
Ref<Atlas> Controller::backAtlas() { return app()->backAtlas; }
Ref<Atlas> Controller::editorAtlas() { return assets() ? assets()->atlas("editor") : nullptr; }
Ref<Screen> Controller::currentScreen() {
  const auto manager = app()->screenManager;
  return manager ? manager->currentScreen : nullptr;
}
Ref<VornCloud> Controller::cloud() { return VornCloud::instance(); }
Ref<GameLocation> Controller::loc() { return GameLocation::instance(); }
Ref<EditorLocation> Controller::editor() { return EditorLocation::instance(); }
// A played level wins outright: its engine is returned even when that is null, without a look at
// the editor.
Ref<Engine> Controller::engine() { return loc() ? loc()->engine : editor() ? editor()->engine : nullptr; }
Ref<LevelLayers> Controller::layers() {
  return loc() ? loc()->layers : editor() ? editor()->layers : nullptr;
}

Ref<DelayedCall> Controller::addDelayedCall(Clock& clock, double delay, Callback callback) {
  // Forgets the calls that are gone, so the list does not grow without end in an owner that keeps
  // scheduling.
  std::erase_if(delCalls_, [](const auto& call) { return call.expired(); });
  auto call = clock.call(delay, std::move(callback));
  delCalls_.push_back(call);
  return call;
}

void Controller::removeAllDelayedCalls() {
  // The list is emptied before the first cancel, so the loop walks a vector that nothing else can
  // change. Calls that no longer exist fail to lock and are skipped.
  for (const auto& recorded : std::exchange(delCalls_, {}))
    if (const auto call = recorded.lock()) call->cancel();
}

void Controller::consoleLog(std::string_view text) { logLine("[ConsoleLOG]" + std::string(text)); }

// Changes the given document itself, so a second pass over the same one would scale it twice.
XmlDocument& Controller::adaptFontXML(XmlDocument& description) {
  // At scale factor 2 the multiplier is 0.5, and an xadvance of 40 becomes 20.
  const double multiplier = scaleFactor() / 4.0;
  for (XmlElement glyph : description.root().child("chars").children("char"))
    for (const char* key : {"x", "y", "width", "height", "xoffset", "yoffset", "xadvance"})
      glyph.setAttribute(key, shortest(Value(glyph.attribute(key).value_or("")).toNumber() * multiplier));
  return description;
}
