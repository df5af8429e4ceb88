#pragma once
#include "motion/Pen.h"

// What would fail, or look wrong, in the game: said now, with file and line.
void checkMovies(const std::vector<Movie>& movies, const std::vector<MovieName>& listed,
                 const PictureSize& sizeOf, Report& report);
