#pragma once

// What the player has spent in one attempt at a level.
struct StatisticData {
  // Extra moves bought: in all, and at the first, second, third and any later offer.
  int continuesUsed = 0;
  int continues_one = 0, continues_two = 0, continues_three = 0, continues_next = 0;
  // Boosters of the panel.
  int Boost_DesigRomb = 0, Boost_DesigPlus = 0, Boost_DesigTriang = 0;
  int Boost_Color = 0, Boost_Painter = 0, Boost_ICE = 0;
  // Boosters put on the board at the start, or with extra moves.
  int bomb_popBomb = 0, bomb_arrowBombHor = 0, bomb_arrowBombVert = 0, bomb_crossBomb = 0, bomb_colorBomb = 0;
};
