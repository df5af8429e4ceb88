#pragma once
#include "board/PieceView.h"
#include "rules/grid/BaseMultiTile.h"

// An object over several cells as it is seen: one picture over its stones, which are invisible.
// When it is made, it takes the stones of its type that stand on its cells.
class MultiTile : public PieceView, public BaseMultiTile {
 public:
  explicit MultiTile(const SpecialElemsTask& record) : BaseMultiTile(record) {}
  // The basket, sock or soda machine of a record; none for any other type.
  static Ref<MultiTile> create(const SpecialElemsTask& record);
  void build() override { addTilesToObject(); }
  // (x, y) is the middle of its top left cell; the content stands on that cell's corner.
  void init(int x, int y, bool isAdd = true) override;

  EventSender onClickStoneEvent{this};  // const TurnInfo&, of its top left cell
  bool isGotoTask = false;              // its flight to the goals has begun

  Point getPositionGlobal() const override;  // the middle of its top left cell
  virtual bool isTasksFinished() const { return false; }
  bool deleteIfFinished();  // its stones leave the board
  void destroy() override;

 protected:
  virtual void addGraphics() = 0;
  [[noreturn]] static void refuseDimensions();

 private:
  void onPressed();
};

// The shown object behind a plain one; none for none.
inline Ref<MultiTile> shown(const Ref<BaseMultiTile>& object) {
  return std::dynamic_pointer_cast<MultiTile>(object);
}
