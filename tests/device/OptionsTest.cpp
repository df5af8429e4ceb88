/*
 * Feeds bad command line values, touch list paths and an empty picture to the device code and
 * expects each to be refused with an Error or a false result.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "platform/device/Driver.h"
#include "platform/device/Options.h"
#include "platform/device/TouchScript.h"
#include "support/TempFolder.h"

using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(OptionsTest, SenselessValuesAreRefusedByTheirName) {
  std::pair<std::string, std::string> cases[] = {
      {"--size", "1x1"}, {"--size", "99999x99999"}, {"--size", "640"}, {"--dpi", "nan"},
      {"--dpi", "inf"},  {"--picture", ""},         {"--touches", ""}, {"--steps", "0"}};
  for (auto& [option, value] : cases) {
    // data() gives a writable char* only on a string that is not const, hence the plain auto&
    // above.
    char* const arguments[] = {option.data(), value.data()};
    EXPECT_THAT([&] { Options::read(arguments); }, ThrowsMessage<Error>(HasSubstr(option))) << value;
  }
}

TEST(OptionsTest, AFolderIsNoListOfTouches) {
  const TempFolder folder;
  EXPECT_THROW(TouchScript{folder.path()}, Error);
  EXPECT_THROW(TouchScript{folder.path() + "/none"}, Error);
}

TEST(OptionsTest, APictureThatCannotBeWrittenLeavesTheOldOne) {
  const TempFolder folder;
  const std::string path = folder.path() + "/game.png";
  std::ofstream(path) << "old";
  // The stream above is a temporary that closes at its semicolon, so "old" is on disk before the
  // empty picture is refused.
  EXPECT_FALSE(writePng({}, path));
  std::string content;
  std::ifstream(path) >> content;
  EXPECT_EQ(content, "old");
}
