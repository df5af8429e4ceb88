#pragma once
#include <string>

class Driver;

// PNGs for somebody to look at; written only when the environment variable PICTURES names a folder.
namespace Pictures {
bool areWanted();
void take(Driver& driver, const std::string& name);
// Steps `every` frames before each of `count` small pictures, also when nothing is written.
void strip(Driver& driver, const std::string& name, int count, int every);
}  // namespace Pictures
