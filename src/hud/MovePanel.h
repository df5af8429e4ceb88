#pragma once
#include "hud/BaseGamePanel.h"

class Movie;
class VornTextField;

// The top bar with the counter of moves and the dial of stars. The dial says how many stars a win earns.
class MovePanel : public BaseGamePanel {
 public:
  void build() override;

  void onMove();  // shows the level's moves left
  int leftMoves() const { return _leftMoves; }

  // How full the dial is, 0 to 100, when `grabbed` stones are collected.
  static int dialPercent(int grabbed, int starsPercent, int oneStarPoints);
  static int starsAt(int dialPercent);

  void startAnimateElems() override;
  void skipAnimate() override;

 private:
  void updateCounter();
  void updateDial();
  void showBar();
  void showStars();
  void onStarsShown();
  void createEmptyStars();

  int _leftMoves = 0;
  Ref<VornTextField> _leftMovesTxt;
  Ref<Node> _progressImage;  // the needle
  Ref<Node> _statTopUI;
  Ref<Movie> _lowMoves;  // the counter's back: it warns while it is on the level's clock
  Ref<Movie> starsAnimateMovie;
  bool _starsCreated = false;
  int starsLit_ = 0;
};
