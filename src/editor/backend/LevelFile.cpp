/*
 * Pairs a parsed list with offsets into its raw text, so that a level can be cut out or put in
 * without writing the rest anew. The constructor runs the XML parser for the attributes and walks
 * the same text for the start and end of each level. The editing methods work on a copy and return
 * it; the object keeps its old text. An Entry therefore fits only the LevelFile it came from, and
 * a changed text needs a new one.
 */
#include "editor/backend/LevelFile.h"

#include <algorithm>

#include "platform/data/Value.h"
#include "platform/data/Xml.h"

namespace {

constexpr std::string_view NEW_LINE = "\n  ";  // before each level
constexpr auto NONE = std::string::npos;

int numberOf(const XmlElement& element, std::string_view key) {
  return Value(element.attribute(key).value_or("")).toInt();
}

}  // namespace

LevelFile::LevelFile(std::string text) : text_(std::move(text)) {
  const XmlElement root = XmlDocument::parse(text_).root();
  const auto behind = [&](std::size_t tag) {
    if (tag == NONE) throw XmlError("a list or a level without an end tag", 0);
    return text_.find('>', tag) + 1;
  };
  firstPlace_ = behind(next('<' + root.name(), 0));
  // The result is dropped; the call is there to throw when the root has no end tag. A root closed
  // in itself, such as <data/>, is refused too, as it has no inside to add a level to.
  behind(next("</" + root.name(), firstPlace_));

  std::size_t end = firstPlace_;
  for (const XmlElement& level : root.children("level")) {
    // The parser's children and the tags in the text are paired by order alone, so each search
    // starts behind the level before.
    const std::size_t start = next("<level", end);
    end = behind(start);
    // A level closed in itself has a slash before the bracket and ends there; otherwise its end
    // tag is looked for.
    if (text_[end - 2] != '/') end = behind(next("</level", end));
    entries_.push_back({.start = start,
                        .length = end - start,
                        .num = numberOf(level, "num"),
                        .id = numberOf(level, "levelId"),
                        .version = numberOf(level, "version"),
                        .author = level.attribute("author").value_or("")});
  }
}

// What stands in a comment is no tag.
std::size_t LevelFile::next(std::string_view tag, std::size_t from) const {
  const std::string_view text = text_;
  for (std::size_t at = text.find('<', from); at != NONE; at = text.find('<', at)) {
    const std::string_view rest = text.substr(at);
    // The character behind the tag must end the name, so a search for <level passes over <levels>.
    if (rest.starts_with(tag) && rest.find_first_of(" \t\r\n/>", tag.size()) == tag.size()) return at;
    // A comment that isn't closed makes this NONE, and the next find then ends the loop.
    at = rest.starts_with("<!--") ? text.find("-->", at) : at + 1;
  }
  return NONE;
}

const LevelFile::Entry* LevelFile::find(int Entry::*field, int value) const {
  const auto found = std::ranges::find(entries_, value, field);
  return found == entries_.end() ? nullptr : &*found;
}

std::string LevelFile::replaced(const Entry& entry, const std::string& level) const {
  return std::string(text_).replace(entry.start, entry.length, level);
}

std::string LevelFile::added(int num, const std::string& level) const {
  // With levels 1, 2 and 5, a new 3 goes behind 2. With no lower number it goes right behind the
  // root's opening tag.
  std::size_t place = firstPlace_;
  for (const Entry& entry : entries_)
    if (entry.num < num) place = entry.start + entry.length;
  return std::string(text_).insert(place, std::string(NEW_LINE) + level);
}

std::string LevelFile::removed(const Entry& entry) const {
  // NEW_LINE serves as a set of characters here: line feeds and spaces before the level go with
  // it, and the search stops at the tag or comment in front.
  const std::size_t start = text_.find_last_not_of(NEW_LINE, entry.start - 1) + 1;
  return std::string(text_).erase(start, entry.start + entry.length - start);
}
