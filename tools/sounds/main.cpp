// Makes all sounds and music from the recipes and scores in assets/sounds: docs/assets.md.
#include <iostream>

#include "Sounds.h"

int main(int count, char** arguments) try {
  if (count != 4) {
    std::cerr << "usage: sound_builder SOURCES CONTENT CODE\n";
    return 2;
  }
  Report report;
  Output output(arguments[2], "sounds.txt");
  makeSounds(arguments[1], arguments[3], output, report);
  report.printFaults();
  return report.hasFaults() ? 1 : 0;
} catch (const Fault& fault) {
  std::cerr << fault.place.file << ':' << fault.place.line << ": error: " << fault.what() << '\n';
  return 1;
} catch (const std::exception& error) {
  std::cerr << "sound_builder: " << error.what() << '\n';
  return 1;
}
