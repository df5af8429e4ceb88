#pragma once
#include <vector>

#include "animation/mold/LayerMold.h"
#include "platform/base/Clock.h"
#include "platform/display/Container.h"

class Image;
class LibraryBrisel;
class Movie;

// Colours a new image as the keyframe says; one that has a colour keeps it.
void colourImage(Image& image, const KeyframeMold& keyframe);

// One layer of a movie. It makes a display object for every run of keyframes that show one symbol, and
// places the one of the present frame.
class Layer : public Object {
 public:
  // The movie owns the layer, and with it the record and the library.
  Layer(Container& movie, const LayerMold& mold, const Ref<LibraryBrisel>& library, bool flipbook = false)
      : movie_(movie), mold_(mold), library_(library), isFlipbook_(flipbook) {}
  void build() override;

  int frames() const { return frames_; }
  virtual void drawFrame(int frame);
  void movieLooped();
  // Moves a nested movie on.
  virtual void advanceTime(double seconds);
  void setTouchable(bool touchable);
  // The bounds grown by those of what is shown now, hidden or not.
  Rect expandBounds(const Node* space, Rect bounds) const;

 protected:
  virtual Ref<Node> createDisplay(const KeyframeMold& keyframe);

  struct Display {
    Ref<Node> node;
    Animated* animated = nullptr;  // a nested movie of any kind
    Movie* movie = nullptr;        // a plain one
  };
  Container& movie_;
  const LayerMold& mold_;
  const Ref<LibraryBrisel>& library_;
  Point origin_;  // of places and pivots in the keyframes
  // One a keyframe, the same for a run; empty when no keyframe shows anything.
  std::vector<Display> displays_;

 private:
  Display addDisplay(const KeyframeMold& keyframe);
  void chooseDisplay();
  void place(int frame);

  Display current_;
  int frames_ = 0;
  std::size_t keyframeIdx_ = 0;
  bool isFlipbook_, needsKeyframeUpdate_ = false;
};
