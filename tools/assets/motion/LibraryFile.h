#pragma once
#include <set>

#include "motion/Movie.h"

// The description of an animation library, as the game reads it. `pictures` are those that movies show.
std::string describeLibrary(const std::vector<Movie>& movies, const std::set<std::string>& pictures,
                            const std::string& atlas);
