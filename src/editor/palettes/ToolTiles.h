/*
 * Describes each tool by its class and one number, from which the picture, the letter and the
 * getters are derived. Some kinds override tileId to name a tile directly; the locks, breakable
 * backs, cookies, arrows, bombs, colour platforms, conveyors and the hole inherit TILE_EMPTY, so
 * their id doesn't tell them from the empty cell and the class must be looked at as well.
 */
#pragma once
#include "editor/palettes/EditorPanel.h"
#include "editor/palettes/MovingPlatformCreator.h"
#include "rules/levels/TilesInfo.h"

// The kinds of tools. Each is a picture and at most one number.

// The empty cell, and the base of all others.
class EmptyElementPanel : public EditorPanel {
 public:
  explicit EmptyElementPanel(Point position, int value = 0) : EditorPanel(position), value_(value) {}
  int tileId() const override { return TilesInfo::TILE_EMPTY; }

 protected:
  Ref<Node> picture() override;
  // Its meaning belongs to the subclass: a tile id, a count from 1, a size or a direction's index.
  // Being const, it can't drift from the picture drawn at build.
  const int value_;
};

// A fixed candy of a colour, or a random one.
class TilesElementPanel : public EmptyElementPanel {
 public:
  using EmptyElementPanel::EmptyElementPanel;
  int tileId() const override { return value_; }
  bool isFixed() const { return value_ != TilesInfo::TILE_RAND; }
  Ref<Node> picture() override;
  std::string letter() const override { return isFixed() ? "f" : "?"; }
};

// A fixed stone of any other type, a basket or a bubble.
class OtherTilesElementPanel : public EmptyElementPanel {
 public:
  using EmptyElementPanel::EmptyElementPanel;
  int tileId() const override { return value_; }
  Ref<Node> picture() override;
};

class SockElementPanel : public EmptyElementPanel {
 public:
  using EmptyElementPanel::EmptyElementPanel;
  int tileId() const override { return TilesInfo::TILE_SOCK; }
  int sockType() const { return value_; }  // 1 to 3
  Ref<Node> picture() override;
  // 1 gives S, 2 M and 3 L; the braces make a string of that one character. Another number would
  // index outside the letters.
  std::string letter() const override { return {"SML"[value_ - 1]}; }
};

class SodaElementPanel : public EmptyElementPanel {
 public:
  using EmptyElementPanel::EmptyElementPanel;
  int tileId() const override {
    // Any number but 0 counts as large, here and in letter().
    return value_ ? TilesInfo::TILE_SODA_BIG_MACHINE : TilesInfo::TILE_SODA_MACHINE;
  }
  int getSodaType() const { return value_; }  // 0 small, 1 large
  Ref<Node> picture() override;
  std::string letter() const override { return value_ ? "M" : "S"; }
};

class LockElementPanel : public EmptyElementPanel {
 public:
  using EmptyElementPanel::EmptyElementPanel;
  int getLockCount() const { return value_; }
  Ref<Node> picture() override;
  std::string letter() const override { return std::to_string(value_); }
};

class BackBreakeElementPanel : public EmptyElementPanel {
 public:
  using EmptyElementPanel::EmptyElementPanel;
  int getBreakeCount() const { return value_; }
  Ref<Node> picture() override;
  std::string letter() const override { return std::to_string(value_); }
};

// Made from its layers.
class CookiesElementPanel : public EmptyElementPanel {
 public:
  using EmptyElementPanel::EmptyElementPanel;
  // Three layers give TILE_COOKIES_ONE + 2, so the ids must run on by layer.
  int getCookiesId() const { return TilesInfo::TILE_COOKIES_ONE + value_ - 1; }
  Ref<Node> picture() override;
  std::string letter() const override { return std::to_string(value_); }
};

// An arrow, the cross or the colour killer.
class ArrowBombElementPanel : public EmptyElementPanel {
 public:
  using EmptyElementPanel::EmptyElementPanel;
  // Returned apart from tileId, which stays TILE_EMPTY for this kind.
  int getArrowId() const { return value_; }
  Ref<Node> picture() override;
};

class BombElementPanel : public EmptyElementPanel {
 public:
  using EmptyElementPanel::EmptyElementPanel;
  Ref<Node> picture() override;
};

// A colour platform.
class BackColorChangeElementPanel : public EmptyElementPanel {
 public:
  using EmptyElementPanel::EmptyElementPanel;
  int colorChangeType() const { return value_; }
  Ref<Node> picture() override;
};

// A conveyor.
class MovingPlatformElementPanel : public EmptyElementPanel {
 public:
  MovingPlatformElementPanel(Point position, std::string_view direction);
  // at() throws for the index 4 that an unknown direction gets.
  std::string getDirection() const { return MovingPlatformCreator::DIRECTIONS.at(value_); }
  // Right has index 2 and so gives BACK_MOVING_LEFT + 2; reordering DIRECTIONS would change the
  // type returned.
  int getTypeByDirection() const { return TilesInfo::BACK_MOVING_LEFT + value_; }
  Ref<Node> picture() override;
};

class HoleElementPanel : public EmptyElementPanel {
 public:
  using EmptyElementPanel::EmptyElementPanel;
  Ref<Node> picture() override;
  void elementButton() override;  // acts at the very press
};
