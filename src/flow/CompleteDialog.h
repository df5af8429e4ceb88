#pragma once
#include "flow/LevelEndDialog.h"

class ParticleContainer;

// The won level: records the win, counts up its stars under confetti, and leads home, back or on.
class CompleteDialog : public LevelEndDialog {
 public:
  explicit CompleteDialog(int stars = 0, int score = 0) : _starsCnt(stars), _scoreCnt(score) {}
  void build() override;
  void destroy() override;

 private:
  void dialogAppearanceEnd() override;
  void showStars();
  void onHome();
  void onRetry();
  void onNext();
  void onRemove() override;

  const int _starsCnt, _scoreCnt;
  Ref<ParticleContainer> _particleLayer;
  bool _isRestarted = false;
};
