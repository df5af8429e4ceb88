#pragma once
#include <string_view>
#include <vector>

#include "basics/DeviceAdapt.h"
#include "framework/IController.h"
#include "platform/base/Clock.h"

class AppData;
class AppLayers;
class Application;
class AssetSet;
class Atlas;
class EditorLocation;
class Engine;
class GameLocation;
class GamePlayConfig;
class LevelLayers;
class Screen;
class VornCloud;
class XmlDocument;

// Base of everything that is stepped or owns delayed calls. Ends in destroy(): overrides release what
// they made and call the base last.
class Controller : public Object, public DeviceAdapt, public IController {
 public:
  void step() override {}
  void destroy() override { Object::dispose(); }
  void dispose() override { destroy(); }
  bool shouldDestroy() const final { return shouldDestroy_; }
  void setShouldDestroy(bool should) override { shouldDestroy_ = should; }
  bool isDisposed() const final { return disposed_; }

  // What exists now, or none. Only cloud() throws before there is a client.
  static Ref<Application> app();
  static Ref<AppData> appData();
  static Ref<GamePlayConfig> config();
  static Ref<AppLayers> appLayers();
  static Ref<AssetSet> assets();  // of the current screen
  static Ref<AssetSet> commonAssets();
  static Ref<Atlas> commonAtlas();
  static Ref<Atlas> backAtlas();
  static Ref<Atlas> editorAtlas();
  static Ref<Screen> currentScreen();
  static Ref<VornCloud> cloud();
  static Ref<GameLocation> loc();       // the played level
  static Ref<EditorLocation> editor();  // the open editor
  static Ref<Engine> engine();          // of the played level, else of the editor
  static Ref<LevelLayers> layers();     // likewise

  // Glyph places of a font description, from scale factor 4 to the running one.
  static XmlDocument& adaptFontXML(XmlDocument& description);

 protected:
  // Recorded, so that removeAllDelayedCalls() cancels it with all others.
  Ref<DelayedCall> addDelayedCall(Clock& clock, double delay, Callback callback);
  Ref<DelayedCall> addDelayedCall(const Ref<Clock>& clock, double delay, Callback callback) {
    return addDelayedCall(*clock, delay, std::move(callback));
  }
  void removeAllDelayedCalls();

  static void consoleLog(std::string_view text);

 private:
  bool shouldDestroy_ = false;
  std::vector<WeakRef<DelayedCall>> delCalls_;  // a clock may drop them first
};
