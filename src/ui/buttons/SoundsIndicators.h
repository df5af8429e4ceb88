#pragma once
#include "basics/EventSender.h"
#include "framework/Controller.h"
#include "platform/base/Geometry.h"

class Container;
class MediaButton;

// The switches for sounds and for music, in a container of their owner. What they say is saved.
class SoundsIndicators : public Controller {
 public:
  // Places of the top-left corners, in design units.
  SoundsIndicators(Ref<Container> parent, Point soundPoint, Point musicPoint)
      : parent_(std::move(parent)), soundPoint_(soundPoint), musicPoint_(musicPoint) {}
  void build() override;
  void enabledButtons(bool val);

  Ref<MediaButton> soundBtn, musicBtn;  // every tap makes a new one
  EventSender soundChangedEvent{this}, musicChangedEvent{this};

 private:
  void createSoundButton();
  void createMusicButton();
  void onSoundTouched();
  void onMusicTouched();
  void replace(Ref<MediaButton>& button, const char* icon, Point place, Callback onTouched, bool muted);

  const Ref<Container> parent_;
  const Point soundPoint_, musicPoint_;
};
