#pragma once
#include "board/BoardFrame.h"
#include "board/PieceView.h"
#include "platform/display/Image.h"
#include "rules/grid/BackTileBase.h"

// What is seen under a stone: the checker, chocolate, a colour platform or a conveyor.
// Made by make<BackTile>(), then setParams() or TileFactory::setBackCode(), then init().
class BackTile : public PieceView, public BackTileBase {
 public:
  void init(int x, int y, bool isAdd = true) override;
  void setColorToChange(int color) override;
  static Colour platformTint(int color);

  // Added to what it puts into the level's frame view. Without it the tile draws no frame.
  std::optional<Point> batchOffset;
  void setFrame(const FramePattern& pattern);

  Ref<Node> displayObj() const;  // the checker picture, or the sprite of a conveyor
  double breakAlpha() const;     // of the chocolate; 1 without any
  void setBreakAlpha(double alpha);

  // The belt of a conveyor runs for one step, and rests again.
  void activate();
  void deactivate();

  void crush(bool par = false) override;
  void destroy() override;

 private:
  void addChecker();
  void drawPlatform();
  void drawChocolate();
  void updateSpecialGraphics() override;
  std::string beltLabel(const char* prefix) const;

  Ref<Image> tileImage_;
  Ref<Movie> belt_, sparkles_;
  Ref<Node> chocolate_, platform_;
};

// The shown tile that the grid holds; none for none, and for a tile that is only data.
inline Ref<BackTile> shown(const Ref<BackTileBase>& tile) {
  return std::dynamic_pointer_cast<BackTile>(tile);
}
