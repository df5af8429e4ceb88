#pragma once
#include "actions/PointDirData.h"
#include "actions/boosters/DirectArrowAction.h"

// The one fast ray of two crosses: runs through all their lines, so that no cell is hit twice.
class MegaCrossAction : public DirectArrowAction {
 public:
  explicit MegaCrossAction(const std::vector<PointDirData>& lines)
      : DirectArrowAction(legsOf(lines), STEP_TIME) {}

 private:
  static constexpr double STEP_TIME = 0.0001;  // seconds: one cell a frame

  static std::vector<Leg> legsOf(const std::vector<PointDirData>& lines) {
    std::vector<Leg> legs;
    for (const auto& [col, row, dir] : lines) {
      const bool isVertical = dir == PointDirData::Dir::vert;
      legs.push_back({{col, row}, isVertical ? DIR_UP : DIR_LEFT});
      legs.push_back({{col, row}, isVertical ? DIR_DOWN : DIR_RIGHT});
    }
    return legs;
  }
};
