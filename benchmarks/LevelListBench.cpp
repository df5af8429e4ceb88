/*
 * Measures how long the game's configuration takes to read a full level list. The text is written
 * before the clock starts, while its parsing is handed to init() as a callback.
 */
#include "Bench.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"

namespace {

// Repeats one code over a board of 8 rows with 9 columns. The first code stands before the loop so
// that no comma leads the row: code 61 gives eight elements, each with nine times 61 between
// commas.
std::string grid(const std::string& tag, const std::string& code) {
  std::string row = "<" + tag + ">" + code;
  for (int col = 1; col < 9; ++col) row += "," + code;
  row += "</" + tag + ">";
  std::string rows;
  for (int i = 0; i < 8; ++i) rows += row;
  return rows;
}

// A full list of the largest levels, as it is downloaded.
std::string levelList() {
  std::string list = "<data>";
  for (int num = 1; num <= AppData::LEVEL_COUNT; ++num)
    list += "<level num=\"" + std::to_string(num) +
            "\" moveCount=\"20\" difficult=\"1\" pointsToOneStar=\"100\" colors=\"1,2,3,4,5,6\" "
            "percents=\"100,150\" elementTasks=\"1:9:0,2:9:1,61:9:2\" columnColors=\"0:1,2,3;1:1,2,3;\">" +
            grid("row", "0") + grid("back_row", "61") + grid("spec_row", "51") + "</level>";
  return list + "</data>";
}

const Bench levels("level list", [] {
  const std::string text = levelList();
  const auto data = make<AppData>();
  const auto config = make<GamePlayConfig>();
  const double time = milliseconds([&] { config->init(data, [&] { return XmlDocument::parse(text); }); });
  figure("level list of 280", time, "ms");
});

}  // namespace
