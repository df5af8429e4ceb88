/*
 * Wraps the real file system and breaks it at a chosen call. Counted calls ask fails() whether to
 * go through, while exists() and modified() are passed on uncounted. FullDisk keeps the countdown
 * out of play and refuses writes by a flag.
 */
#pragma once
#include "platform/data/Storage.h"

// Counts the calls that touch the disk; from one of them on they fail.
class FailingFileSystem : public FileSystem {
 public:
  // One call fails; or the process is killed there, and nothing more happens.
  enum class Fault { once, killed };
  // Counted from 1: with 3, two calls pass and the third fails.
  FailingFileSystem(int call, Fault fault) : left_(call), fault_(fault) {}
  bool hasFailed() const { return hasFailed_; }

  bool exists(const std::string& path) override { return real_->exists(path); }
  Outcome read(const std::string& path, Bytes& bytes) override {
    return fails() ? Outcome::failed : real_->read(path, bytes);
  }
  bool write(const std::string& path, const Bytes& bytes) override {
    if (!fails()) return real_->write(path, bytes);
    // Zero only at the chosen call itself: half of the bytes, 5 of 11, still reach the disk, like
    // a write cut short. Later calls of a killed process write nothing.
    if (left_ == 0)
      real_->write(path, Bytes(bytes.begin(), bytes.begin() + static_cast<long>(bytes.size() / 2)));
    return false;
  }
  bool rename(const std::string& from, const std::string& to) override {
    return !fails() && real_->rename(from, to);
  }
  bool remove(const std::string& path) override { return !fails() && real_->remove(path); }
  bool makeFolder(const std::string& path) override { return !fails() && real_->makeFolder(path); }
  bool syncFolder(const std::string& path) override { return !fails() && real_->syncFolder(path); }
  std::optional<double> modified(const std::string& path) override { return real_->modified(path); }
  std::string lastError() const override { return "disk full"; }

 private:
  bool fails() {
    --left_;
    const bool now = left_ == 0 || (left_ < 0 && fault_ == Fault::killed);
    hasFailed_ = hasFailed_ || now;
    return now;
  }
  std::unique_ptr<FileSystem> real_ = realFileSystem();
  int left_;
  Fault fault_;
  bool hasFailed_ = false;
};

// Refuses to write while it is full.
class FullDisk : public FailingFileSystem {
 public:
  // Starting below 0 with Fault::once, the countdown never strikes.
  FullDisk(const bool& isFull) : FailingFileSystem(-1, Fault::once), isFull_(isFull) {}
  bool write(const std::string& path, const Bytes& bytes) override {
    return !isFull_ && FailingFileSystem::write(path, bytes);
  }

 private:
  // A reference, so the test can fill and empty the disk at any time; the flag must outlive this
  // object.
  const bool& isFull_;
};
