#pragma once
#include "rules/grid/ObjectBasic.h"
#include "rules/grid/StoneBase.h"
#include "rules/levels/SpecialElemsTask.h"

// An object over several cells, without its picture. Its stones lie on the board and carry its id.
class BaseMultiTile : public ObjectBasic {
 public:
  explicit BaseMultiTile(const SpecialElemsTask& record);

  const int id, index;
  const int col, row;
  const int dimWidth, dimHeight;
  const Stones& tiles() const { return tiles_; }

  void addTilesToObject();  // takes the stones of its type that stand on its cells
  virtual bool isHaveTypeInTasks(int /*type*/) const { return false; }

 private:
  Stones tiles_;
};
