#pragma once
#include "board/PieceView.h"
#include "rules/grid/ObjectBasic.h"

// The pipe under a column through which nuts leave the board.
class NutsTube : public PieceView, public ObjectBasic {
 public:
  NutsTube(int column, int rowBelowBoard) : col(column), row(rowBelowBoard) {}
  const int col, row;

  void init(int x, int y, bool isAdd = true) override;
  void animateNut();
  void destroy() override;

 private:
  void rest();

  Ref<Container> still_;
  Ref<Movie> take_;
};
