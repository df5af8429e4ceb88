// Makes all sounds and music from the recipes and scores in assets/sounds: docs/assets.md.
#include <iostream>

#include "Sounds.h"

int main(int count, char** arguments) {
  if (count != 4) {
    std::cerr << "usage: sound_builder SOURCES CONTENT CODE\n";
    return 2;
  }
  return runBuilder([&](Report& report) {
    Output output(arguments[2], "sounds.txt");
    makeSounds(arguments[1], arguments[3], output, report);
  });
}
