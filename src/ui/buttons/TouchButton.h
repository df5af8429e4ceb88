#pragma once
#include <optional>
#include <string>
#include <vector>

#include "basics/DeviceAdapt.h"
#include "platform/data/Value.h"
#include "platform/display/Atlas.h"
#include "platform/display/Container.h"
#include "platform/display/MeshBatch.h"

class TouchEvent;

// Base of every button made of pictures: darkens while a finger is down and calls back when that
// finger is lifted near where it went down. Owners that step it every frame get repeats while it is held.
class TouchButton : public Container, public DeviceAdapt {
 public:
  static constexpr double MIN_DISTANCE = 100;  // design units; a release this far away cancels

  // The position is the top-left corner, in stage units. No atlas: the common one.
  TouchButton(std::string backTextureName, std::string innerTextureName, std::optional<Point> position,
              Callback touchFunction = {}, Ref<Atlas> atlas = nullptr);
  // Builds the parts in a fixed order of overridable steps.
  void build() override;

  virtual void step();
  bool isEnabled() const { return isEnabled_; }
  virtual void setIsEnabled(bool enabled) { isEnabled_ = enabled; }
  void destroy() { dispose(); }

  Ref<Image> btnBackImage;
  Value toSendObject;  // what a callback with one parameter gets; without it, the button

 protected:
  virtual void onSetupLayers() {}
  virtual void createButtonBack();
  virtual void createInButtonContent();
  virtual void additionAct() {}  // parts that play no role in the placement
  virtual void onButtonTouch() { tint(PRESSED); }
  virtual void onButtonUnTouch() { tint(0xFFFFFF); }
  // Calls back; some kinds hand over something else than the button.
  virtual void onTouch();
  // Calls back with `argument` when the callback takes one, with nothing when it takes none.
  template <class A>
  void callBack(const A& argument) {
    const Callback callback = touchFunction_;
    if (callback.parameters() < 2) callback(argument);
  }

  // Parts that darken: images, batches and static movies.
  void darken(const Ref<Node>& part);

  std::string backTextureName_, innerTextureName_;
  std::optional<Point> position_;
  Callback touchFunction_;
  Ref<Atlas> atlas_;

 private:
  static constexpr Colour PRESSED = 0x969696;
  void tint(Colour colour);
  void onTouched(const TouchEvent& event);

  std::vector<Ref<Node>> images_;
  std::optional<Point> startPoint_;
  int index_ = 0;  // steps of the running press
  bool isPressed_ = false;
  bool isEnabled_ = true;
};
