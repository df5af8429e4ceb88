#pragma once
#include <functional>
#include <map>
#include <mutex>
#include <set>
#include <string>

#include "Files.h"

// The folder of everything made. Remembers what each file was made from, and makes only what changed.
class Output {
 public:
  // `memory` is the file in it that remembers: one for each program that makes files there. The game
  // reads it too, to know what should be installed: a line is "source checksum file".
  explicit Output(fs::path folder, std::string memory = "made.txt");
  ~Output();
  Output(const Output&) = delete;

  // `source` names all that the files come from; `make` writes them below `folder()`, or throws.
  // From any thread.
  void make(const std::vector<std::string>& files, const std::string& source,
            const std::function<void()>& make);
  void write(const std::string& file, const std::string& content);
  // What earlier runs made and this one did not ask for.
  void removeUnwanted();
  const fs::path& folder() const { return folder_; }
  int count() const { return count_; }  // of what was made

 private:
  struct Made {
    std::string source, checksum;
  };
  void remember() const;

  fs::path folder_;
  std::string memory_;
  int lock_;
  std::mutex mutex_;
  std::map<std::string, Made> made_;
  std::set<std::string> wanted_;
  int count_ = 0;
};
