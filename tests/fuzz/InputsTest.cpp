#include <gtest/gtest.h>

#include <filesystem>

#include "fuzz/Readers.h"

namespace {

// Every input that once broke a reader is kept, beside a sound one of each format.
TEST(OutsideData, NoStoredInputBreaksItsReader) {
  for (const auto& [format, reader] : outsideReaders()) {
    int count = 0;
    for (const auto& file : std::filesystem::directory_iterator("tests/fuzz/inputs/" + format)) {
      SCOPED_TRACE(file.path().string());
      Bytes bytes;
      ASSERT_EQ(realFileSystem()->read(file.path().string(), bytes), FileSystem::Outcome::done);
      reader(bytes);
      ++count;
    }
    EXPECT_GT(count, 0) << format;
  }
}

}  // namespace
