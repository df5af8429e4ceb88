/*
 * Shows a cookie by its number of layers and throws crumbs when one is lost. setCookieCount()
 * swaps the picture for the remaining layers, and crush() breaks up the last.
 */
#include "board/stones/StoneCookies.h"

#include "board/ObjectsCreator.h"
#include "rules/levels/GamePlayConfig.h"

void StoneCookies::addStoneGraphics() {
  // The icon types follow one another, so 3 layers give TILE_COOKIES_ONE + 2. The count must be at
  // least 1 here.
  setPicture(ObjectsCreator::create(TilesInfo::TILE_COOKIES_ONE + cookieCount() - 1));
}

void StoneCookies::setCookieCount(int count) {
  const int before = cookieCount();
  addHitScore(GamePlayConfig::SCORE_TEN);
  Stone::setCookieCount(count);
  if (!isInited || count <= 0) return;  // the last layer stays until the crush
  addStoneGraphics();
  // Crumbs fly for the loss of exactly one layer: from 4 to 3 they do, from 4 to 2 only the
  // picture changes.
  if (count != before - 1) return;

  shake();
  if (count % 2 == 0)
    throwDebris({{.texture = "waffles_e9", .place = {0, 0}, .isScaled = false},
                 {"waffles_e11", {94, 8}},
                 {"waffles_e11", {67, 53}, 15, -0.2},
                 {"waffles_e10", {6, 73}},
                 {"waffles_e10", {74, 88}}});
  else
    throwDebris({{"waffles_e12", {18, 8}},
                 {"waffles_e7", {83, -8}, 180},
                 {"waffles_e12", {115, 90}, 15, -0.2},
                 {"waffles_e8", {6, 73}}});
}

void StoneCookies::crush(bool par) {
  if (!beginCrush(par)) return;
  throwDebris({{"waffles_e3", {0, 0}},
               {"waffles_e6", {94, 8}},
               {"waffles_e6", {37, 68}, 15, -0.2},
               {"waffles_e4", {6, 73}},
               {"waffles_e5", {74, 88}}});
  endCrush();
}
