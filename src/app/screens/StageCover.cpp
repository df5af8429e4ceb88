/*
 * Lays a looping movie, centred on the stage, and a stage-sized black square on the super dialog
 * layer. Showing removes an earlier cover first, so there is one at a time, and hiding does
 * nothing when none is up.
 */
#include "app/screens/StageCover.h"

#include "animation/Movie.h"
#include "app/AppLayers.h"
#include "app/Application.h"
#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "ui/dialogs/Dialog.h"

void StageCover::show(const char* movie) {
  hide();
  const auto layer = appLayers()->superDialog;
  iconMovie_ = ImageUtil::createLoopPlayMovie(movie, app()->menuAnimLib, std::nullopt, false, nullptr);
  iconMovie_->setPosition(Main::stageWidth / 2, Main::stageHeight / 2);
  iconMovie_->setScale(Main::isiPhone ? Dialog::IPHONE_SCALE : 1);
  mainClock().add(iconMovie_);
  layer->addChild(iconMovie_);
  backImage_ =
      ImageUtil::createSquare("blackBack", 0, 0, Main::stageWidth, Main::stageHeight, false, nullptr, true);
  layer->addChild(backImage_);
}

void StageCover::hide() {
  if (!isShown()) return;
  // Once this is cleared isShown() is false, so a further hide() returns early.
  std::exchange(backImage_, nullptr)->dispose();
  const auto layer = appLayers()->superDialog;
  freeMovieOC(std::exchange(iconMovie_, nullptr), layer);
}

void StageCover::destroy() {
  hide();
  View::destroy();
}
