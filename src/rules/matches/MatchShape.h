#pragma once
#include <optional>
#include <span>

#include "rules/grid/BoardCells.h"
#include "rules/matches/MatchFormData.h"

// The heaviest shape that stones of the match form; at a weight of 4 a line comes before a square.
std::optional<MatchFormData> findShape(const BoardCells& board, std::span<const Cell> match);
