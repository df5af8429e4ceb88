#pragma once
#include <string>

// Cuts toward zero and wraps at 32 bits; not-a-number and infinite give 0.
int toInt(double value);
double roundHalfUp(double value);
// The fewest digits that read back the same, without exponent.
std::string shortest(double value);
// One uniform real from 0 up to, not including, 1.
double randomReal();
void seedRandom(unsigned long long seed);
