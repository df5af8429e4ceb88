#pragma once
#include <functional>
#include <map>
#include <string>

#include "Files.h"

// The folder of everything made. Remembers what each file was made from, and makes only what changed.
class Output {
public:
  explicit Output(fs::path folder);
  ~Output();
  Output(const Output&) = delete;

  // `source` names all that the files come from; `make` writes them below `folder()`.
  void make(const std::vector<std::string>& files, const std::string& source,
            const std::function<void()>& make);
  void write(const std::string& file, const std::string& content);
  // Removes what earlier runs made and this one did not want, and remembers this run.
  void finish();
  const fs::path& folder() const { return folder_; }
  int made() const { return made_; }

private:
  fs::path folder_;
  int lock_;
  std::map<std::string, std::string> before_, now_;
  int made_ = 0;
};
