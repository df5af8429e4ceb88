#pragma once
#include <array>

#include "board/PieceView.h"
#include "rules/grid/StoneBase.h"
#include "rules/matches/TurnInfo.h"

class SomeCounter;

// A stone as it is seen and touched. This base has no picture of its own; the kinds add theirs.
// The grid runs ahead: `col` and `row` already name the cell that a motion leads to.
class Stone : public PieceView, public StoneBase {
 public:
  // A stone of the type's kind with its cell set, ready for its counters and init(); none for a type
  // without a kind.
  static Ref<Stone> create(int type, int col, int row);
  void init(int x, int y, bool isAdd = true) override;

  using Swipe = std::array<TurnInfo, 2>;  // this stone, then its neighbour
  EventSender onClickStoneEvent{this};    // const TurnInfo&
  EventSender onSwipe{this};              // const Swipe&
  EventSender onMoveEnd{this};

  Ref<Container> displayObj() const;  // its content; for a cell of an object, that of the object or none
  Cell getOldColRow() const;          // the cell under its picture

  // --- motion. Swaps and moves do nothing while it is `moving`, and end in onMoveEnd.
  void swapTileDefault(bool isUpperTile = false);
  void swapTileSpecial(bool isSecStone = false);  // the first slides under the second, which swells
  void moveStone(double delay = 0, bool isForCreate = false);
  void smallMoveStoneVert();  // the bounce of a landing
  void resetTilePositions();
  double getTileMoveSpeed() const;  // cells between its picture and its cell
  double getAnimDelayNextTile() const;
  double getHorizontalyDelay() const;

  // --- removal. It ends in the request to be destroyed; the caller empties the cell.
  void hide() override;                   // while its picture flies elsewhere
  void crush(bool par = false) override;  // par: stays linked to its neighbours
  virtual void sockRemove() { hide(); }   // it has arrived in a sock
  void destroy() override;

 protected:
  virtual void addStoneGraphics() {}
  virtual void addAdditionGraphics();  // the editor's mark of a fixed stone
  void updateSpecialGraphics() override;
  virtual void animateAppearance() {}
  virtual void endCrush();

  void setPicture(Ref<Node> picture);       // one cell large, below everything else
  void setOwnPicture();                     // the icon of its type
  Ref<Movie> showInstead(Ref<Movie> look);  // hides the picture; lock, bubble and badge stay on top
  // The first steps of every crush. False: it is crushed already.
  bool beginCrush(bool par);
  void shake();
  void dropRemains(const std::string& movie);  // they fall off the stage
  void addHitScore(int points);

  Ref<Node> stoneMc_;

 private:
  void mousePressHandler();
  void mouseClickHandler();
  void mouseSwipeHandler(Object* sprite, const char* side);
  bool isOtherStoneSelected();
  TurnInfo turnInfo() const { return {col, row, type}; }

  bool beginMove();
  void endMove();
  void endBounce();

  void breakLock();
  Ref<Node> makeOverlay();
  void setTileCounterAndAnimate();
  void hideTileCounter();

  Ref<Node> overlay_;   // lock or bubble
  int shownLocks_ = 0;  // 0: the overlay, if any, is a bubble
  Ref<SomeCounter> badge_;
};

// The shown stone that the grid holds; none for none, and for a stone that is only data.
inline Ref<Stone> shown(const Ref<StoneBase>& stone) { return std::dynamic_pointer_cast<Stone>(stone); }
// The same when it is of that kind: shown<StoneChest>(stone).
template <class Kind>
Ref<Kind> shown(const Ref<StoneBase>& stone) {
  return std::dynamic_pointer_cast<Kind>(stone);
}
