#pragma once
#include <string>
#include <vector>

// The text of a level list. One level can be put in or taken out while every other byte stays as it is,
// comments and spacing too.
class LevelFile {
 public:
  struct Entry {
    std::size_t start = 0, length = 0;  // of its `level` element
    int num = 0, id = 0, version = 0;
    std::string author;
  };

  explicit LevelFile(std::string text);  // throws XmlError
  const std::string& text() const { return text_; }
  const std::vector<Entry>& entries() const { return entries_; }  // in the file's order
  std::string textOf(const Entry& entry) const { return text_.substr(entry.start, entry.length); }
  const Entry* find(int Entry::*field, int value) const;

  // These give the changed text.
  std::string replaced(const Entry& entry, const std::string& level) const;
  std::string added(int num, const std::string& level) const;  // behind the last lower number
  std::string removed(const Entry& entry) const;

 private:
  std::size_t next(std::string_view tag, std::size_t from) const;

  std::string text_;
  std::vector<Entry> entries_;
  std::size_t firstPlace_ = 0;  // right behind the root's opening tag
};
