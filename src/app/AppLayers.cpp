#include "app/AppLayers.h"

#include "app/Application.h"

AppLayers::AppLayers(Container& root) {
  root.setAlpha(Application::MAX_ALPHA);
  for (const auto& layer : {screen, dialog, gate, fps, cheat, superDialog}) root.addChild(layer);
}

void AppLayers::dispose() {
  for (const auto& layer : {screen, dialog, gate, fps, cheat, superDialog}) layer->dispose();
}
