/*
 * Loads the art and texts shared by all screens while the splash picture covers the stage. build()
 * shows the picture and starts the load, onProgress() waits for its end, and takeCommonArt() then
 * fills the application's atlases, fonts and animation libraries. Only after that does loadedEvent
 * go out, so its listeners can use them.
 */
#include "app/loading/CommonLoad.h"

#include "app/AppLayers.h"
#include "app/Application.h"
#include "app/Main.h"
#include "app/loading/Art.h"
#include "framework/text/TextUtil.h"
#include "platform/device/AssetSet.h"

namespace {

void takeCommonArt() {
  const auto game = Application::instance();
  const auto set = game->commonAssets;
  // The atlases come first, since the fonts and libraries below are made from them.
  game->commonAtlas = set->atlas("common");
  game->menuAtlas = set->atlas("menu_ui");
  game->backAtlas = set->atlas("background");
  game->charactersAtlas = set->atlas("characters");
  game->bgTexture = game->backAtlas->texture("location");
  Art::registerFont(TextUtil::VIVAVIZER_COMMON, *game->commonAtlas, "VIVavizer_Common",
                    "VIVavizer_COMMON_XML");
  Art::registerFont(TextUtil::VIVAVIZER_COMMON_DIGIT, *game->commonAtlas, "VIVavizer_common_digit",
                    "VIVAVIZER_COMMON_DIGIT_XML");
  game->animLib = Art::buildLibrary(*set, "library", game->commonAtlas);
  // Gate takes its curtain from this library and its hints from animLib.
  game->menuAnimLib = Art::buildLibrary(*set, "menu_ui_lib", game->menuAtlas);
}

}  // namespace

void CommonLoad::build() {
  // Needs Main::startUpJPG, which Main clears once the game has been launched.
  startUpImage_ = make<Image>(Main::startUpJPG);
  startUpImage_->setWidth(Main::stageWidth);
  startUpImage_->setHeight(Main::stageHeight);
  appLayers()->gate->addChild(startUpImage_);

  const auto set = make<AssetSet>();
  // Stored before load() starts, because onProgress() looks for the set there.
  app()->commonAssets = set;
  set->queue(Art::scaledPath("/common/"));
  set->queue(Art::scaledPath("/background/"));
  set->queue("assets/library.json");
  set->queue("assets/localization.xml");
  set->queue("assets/tipsXML.xml");
  set->queue(Art::scaledPath("/menu_ui"));
  set->queue("assets/menu_ui/menu_ui_lib.json");
  set->load(bind(this, &CommonLoad::onProgress));
}

void CommonLoad::onProgress(double ratio) {
  // Ratios below 1 are ignored. If taking the art fails, the program is ending and nobody is told
  // that loading is done.
  if (ratio >= 1 && Art::takeOrEnd(*app()->commonAssets, takeCommonArt)) loadedEvent.dispatch();
}

void CommonLoad::remove() { startUpImage_->dispose(); }

void CommonLoad::destroy() {
  remove();
  loadedEvent.destroy();
  app()->commonAssets->dispose();
  Controller::destroy();
}
