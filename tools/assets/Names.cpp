/*
 * Reads the tab-separated lists of pictures, movies and sounds into typed records. Each reader
 * gets its rows from readTable, which drops the heading and checks the column count, and then
 * takes the cells by position, so the order of the columns is a contract between lists and code.
 * The place of a row goes into its record and into the faults thrown here, so that a mistake is
 * told with its line.
 */
#include "Names.h"

#include <cmath>
#include <map>

namespace {

constexpr double framesPerSecond = 60;

// The index is not checked, so a list needs at least as many columns as its reader asks for.
struct Row {
  Place place;
  std::vector<std::string> cells;
  const std::string& operator[](std::size_t i) const { return cells[i]; }
};

// Tab-separated; the first line names the columns.
std::vector<Row> readTable(const fs::path& file) {
  std::vector<Row> rows;
  int line = 0;
  std::size_t columns = 0;
  for (const std::string& text : split(readFile(file), '\n')) {
    // Counted before empty lines are skipped, so the number is the one an editor shows.
    const Place place{file.string(), ++line};
    if (text.empty()) continue;
    Row row{place, split(text, '\t')};
    // No columns yet means no heading yet: the first line that is not empty becomes it and is not
    // returned.
    if (columns == 0) {
      columns = row.cells.size();
      continue;
    }
    // A lost or doubled tab would otherwise move values into the wrong fields.
    if (row.cells.size() != columns)
      throw Fault(place, "this line has not the " + std::to_string(columns) + " columns of the first");
    rows.push_back(std::move(row));
  }
  return rows;
}

struct ListedSize {
  Size size;
  bool widthFree = false, heightFree = false;
};

// "152x~60"; "-" for none.
ListedSize readSize(const std::string& text, const Place& place) {
  ListedSize listed;
  // Leaves 0 x 0 with neither side free.
  if (text == "-") return listed;
  const auto parts = split(text, 'x');
  if (parts.size() != 2) throw Fault(place, "a size is written like 152x~60");
  // "~60" gives 60 and sets the flag, "152" gives 152 and clears it.
  const auto number = [](const std::string& part, bool& isFree) {
    isFree = part.starts_with('~');
    return std::stod(part.substr(isFree ? 1 : 0));
  };
  listed.size.width = number(parts[0], listed.widthFree);
  listed.size.height = number(parts[1], listed.heightFree);
  return listed;
}

// "min 2f max 0.5s", "exact", "full"
void readLimits(const std::string& text, MovieName& movie) {
  // Copies the frame count, so movie.frames must be set before this is called.
  if (text == "exact") movie.minFrames = movie.maxFrames = movie.frames;
  const auto parts = words(text);
  movie.isFull = text.ends_with("full");
  // Words are taken in pairs of name and limit; a single last word such as "full" has no partner
  // and is passed over.
  for (std::size_t i = 0; i + 1 < parts.size(); i += 2) {
    const std::string& limit = parts[i + 1];
    // stod stops at the unit: "0.5s" gives 0.5 * 60 = 30 frames, "2f" gives 2. As a maximum,
    // "0.5s" then allows 31 frames.
    const double frames = std::stod(limit) * (limit.ends_with('s') ? framesPerSecond : 1);
    // The small term absorbs rounding: 18.0000000001 stays 18, where ceil alone would give 19.
    if (parts[i] == "min") movie.minFrames = int(std::ceil(frames - 1e-6));
    // A movie of n frames ends after n - 1 of them.
    if (parts[i] == "max") movie.maxFrames = int(std::floor(frames + 1e-6)) + (limit.ends_with('s') ? 1 : 0);
  }
}

std::vector<Label> readLabels(const std::string& text, const Place& place) {
  std::vector<Label> labels;
  if (text == "-") return labels;
  for (const std::string& part : split(text, ';')) {
    // The last @ counts, so a name may hold one itself: "a@b@12" is the label "a@b" at frame 12.
    const auto at = part.rfind('@');
    if (at == std::string::npos) throw Fault(place, "a label is written like name@frame");
    labels.push_back({trimmed(part.substr(0, at)), std::stoi(part.substr(at + 1))});
  }
  return labels;
}

}  // namespace

MovieKind movieKind(const std::string& word, const Place& place) {
  static const std::map<std::string, MovieKind> kinds{{"plain", MovieKind::plain},
                                                      {"static", MovieKind::isStatic},
                                                      {"sample", MovieKind::sample},
                                                      {"path", MovieKind::path},
                                                      {"icon", MovieKind::icon}};
  const auto found = kinds.find(word);
  if (found == kinds.end()) throw Fault(place, "'" + word + "' is no kind of movie");
  return found->second;
}

std::vector<PictureName> readPictureNames(const fs::path& file) {
  std::vector<PictureName> names;
  for (const Row& row : readTable(file)) {
    const ListedSize listed = readSize(row[2], row.place);
    PictureName picture{row.place, row[0], row[1], listed.size, listed.widthFree, listed.heightFree};
    // Rules can be combined, as in "half white". A "-" has no effect, and an unknown word throws,
    // so that a typing error is not passed over.
    for (const std::string& rule : words(row[3])) {
      if (rule == "half")
        picture.mayBeHalf = true;
      else if (rule == "white")
        picture.isWhite = true;
      else if (rule == "left")
        picture.isLeftHalf = true;
      else if (rule != "-")
        throw Fault(row.place, "unknown rule '" + rule + "'");
    }
    names.push_back(std::move(picture));
  }
  return names;
}

std::vector<MovieName> readMovieNames(const fs::path& file) {
  std::vector<MovieName> names;
  for (const Row& row : readTable(file)) {
    MovieName movie{.place = row.place,
                    .library = row[0],
                    .symbol = row[1],
                    .kind = movieKind(row[2], row.place),
                    .frames = std::stoi(row[3])};
    // Comes after the frames were read, because "exact" copies them.
    readLimits(row[4], movie);
    if (row[5].starts_with('=')) {  // the labels of another movie
      // Only rows already read are searched, so the other movie must stand higher in the list. The
      // symbol alone is compared, and without a match the labels stay empty.
      for (const MovieName& other : names)
        if (other.symbol == row[5].substr(1)) movie.labels = other.labels;
    } else {
      movie.labels = readLabels(row[5], row.place);
    }
    // With any other number of words the defaults 0 and -1 stay, which is an empty range.
    if (const auto levels = words(row[6]); levels.size() == 4) {  // "levels 1 to 11"
      movie.firstLevel = std::stoi(levels[1]);
      movie.lastLevel = std::stoi(levels[3]);
    }
    movie.origin = row[7];
    // A ~ is accepted here, but only the numbers are kept.
    movie.size = readSize(row[8], row.place).size;
    names.push_back(std::move(movie));
  }
  return names;
}

// "0.4 s; soft whoosh", "60 to 120 s loop; calm"
std::vector<SoundName> readSoundNames(const fs::path& file) {
  std::vector<SoundName> names;
  for (const Row& row : readTable(file)) {
    // Both ends start as the first number: "0.4 s" gives 0.4 to 0.4, and "60 to 120 s loop" then
    // raises the longest to 120.
    SoundName name{row.place, row[0], std::stod(row[2]), std::stod(row[2])};
    if (const auto parts = words(row[2]); parts[1] == "to") name.longest = std::stod(parts[2]);
    names.push_back(std::move(name));
  }
  return names;
}
