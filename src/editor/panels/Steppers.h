#pragma once
#include "editor/panels/Stepper.h"

class TextInput;

// The level's number, which can also be typed. What is no number gives 0.
class LevelNumPanel : public Stepper {
 public:
  LevelNumPanel(Point position, int levelNum);

 private:
  void createValue() override;
  void showValue() override;
  void onTyped();
  Ref<TextInput> field_;
};

class LevelDifficultPanel : public Stepper {
 public:
  LevelDifficultPanel(Point position, int difficult);

 private:
  void showValue() override;
};

class MoveCountPanel : public Stepper {
 public:
  MoveCountPanel(Point position, int moveCount);
};

// A count of colours. The top band has no place for it: the goals dialog ticks them one by one.
class ColorCountPanel : public Stepper {
 public:
  ColorCountPanel(Point position, int colorCount);
  std::vector<int> getColorsArr() const;

 private:
  void createButtons() override;
};
