#include "app/AppLayers.h"

#include "app/Application.h"

AppLayers::AppLayers(Container& root) {
  root.setAlpha(Application::MAX_ALPHA);
  int place = 0;  // an error window of the last run stays above
  for (const auto& layer : {screen, dialog, gate, fps, cheat, superDialog}) root.addChild(layer, place++);
}

void AppLayers::dispose() {
  for (const auto& layer : {screen, dialog, gate, fps, cheat, superDialog}) layer->dispose();
}
