#pragma once
#include "framework/View.h"

class Movie;
class Tween;

// A bright band that marks a moment of a level: it dims the screen, sweeps in from the left, holds until
// its owner calls startEndAnim(), leaves to the right and destroys itself. Kinds add what it announces.
class EffectScreenLaserBase : public View {
 public:
  static constexpr double TIME_OPENING = 0.15, TIME_HIDE = 0.25;  // seconds

  // No layer: the owner places the content. No clock: the main clock. With a handler, every tap calls it.
  explicit EffectScreenLaserBase(const Ref<Container>& layer = nullptr, const Ref<Clock>& clock = nullptr,
                                 Callback onPress = {});
  void build() override;

  virtual void init();  // opens it
  virtual void startEndAnim(double startDelay = 0);
  void destroy() override;

  EventSender onCompleteFirstPhase{this};  // it is open
  EventSender onHided{this};

 protected:
  virtual double brightTop() const { return 0; }  // design units that stay undimmed and take touches
  virtual void createAdditionalGraphics() {}
  // Runs after the band has opened; its end must call onSendStartShuffle().
  virtual Ref<Tween> getNextOpeningTween() { return nullptr; }
  virtual Ref<Tween> getNextHideTween() { return nullptr; }  // runs before the band leaves
  virtual void onSendStartShuffle();

  // Everything of the effect runs on this clock, which ends with it.
  const Ref<Clock> clock_;

 private:
  void createBlackBack();
  void createLaserGraphics();
  void onEndPlayBackAnim();
  void hideBackDelay();
  void onEndAnim();

  WeakRef<Container> layerCreate_;
  WeakRef<Clock> parentClock_;
  Callback onPressHandler_;
  Ref<Node> blackBack_, band_;
  Ref<Movie> back_;
  bool isHolding_ = false;
};
