#pragma once
#include "board/objects/MultiTile.h"

class SomeCounter;

// What basket and sock have alike: they take stones, count them on a badge, and go when they are full.
class CollectingObject : public MultiTile {
 public:
  using MultiTile::MultiTile;
  void animateDone();  // it stays hidden from then on
  void destroy() override;

 protected:
  struct Look {
    std::string picture, takeMovie, doneMovie;
  };
  void addLook(const Look& look);
  void addBadge(Point place, int count);  // design units
  void showCount(int count);
  void animateTake();

 private:
  void endTake();
  void endDone() { setShouldDestroy(true); }

  Ref<Node> picture_;
  Ref<Movie> take_;
  std::string doneMovie_;
  Ref<SomeCounter> badge_;
};
