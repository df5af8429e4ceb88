#pragma once
#include <map>

#include "platform/data/Storage.h"

// A disk whose files are a map that the test keeps. Several phones share it, each with a prefix of its own;
// files whose names begin with `common` belong to all of them.
class MemoryDisk : public FileSystem {
 public:
  using Files = std::map<std::string, Bytes>;
  MemoryDisk(Files& files, std::string prefix, std::string common)
      : files_(files), prefix_(std::move(prefix)), common_(std::move(common)) {}

  bool exists(const std::string& path) override { return files_.contains(name(path)); }
  Outcome read(const std::string& path, Bytes& bytes) override {
    const auto file = files_.find(name(path));
    if (file == files_.end()) return Outcome::missing;
    bytes = file->second;
    return Outcome::done;
  }
  bool write(const std::string& path, const Bytes& bytes) override {
    files_[name(path)] = bytes;
    return true;
  }
  bool rename(const std::string& from, const std::string& to) override {
    auto file = files_.extract(name(from));
    if (file.empty()) return false;
    files_[name(to)] = std::move(file.mapped());
    return true;
  }
  bool remove(const std::string& path) override { return files_.erase(name(path)) > 0; }
  bool makeFolder(const std::string&) override { return true; }
  bool syncFolder(const std::string&) override { return true; }
  std::optional<double> modified(const std::string&) override { return {}; }
  std::string lastError() const override { return "No such file"; }

 private:
  std::string name(const std::string& path) const {
    const std::string file = path.substr(path.rfind('/') + 1);
    return file.starts_with(common_) ? file : prefix_ + file;
  }

  Files& files_;
  const std::string prefix_, common_;
};
