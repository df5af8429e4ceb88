#pragma once
#include <functional>
#include <map>
#include <set>
#include <string>

#include "Files.h"

// The folder of everything made. Remembers what each file was made from, and makes only what changed.
class Output {
 public:
  explicit Output(fs::path folder);
  ~Output();
  Output(const Output&) = delete;

  // `source` names all that the files come from; `make` writes them below `folder()`, or throws.
  void make(const std::vector<std::string>& files, const std::string& source,
            const std::function<void()>& make);
  void write(const std::string& file, const std::string& content);
  // What earlier runs made and this one did not ask for.
  void removeUnwanted();
  const fs::path& folder() const { return folder_; }
  int count() const { return count_; }  // of what was made

 private:
  void remember() const;

  fs::path folder_;
  int lock_;
  std::map<std::string, std::string> made_;  // and from what
  std::set<std::string> wanted_;
  int count_ = 0;
};
