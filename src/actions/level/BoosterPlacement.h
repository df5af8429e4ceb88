#pragma once
#include "platform/base/Callback.h"
#include "rules/levels/Cell.h"

class Movie;

// The stone of the cell goes at once; a booster drops in and stands there when the movie, which this gives,
// has ended.
Ref<Movie> placeBooster(Cell cell, int type, Callback onPlaced = {});
