#pragma once
#include "rules/grid/ObjectBasic.h"
#include "rules/levels/Cell.h"
#include "rules/levels/TilesInfo.h"

// What lies under a stone, without its picture.
class BackTileBase : public ObjectBasic {
 public:
  int col = 0, row = 0;
  virtual void setParams(int backType, int newCol, int newRow);

  int breakeCount() const { return breakeCount_; }      // layers of chocolate
  void setBreakeCount(int count);                       // changes the type as well
  int colorToChange() const { return colorToChange_; }  // of a colour platform; -1 for none
  virtual void setColorToChange(int color) { colorToChange_ = color; }

  bool isMovingPlatform() const {
    return type >= TilesInfo::BACK_MOVING_LEFT && type <= TilesInfo::BACK_MOVING_DOWN;
  }
  // The step of a conveyor; (0, 0) on any other tile.
  Cell getPlatformDirection() const;

 protected:
  virtual void updateSpecialGraphics() {}
  int previousBreakeCount_ = 0;

 private:
  int breakeCount_ = 0, colorToChange_ = -1;
};
