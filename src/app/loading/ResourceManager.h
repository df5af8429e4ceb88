#pragma once
#include "basics/EventSender.h"
#include "framework/Controller.h"

class Screen;

// The assets of the current screen alone: releases those of the screen before when it had others.
class ResourceManager : public Controller {
 public:
  // Signals loadedEvent when they are in place, possibly before it returns.
  void loadResource(const Ref<Screen>& screen);
  void destroy() override;

  EventSender loadedEvent{this};

 private:
  void buildLibraries();
  void releaseAssets();
  void onProgress(double ratio);
  Ref<AssetSet> loading_;
  std::string loadingFor_;  // name of the screen
  std::string rememberedFolder_;
  bool remembers_ = false;  // the folder of the last set, unless a change needed none
};
