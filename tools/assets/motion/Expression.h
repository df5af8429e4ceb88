#pragma once
#include <map>
#include <string>

using Values = std::map<std::string, std::string>;

// Replaces every {...}: a name by its value, anything else by its result, with at most four decimals.
// Knows + - * / % ( ), sin and cos (degrees), sqrt, abs, floor, min, max, and noise(n), a fixed random
// number from 0 to 1. Throws std::runtime_error.
std::string filled(const std::string& text, const Values& values);
double evaluated(const std::string& expression, const Values& values);
std::string shortNumber(double number);
