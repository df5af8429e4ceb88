/*
 * Starts the game on a copy of the installed content in which one file or folder is missing or cut
 * in half. The fixture makes the damage and points the game to the copy before the test body
 * creates a `PlayedGame`. The body first runs the content check, then, if the damage is meant to
 * end the game, a real start; both must name the damaged path.
 */
#include <filesystem>

#include "platform/device/ContentCheck.h"
#include "support/PlayedGame.h"
#include "support/TempFolder.h"

namespace {

namespace fs = std::filesystem;
using testing::HasSubstr;

struct Damage {
  // Relative to the installed folder. The same text is looked for in the output, so it must be
  // spelled as the game prints it.
  const char* path;
  bool isCutOff = false;  // else it is gone
  bool endsTheGame = true;
};

// An installed game of the test's own, in which one file or folder is damaged.
class DamagedContentTest : public testing::TestWithParam<Damage> {
 protected:
  DamagedContentTest() {
    fs::copy(whole_, copy_.path(), fs::copy_options::recursive);
    const fs::path damaged = fs::path(copy_.path()) / GetParam().path;
    // Works for a file and for a folder, and makes room for the copy below, which would fail on an
    // existing file.
    fs::remove_all(damaged);
    if (GetParam().isCutOff) {
      fs::copy_file(fs::path(whole_) / GetParam().path, damaged);
      fs::resize_file(damaged, fs::file_size(damaged) / 2);
    }
    installed::setFolder(copy_.path());
  }
  // Runs before `copy_` is destroyed, so the game is not left pointing to a folder that is gone.
  ~DamagedContentTest() override { installed::setFolder(whole_); }

 private:
  // Read before the constructor's body changes the folder, and needed again to restore it.
  const std::string whole_ = installed::folder();
  TempFolder copy_;
};

TEST_P(DamagedContentTest, IsNamedByTheCheckAndAtTheStart) {
  PlayedGame game;
  testing::internal::CaptureStdout();
  EXPECT_FALSE(checkContent(game.driver));
  EXPECT_THAT(testing::internal::GetCapturedStdout(), HasSubstr(GetParam().path));
  // Damaged sounds and "made.txt" are named by the check, but the start is not tried with them.
  if (!GetParam().endsTheGame) return;

  PlayedGame::comeBack();
  testing::internal::CaptureStderr();
  game.start();
  // The limit keeps a game that does not end from hanging the test; the checks below fail then.
  game.driver.until([&] { return game.driver.hasEnded(); }, 600);
  EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr(GetParam().path));
  EXPECT_TRUE(program().hasFailed());
}

INSTANTIATE_TEST_SUITE_P(
    Files, DamagedContentTest,
    testing::Values(Damage{"assets/2x/common"}, Damage{"assets/2x/background/background.xml"},
                    Damage{"assets/localization.xml"}, Damage{"assets/library.json", true},
                    Damage{"assets/program/VIVavizer_COMMON_XML.xml"}, Damage{"assets/program/levels.xml"},
                    Damage{"assets/program/VIVavizer_COMMON_XML.xml", true},
                    Damage{"assets/program/levels.xml", true},
                    Damage{"assets/2x/main_menu/main_menu.png", true}, Damage{"assets/sounds", false, false},
                    Damage{"assets/sounds/BadMoveS.ogg", true, false}, Damage{"made.txt", false, false}));

}  // namespace
