#pragma once
#include <string>

#include "framework/View.h"

class LibraryBrisel;
class SampleMovie;

// Base of the panels around the board. The level's intro drives them through the three hooks.
class BaseGamePanel : public View {
 public:
  virtual void prepareToShow() {}
  virtual void startAnimateElems() {}
  // Jumps to the final look. Overrides call it first: it ends the pending step and the samples.
  virtual void skipAnimate();
  void destroy() override;

 protected:
  // The first levels start at once, and without the banner of goals.
  static bool isShortIntro();
  static double introDelay(double fullLength);

  // The panel's one pending step, on the level's clock; a new one takes the place of the last.
  void setDelayCall(double delay, Callback step);
  void destroyDelayCall();
  // Moves the target once through a sample, in the place where it stands.
  void playSample(const std::string& symbol, const Ref<LibraryBrisel>& library, const Ref<Node>& target,
                  Clock& clock, Callback onEnd = {});

  int delayCallCounter = 0;  // steps of the running sequence

 private:
  void endSamples();

  WeakRef<DelayedCall> delayCall;
  std::vector<WeakRef<SampleMovie>> samples_;
};
