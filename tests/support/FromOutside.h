#pragma once
#include <cstdlib>

// A number from the environment: for longer runs of a test, or other luck.
inline int fromOutside(const char* name, int otherwise) {
  const char* const value = std::getenv(name);
  return value ? std::atoi(value) : otherwise;
}
