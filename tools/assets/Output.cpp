/*
 * Keeps a folder of made files in step with their sources. The constructor locks the folder and
 * loads the memory file; make() compares the source's fingerprint and the checksums on disk with
 * it, and runs the maker only if something differs. The mutex is released while a maker runs, so
 * several can work at once. removeUnwanted() deletes what is remembered but was not asked for in
 * this run, so it belongs after the last make().
 */
#include "Output.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>
#include <zlib.h>

#include <algorithm>

namespace {

std::string checksum(const fs::path& file) {
  const std::string bytes = readFile(file);
  return std::to_string(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

}  // namespace

Output::Output(fs::path folder, std::string memory) : folder_(std::move(folder)), memory_(std::move(memory)) {
  fs::create_directories(folder_);
  // Two builds of one worktree share the folder.
  lock_ = open((folder_ / ("." + memory_ + ".lock")).c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
  // Waits until the other process closes its lock file, which the destructor does.
  flock(lock_, LOCK_EX);
  if (!fs::exists(folder_ / memory_)) return;
  for (const std::string& line : split(readFile(folder_ / memory_), '\n'))
    if (const auto words = split(line, ' '); words.size() == 3) made_[words[2]] = {words[0], words[1]};
}

Output::~Output() { close(lock_); }

void Output::make(const std::vector<std::string>& files, const std::string& source,
                  const std::function<void()>& make) {
  const std::string key = fingerprint(source);
  std::unique_lock lock(mutex_);
  // One missing, changed or unknown file is enough to make the whole group again.
  const bool isUpToDate = std::all_of(files.begin(), files.end(), [&](const std::string& file) {
    const auto known = made_.find(file);
    return known != made_.end() && known->second.source == key && fs::exists(folder_ / file) &&
           known->second.checksum == checksum(folder_ / file);
  });
  // Noted even if nothing is made or the maker throws, or removeUnwanted() would delete the files.
  wanted_.insert(files.begin(), files.end());
  if (isUpToDate) return;
  // Whatever happens now, the files are no longer what they were.
  for (const std::string& file : files) made_.erase(file);
  // Saved before the maker runs: if it throws or the process dies, the next run finds no entry and
  // makes the files again.
  remember();
  lock.unlock();
  make();
  lock.lock();
  ++count_;
  for (const std::string& file : files) made_[file] = {key, checksum(folder_ / file)};
  remember();
}

void Output::write(const std::string& file, const std::string& content) {
  // The content is its own source, so equal content is not written twice.
  make({file}, content, [&] { writeFile(folder_ / file, content); });
}

void Output::removeUnwanted() {
  const auto removed = std::erase_if(made_, [&](const auto& made) {
    if (wanted_.contains(made.first)) return false;
    fs::remove(folder_ / made.first);
    return true;
  });
  if (removed > 0) remember();
}

void Output::remember() const {
  std::string memory;
  for (const auto& [file, made] : made_) memory += made.source + ' ' + made.checksum + ' ' + file + '\n';
  writeFile(folder_ / memory_, memory);
}
