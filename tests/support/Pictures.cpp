/*
 * Writes single pictures of the running game, or a strip with several frames on one sheet. An
 * empty path means that nothing is wanted; the frames are stepped all the same, so a test runs
 * alike with and without pictures.
 */
#include "support/Pictures.h"

#include <algorithm>
#include <filesystem>

#include "platform/device/Driver.h"

namespace {

constexpr int STRIP_COLUMNS = 6, STRIP_SHRINK = 2;

// Empty when no pictures are wanted.
std::string pathOf(const std::string& name) {
  const char* folder = std::getenv("PICTURES");
  if (!folder) return {};
  std::filesystem::create_directories(folder);
  return std::string(folder) + '/' + name + ".png";
}

Picture sheetOf(const std::vector<Picture>& frames) {
  const int count = int(frames.size()), columns = std::min(count, STRIP_COLUMNS);
  const int width = frames[0].width / STRIP_SHRINK, height = frames[0].height / STRIP_SHRINK;
  // Rows are rounded up: 8 frames in 6 columns need (8 + 5) / 6 = 2.
  Picture sheet{columns * width, (count + columns - 1) / columns * height, {}};
  sheet.pixels.resize(4u * sheet.width * sheet.height);
  for (int i = 0; i < count; ++i) {
    for (int y = 0; y < height; ++y) {
      for (int x = 0; x < width; ++x) {
        // Takes the top left pixel of each 2 x 2 block. Frame 7 of 8 goes to row 7 / 6 = 1 and
        // column 7 % 6 = 1 of the sheet.
        const int from = STRIP_SHRINK * (y * frames[i].width + x);
        const int to = (i / columns * height + y) * sheet.width + i % columns * width + x;
        std::copy_n(&frames[i].pixels[4 * from], 4, &sheet.pixels[4 * to]);
      }
    }
  }
  return sheet;
}

}  // namespace

bool Pictures::areWanted() { return std::getenv("PICTURES") != nullptr; }

void Pictures::take(Driver& driver, const std::string& name) {
  if (const std::string path = pathOf(name); !path.empty()) driver.picture(path);
}

void Pictures::strip(Driver& driver, const std::string& name, int count, int every) {
  const std::string path = pathOf(name);
  std::vector<Picture> frames;
  for (int i = 0; i < count; ++i) {
    driver.step(every);
    if (!path.empty()) frames.push_back(driver.picture());
  }
  // Also keeps a count of 0 away from sheetOf(), which needs a first frame.
  if (!frames.empty()) writePng(sheetOf(frames), path);
}
