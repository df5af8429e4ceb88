/*
 * Reads the SVG drawings below a folder, fills in their placeholders and keeps them by atlas and
 * name. The constructor walks the folders, and plain files as well as lines of .variants files end
 * in add(), which fills, measures and stores one drawing or reports why it cannot. Nothing is
 * added after construction, so the pointers given out hold as long as the Drawings object. find()
 * records each drawing it returns, so unused() is meaningful only after all lookups. That record
 * changes even in const calls, so find() must not run in several threads at once.
 */
#include "Drawings.h"

#include <algorithm>
#include <regex>

namespace {

// Ends the recursion when a part includes itself, directly or through others.
constexpr int maxDepth = 12;

// Counts from 1; a newline at the position itself still belongs to the line it ends.
int lineAt(const std::string& text, std::size_t position) {
  return 1 + int(std::count(text.begin(), text.begin() + long(position), '\n'));
}

// Width and height of the root element.
Size readSize(const std::string& svg, const Place& place) {
  // Only the text up to the first '>' is searched, so sizes of inner elements cannot match.
  // Without an <svg the text is empty and the search for width throws.
  const auto start = svg.find("<svg");
  const std::string root = start == std::string::npos ? "" : svg.substr(start, svg.find('>', start) - start);
  const auto side = [&](const char* name) {
    std::smatch match;
    // The space before the name keeps stroke-width from passing as width. The value must be a bare
    // number: "100" matches, "100px" does not.
    if (!std::regex_search(root, match, std::regex(std::string("\\s") + name + "\\s*=\\s*\"([0-9.]+)\"")))
      throw Fault(place, std::string("the root element has no ") + name);
    return std::stod(match[1]);
  };
  return {side("width"), side("height")};
}

}  // namespace

// Walks the text pair by pair. In a=1 b="x y" the first value ends at the space; the second starts
// after its quote, runs to the closing one and keeps its space. Of a repeated key the last value
// stays.
std::map<std::string, std::string> readValues(const std::string& text, const Place& place) {
  std::map<std::string, std::string> values;
  for (std::size_t i = 0; (i = text.find_first_not_of(" \t\r", i)) != std::string::npos;) {
    const auto equals = text.find('=', i);
    if (equals == std::string::npos) throw Fault(place, "expected key=value, not '" + text.substr(i) + "'");
    const std::string key = text.substr(i, equals - i);
    const bool isQuoted = equals + 1 < text.size() && text[equals + 1] == '"';
    const auto start = equals + 1 + isQuoted;
    // Without a closing quote or a following space, the value runs to the end of the text.
    const auto end = std::min(text.find_first_of(isQuoted ? "\"" : " \t\r", start), text.size());
    values[key] = text.substr(start, end - start);
    i = std::min(end + isQuoted, text.size());
  }
  return values;
}

Drawings::Drawings(fs::path folder, Report& report) : folder_(std::move(folder)), report_(report) {
  if (!fs::is_directory(folder_)) return;
  for (const auto& entry : fs::directory_iterator(folder_)) {
    const std::string name = entry.path().filename().string();
    // Parts and templates are only raw material for other drawings; shared is read like an atlas
    // folder.
    if (entry.is_directory() && name != "parts" && name != "templates") readFolder(name);
  }
}

void Drawings::readFolder(const std::string& atlas) {
  // A plain file gets no values, so a {{key}} of its own is a fault. Plain files come before
  // variants, so when both use a name, the variant is the one reported.
  for (const fs::path& file : filesIn(folder_ / atlas, ".svg"))
    add(atlas, file.stem().string(), {file.string(), 1}, file, {});
  for (const fs::path& file : filesIn(folder_ / atlas, ".variants")) readVariants(atlas, file);
}

// One line a texture: name, template, key=value ...
void Drawings::readVariants(const std::string& atlas, const fs::path& file) {
  int number = 0;
  for (const std::string& raw : split(readFile(file), '\n')) {
    // Counted before blank lines and # lines are skipped, so that a report names the true line.
    const Place place{file.string(), ++number};
    const std::string line = trimmed(raw);
    if (line.empty() || line.starts_with('#')) continue;
    const auto parts = words(line);
    if (parts.size() < 2) {
      report_.fault(place, "expected a name, a template and its values");
      continue;
    }
    // The search starts behind the texture's name, which may contain the template's: in "star_big
    // star a=1" it finds the second star and leaves " a=1".
    const auto values = line.find(parts[1], parts[0].size()) + parts[1].size();
    try {
      add(atlas, parts[0], place, folder_ / "templates" / (parts[1] + ".svg"),
          readValues(line.substr(values), place));
    } catch (const Fault& fault) {
      report_.fault(fault);
    }
  }
}

void Drawings::add(const std::string& atlas, const std::string& name, const Place& place,
                   const fs::path& source, const Values& values) {
  try {
    if (drawings_[atlas].contains(name)) throw Fault(place, "'" + name + "' is drawn twice");
    if (!fs::exists(source)) throw Fault(place, "no template " + source.string());
    Filled content = filled(source, values);
    Drawing drawing{place, std::move(content.text), {}, std::move(content.lines)};
    drawing.size = readSize(drawing.svg, place);
    // Catches odd and broken sizes alike: 101 and 100.5 both give 100 and differ. Zero would pass
    // that test, hence the second one.
    for (const double side : {drawing.size.width, drawing.size.height})
      if (side != 2 * int(side / 2) || side <= 0) throw Fault(place, "width and height must be even");
    drawings_[atlas][name] = std::move(drawing);
  } catch (const Fault& fault) {
    report_.fault(fault);
  }
}

// Puts in values for {{key}} and parts for {{include NAME key=value ...}}, the innermost braces first.
Drawings::Filled Drawings::filled(const fs::path& source, const Values& values, int depth) const {
  std::string text = readFile(source);
  std::vector<Place> lines;
  // lines[n - 1] tells where line n of the text was written. Each replacement below must keep the
  // two in step, or faults point to wrong places.
  for (int i = 1; i <= lineAt(text, text.size()); ++i) lines.push_back({source.string(), i});
  // The first }} and the last {{ before it enclose no other pair. {{include box w={{size}}}} thus
  // becomes {{include box w=40}} first, and is included on the next turn. Text put in is searched
  // again as well.
  for (std::size_t end; (end = text.find("}}")) != std::string::npos;) {
    const auto start = text.rfind("{{", end);
    if (start == std::string::npos) throw Fault(lines[std::size_t(lineAt(text, end)) - 1], "}} without {{");
    const auto line = lines.begin() + lineAt(text, start) - 1;
    const std::string inside = trimmed(text.substr(start + 2, end - start - 2));
    const auto parts = words(inside);
    if (parts.size() >= 2 && parts[0] == "include") {
      const fs::path part = folder_ / "parts" / (parts[1] + ".svg-part");
      if (!fs::exists(part)) throw Fault(*line, "no part " + part.string());
      if (depth == maxDepth) throw Fault(*line, "parts include each other");
      // The 7 skips the word include, so that a part whose name occurs in that word is still found
      // in its own place.
      Values inner = readValues(inside.substr(inside.find(parts[1], 7) + parts[1].size()), *line);
      // insert() leaves existing keys alone: values given in the include win, and the outer ones
      // fill the rest.
      inner.insert(values.begin(), values.end());
      const Filled content = filled(part, inner, depth + 1);
      text.replace(start, end + 2 - start, content.text);
      lines.insert(line + 1, content.lines.begin() + 1, content.lines.end());
    } else if (const auto value = values.find(inside); value != values.end()) {
      text.replace(start, end + 2 - start, value->second);
    } else {
      throw Fault(*line, "no value for {{" + inside + "}}");
    }
  }
  return {text, lines};
}

const Drawing* Drawings::find(const std::string& atlas, const std::string& name) const {
  for (const std::string& folder : {atlas, std::string("shared")})
    if (const auto found = drawings_.find(folder); found != drawings_.end())
      if (const auto drawing = found->second.find(name); drawing != found->second.end()) {
        // The address serves as identity; map nodes do not move, so unused() can compare it later.
        used_.insert(&drawing->second);
        return &drawing->second;
      }
  return nullptr;
}

std::vector<const Drawing*> Drawings::unused(const std::string& atlas) const {
  std::vector<const Drawing*> result;
  if (const auto found = drawings_.find(atlas); found != drawings_.end())
    for (const auto& [name, drawing] : found->second)
      if (!used_.contains(&drawing)) result.push_back(&drawing);
  return result;
}
