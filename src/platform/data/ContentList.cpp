/*
 * Checks the installed content against the lists noted for it. read gathers the entries of two
 * lists, and faults then reads each listed file in full and compares its CRC-32.
 */
#include "platform/data/ContentList.h"

#include <zlib.h>

#include <sstream>

#include "platform/data/Storage.h"

ContentList ContentList::read() {
  ContentList list;
  for (const char* notes : {"made.txt", "sounds.txt"}) {
    const std::size_t before = list.files.size();
    const Bytes bytes = installed::read(notes).value_or(Bytes{});
    std::istringstream lines{std::string(asText(bytes))};
    File file;
    // Fields end at white space, and the first entry that doesn't fit ends the list.
    for (std::string source; lines >> source >> file.checksum >> file.path;) list.files.push_back(file);
    // A list that is empty or yields no entry counts as missing too.
    if (list.files.size() == before) list.missingNotes.push_back(notes);
  }
  return list;
}

std::vector<std::string> ContentList::faults() const {
  std::vector<std::string> lines;
  for (const std::string& notes : missingNotes) lines.push_back(notes + " is missing");
  for (const File& file : files) {
    const auto bytes = installed::read(file.path);
    if (!bytes)
      lines.push_back(file.path + " is missing");
    else if (crc32_z(0, bytes->data(), bytes->size()) != file.checksum)
      lines.push_back(file.path + " is broken");
  }
  return lines;
}
