/*
 * Makes the rule for nuts from the open editor's settings, counts the stones with bubbles on the
 * board and looks a rule up by type.
 */
#include "rules/levels/EditorContiniusTilesManager.h"

#include <algorithm>

#include "rules/grid/Solver.h"
#include "rules/levels/EditorBoard.h"

ContiniusTiles EditorContiniusTilesManager::createData(int tileType) {
  // Other types, and a closed editor, get a default rule.
  if (tileType != TilesInfo::TILE_NUTS_DOWN || !EditorBoard::current()) return {};
  ContiniusTiles rule = EditorBoard::current()->dropDonwObj;
  rule.type = tileType;
  // The counts start anew in the copy.
  rule.currentCount = rule.randCount = 0;
  return rule;
}

int EditorContiniusTilesManager::getBubblesCount() {
  int count = 0;
  Solver::getInstance().forEachStone([&](const Ref<StoneBase>& stone) { count += stone->bubbleCount() > 0; });
  return count;
}

std::optional<ContiniusTiles> EditorContiniusTilesManager::getTileDataByType(
    int type, const std::vector<ContiniusTiles>& data) {
  const auto found = std::ranges::find(data, type, &ContiniusTiles::type);
  if (found == data.end()) return std::nullopt;
  return *found;
}
