#pragma once
#include <string>

#include "framework/View.h"

class Movie;
class MSprite;

// What everything that is shown on the board has alike: a sprite on a layer of the level, the press
// highlight, and the ways to make art for a cell. Outside play (editor, previews) pieces are still pictures.
class PieceView : public View {
 public:
  // Where the sprite stands on its layer, in whole stage units.
  int x() const;
  int y() const;
  void setX(double x);
  void setY(double y);
  int layer() const { return layer_; }  // for getLayer() of LevelLayers

  void lightOn();  // only in a played level, while no move is resolved
  void lightOff();

  // The middle of the piece and the top left corner of its cell, among the level's layers. A destroyed
  // piece answers where it last stood.
  virtual Point getPositionGlobal() const;
  Point getPositionGlobal_Offset() const;
  static Point getPositionInGrid(int col, int row);  // the middle of a cell on the tile layer

  void destroy() override;

  static bool isInPlay();  // a level is shown and the editor is not

 protected:
  // A splinter that is thrown off a piece. Its place counts from the cell's corner, in design units.
  struct Debris {
    const char* texture;
    Point place;
    double degrees = 0;
    double extraScale = 0;  // on top of the piece scale
    bool isScaled = true;   // false: as drawn, whatever the size of the cell
  };

  PieceView();
  static int cellSize();
  static double halfCell() { return cellSize() / 2.0; }
  static double pieceScale();  // makes art of one cell as large as a cell of this board
  static Clock& levelClock();  // the main clock outside a level

  // Makes the content, with the middle of its first cell at (x, y); with isAdd on its layer. Pictures go
  // into it from the cell's top left corner.
  enum class Anchor { middle, corner };  // what stands at its position, and what it grows around
  void createSprite(int x, int y, bool isAdd, Anchor anchor, bool isTouchable);
  // A movie for this cell size, on top of the sprite and on no clock. It stands on its first frame.
  Ref<Movie> addMovie(const std::string& symbol, Callback onEnd = {});
  static void replay(const Ref<Movie>& movie);  // shows it and plays it once from its start
  static void rewind(Movie& movie);             // and takes it off the clock
  // The same, running on the level's clock: once, or for ever.
  Ref<Movie> playMovie(const std::string& symbol, Callback onEnd = {});
  Ref<Movie> loopMovie(const std::string& symbol);
  template <class T>
  static void release(Ref<T>& picture) {
    if (picture) std::exchange(picture, nullptr)->dispose();
  }
  void addEmptyMark();  // the editor's pale square on a cell without a piece
  void throwDebris(std::initializer_list<Debris> pieces) const;

  Ref<MSprite> sprite_;  // the content; stays, empty, when the piece is destroyed
  int layer_;

 private:
  Point place_;  // while there is no sprite
};
