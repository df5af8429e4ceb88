/*
 * Checks readZip() with archives made by zipOf(): entries come back whole and in their order, and
 * damaged or far too large archives end in a ZipError.
 */
#include "platform/data/Zip.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ZipFile.h"

namespace {

TEST(Zip, GivesEntriesInTheirOrder) {
  const std::string long_(100000, 'x');
  const auto entries =
      readZip(zipOf({{"z/library.json", long_}, {"../a.png", "stored", ZIP_CM_STORE}, {"empty", ""}}));
  ASSERT_EQ(entries.size(), 3);
  EXPECT_EQ(entries[0].name, "z/library.json");
  EXPECT_EQ(std::string(entries[0].bytes.begin(), entries[0].bytes.end()), long_);
  EXPECT_EQ(entries[1].bytes.size(), 6);
  EXPECT_EQ(entries[2].name, "empty");
}

TEST(Zip, RefusesDamageAndBombs) {
  const Bytes sound = zipOf({{"a", "some text", ZIP_CM_STORE}});
  Bytes changed = sound;
  // The local header takes 30 bytes and the name "a" one, so the text starts at byte 31.
  changed[32] ^= 1;  // inside the text, so that only its checksum tells
  // The closing record of an archive is 22 bytes long, so this cuts into it.
  const Bytes cut(sound.begin(), sound.end() - 8);
  // Two entries of 33 MB each make 66 MB unpacked, while zeros pack into very little.
  const std::string half(33 << 20, '\0');
  const std::pair<Bytes, const char*> cases[] = {
      {{}, ""}, {cut, ""}, {changed, "CRC"}, {zipOf({{"a", half}, {"b", half}}), "too much data"}};
  // An empty reason is part of any message, so there only the kind of the error counts.
  for (const auto& [bytes, reason] : cases) {
    try {
      readZip(bytes);
      ADD_FAILURE() << "an archive of " << bytes.size() << " bytes was read";
    } catch (const ZipError& error) {
      EXPECT_THAT(error.what(), testing::HasSubstr(reason));
    }
  }
}

}  // namespace
