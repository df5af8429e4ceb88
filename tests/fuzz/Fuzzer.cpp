#include <cstdio>
#include <cstdlib>

#include "fuzz/Readers.h"

// Called by the fuzzer with one input after another, for the format that the environment names.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  static const auto reader = [] {
    const char* format = std::getenv("FORMAT");
    const auto found = outsideReaders().find(format ? format : "");
    if (found != outsideReaders().end()) return found->second;
    std::fputs("Set FORMAT to one of the folders in tests/fuzz/inputs\n", stderr);
    std::exit(1);
  }();
  reader(Bytes(data, data + size));
  return 0;
}
