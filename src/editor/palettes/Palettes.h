/*
 * Each constructor hands the base its header, the header's middle, the width and the columns' left
 * edges; the base's build then calls createTools. The column count caps the tools at three per
 * column.
 */
#pragma once
#include "editor/palettes/BaseElementPanel.h"

// The four palettes. Each is made from its left edge on the strip and from who hears of a chosen tool.

class FrontFixedTilesPanel : public BaseElementPanel {
 public:
  // A tool is 90 wide, half of 180, so columns 100 apart leave gaps of 10.
  FrontFixedTilesPanel(double x, Callback onActivate)
      : BaseElementPanel(x, std::move(onActivate), {"Fixed", 100, 610, {10, 110, 210, 310, 410}}) {}
  void createTools() override;
};

class BackTilesPanel : public BaseElementPanel {
 public:
  BackTilesPanel(double x, Callback onActivate)
      : BaseElementPanel(x, std::move(onActivate),
                         {"Backgrounds", 145, 810, {10, 105, 200, 300, 400, 500, 600, 700}}) {}
  void createTools() override;
};

class BoostersTilesPanel : public BaseElementPanel {
 public:
  // Sets its own frame colour; the other three fall back to the white default.
  BoostersTilesPanel(double x, Callback onActivate)
      : BaseElementPanel(x, std::move(onActivate), {"Boosters", 105, 210, {10, 105}, 0xFFCCFF}) {}
  void createTools() override;
};

class OtherTilesPanel : public BaseElementPanel {
 public:
  OtherTilesPanel(double x, Callback onActivate)
      : BaseElementPanel(x, std::move(onActivate), {"Other tiles", 200, 600, {10, 105, 200, 295, 390}}) {}
  void createTools() override;
};
