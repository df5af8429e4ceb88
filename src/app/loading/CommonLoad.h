#pragma once
#include "basics/EventSender.h"
#include "framework/Controller.h"
#include "platform/display/Image.h"

// Loads what every screen needs, once a run, and shows the splash picture until the first screen comes.
class CommonLoad : public Controller {
 public:
  void build() override;
  void remove();  // the splash picture
  // A load under way ends without a word.
  void destroy() override;

  EventSender loadedEvent{this};

 private:
  void onProgress(double ratio);
  Ref<Image> startUpImage_;
};
