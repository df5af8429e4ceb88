#pragma once
#include "motion/Movie.h"

// A plain picture that movies show until they are drawn.
inline constexpr const char* standInPicture = "stand_in";
inline constexpr Size standInSize{64, 64};

// A movie of the listed length, labels and kind whose place is marked by the plain picture.
Movie standIn(const MovieName& name);
