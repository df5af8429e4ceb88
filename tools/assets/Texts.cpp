/*
 * Reads the game's texts from .txt files, checks them against their limits and the font, and
 * writes them as XML. In readTexts a [KEY] line opens a Text, and the language lines below it fill
 * that Text. The checks and describeTexts then work on the finished list without changing it. A
 * Text keeps its languages in the order of LANGUAGE_NAMES, so one index serves both arrays.
 * Mistakes in the form of a line go to the Report and reading goes on, so one run can show
 * several.
 */
#include "Texts.h"

#include <algorithm>
#include <set>

#include "Drawings.h"

namespace {

// Narrower than this, a text looks pinched.
constexpr double mostSqueezed = 0.7;

// A text stands on one line of its file, so a line break is written there as a backslash and an n.
// Each replacement removes one such pair, which is why searching from the start again comes to an
// end.
std::string withLineBreaks(const std::string& text) {
  std::string out = text;
  for (std::size_t i; (i = out.find("\\n")) != std::string::npos;) out.replace(i, 2, "\n");
  return out;
}

// French sets these marks apart, by a space at which the game never wraps a line.
constexpr const char* marksApart = "!?:;";
// Two bytes in UTF-8, so putting it in place of a blank makes the text one byte longer.
constexpr std::string_view firmSpace = "\u00a0";

std::string withFirmSpaces(std::string text) {
  // The search starts at 1, so text[i - 1] exists. In "Oui !" the mark is at 4; after the
  // replacement it is at 5 and is found a second time, but then a byte of the firm space stands
  // before it and the loop moves on.
  for (std::size_t i = 0; (i = text.find_first_of(marksApart, i + 1)) != std::string::npos;)
    if (text[i - 1] == ' ') text.replace(i - 1, 1, firmSpace);
  return text;
}

// Looks at bytes, not letters: a mark passes if the bytes right before it are those of firmSpace.
// A mark that opens the text is not looked at.
bool lacksFirmSpace(std::string_view text) {
  for (std::size_t i = 0; (i = text.find_first_of(marksApart, i + 1)) != std::string::npos;)
    if (!text.substr(0, i).ends_with(firmSpace)) return true;
  return false;
}

// [KEY] lines=1-3 width=504 size=88
Text readHead(const std::string& line, const Place& place) {
  const auto end = line.find(']');
  if (end == std::string::npos) throw Fault(place, "expected [KEY]");
  Text text{.place = place, .key = line.substr(1, end - 1)};
  // For lines=1-3, stoi stops at the dash and gives 1, and the part behind the dash gives 3. For
  // lines=2 there is no dash: npos + 1 wraps round to 0, the whole value is read again, and both
  // limits become 2.
  for (const auto& [name, value] : readValues(line.substr(end + 1), place)) {
    if (name == "width")
      text.width = std::stod(value);
    else if (name == "size")
      text.size = std::stod(value);
    else if (name == "lines")
      text.minLines = std::stoi(value), text.maxLines = std::stoi(value.substr(value.find('-') + 1));
    else if (name == "squeeze")
      text.isSqueezed = value != "no";
    else if (name == "on")
      text.on = value;
    else
      throw Fault(place, "unknown limit '" + name + "'");
  }
  return text;
}

// Keys end up inside a quoted attribute, so the quote must be replaced as well as & and <.
std::string escaped(const std::string& text) {
  std::string out;
  for (const char c : text) {
    if (c == '&')
      out += "&amp;";
    else if (c == '<')
      out += "&lt;";
    else if (c == '"')
      out += "&quot;";
    else
      out += c;
  }
  return out;
}

}  // namespace

std::vector<Text> readTexts(const fs::path& folder, Report& report) {
  std::vector<Text> texts;
  std::set<std::string> keys;
  for (const fs::path& file : filesIn(folder, ".txt")) {
    int number = 0;
    for (const std::string& raw : split(readFile(file), '\n')) {
      const Place place{file.string(), ++number};
      const std::string line = trimmed(raw);
      if (line.empty() || line.starts_with('#')) continue;
      try {
        if (line.starts_with('[')) {
          // The text joins the list before its key is checked. The languages below a repeated key
          // therefore fill the second text and leave the first one as it was.
          texts.push_back(readHead(line, place));
          if (!keys.insert(texts.back().key).second)
            throw Fault(place, "there are two texts '" + texts.back().key + "'");
          continue;
        }
        const auto language = std::find(LANGUAGE_NAMES.begin(), LANGUAGE_NAMES.end(), line.substr(0, 3));
        // The size is tested before line[3] is read. The shortest good line has five characters,
        // such as "fra A"; a language with nothing behind it is a fault, as trimming has taken its
        // blank.
        if (language == LANGUAGE_NAMES.end() || texts.empty() || line.size() < 5 || line[3] != ' ')
          throw Fault(place, "expected a language and its text");
        texts.back().in[std::size_t(language - LANGUAGE_NAMES.begin())] =
            withFirmSpaces(withLineBreaks(trimmed(line.substr(4))));
      } catch (const Fault& fault) {
        report.fault(fault);
      }
    }
  }
  return texts;
}

double widest(const std::string& text, const FontSheet& font) {
  double width = 0;
  for (const std::string& line : split(text, '\n')) width = std::max(width, font.width(decoded(line)));
  return width;
}

void checkTexts(const std::vector<Text>& texts, const FontSheet& font, Report& report) {
  for (const Text& text : texts)
    for (std::size_t i = 0; i < LANGUAGE_NAMES.size(); ++i) {
      // An empty string means that this language has no words yet. That is passed to the count but
      // is no fault by itself.
      const std::string& words = text.in[i];
      report.count(std::string("texts ") + LANGUAGE_NAMES[i], text.key, !words.empty());
      const auto fault = [&](const std::string& what) {
        report.fault(text.place, text.key + " in " + LANGUAGE_NAMES[i] + ": " + what);
      };
      for (const char32_t letter : decoded(words))
        if (letter != '\n' && !font.advances.contains(letter))
          fault("the font has no letter '" + encoded(letter) + "'");
      // The string_view makes this compare letters, not the addresses of two C strings.
      if (LANGUAGE_NAMES[i] == std::string_view("fra") && lacksFirmSpace(words))
        fault("a space belongs before ! ? : ;");
      // An empty text would count as one line here, so the test below leaves it out.
      const int lines = int(std::count(words.begin(), words.end(), '\n')) + 1;
      if (!words.empty() && (lines < text.minLines || lines > text.maxLines))
        fault("has " + std::to_string(lines) + " lines");
      // The game squeezes what is too wide.
      if (const double room = text.width / (widest(words, font) * text.size);
          text.width > 0 && room < (text.isSqueezed ? mostSqueezed : 1))
        fault("is too wide: " + std::to_string(int(room * 100)) + " % of it would fit");
    }
}

// Looks at the first <text> of a line. If the closing tag is not on the same line, the key runs to
// the end of the line.
void checkLessons(const fs::path& file, const std::vector<Text>& texts, Report& report) {
  constexpr std::string_view open = "<text>";
  int number = 0;
  for (const std::string& line : split(readFile(file), '\n')) {
    ++number;
    const auto start = line.find(open);
    if (start == std::string::npos) continue;
    const std::string key = line.substr(start + open.size(), line.find("</text>") - start - open.size());
    if (std::none_of(texts.begin(), texts.end(), [&](const Text& text) { return text.key == key; }))
      report.fault({file.string(), number}, "there is no text '" + key + "'");
  }
}

std::string describeTexts(const std::vector<Text>& texts) {
  std::string out = "<LocalisedText>\n";
  for (const Text& text : texts) {
    out += "  <textItem identifier=\"" + escaped(text.key) + "\">";
    // Languages without words are written too, as empty elements.
    for (std::size_t i = 0; i < LANGUAGE_NAMES.size(); ++i)
      out +=
          std::string("<") + LANGUAGE_NAMES[i] + ">" + escaped(text.in[i]) + "</" + LANGUAGE_NAMES[i] + ">";
    out += "</textItem>\n";
  }
  return out + "</LocalisedText>\n";
}
