#pragma once
#include <string>
#include <vector>

// What the build made, as its builders noted it beside the content.
struct ContentList {
  struct File {
    std::string path;
    unsigned long checksum = 0;  // CRC-32
  };
  std::vector<File> files;
  std::vector<std::string> missingNotes;

  static ContentList read();
  // One line for each file that is missing, or is not what the build made.
  std::vector<std::string> faults() const;
};
