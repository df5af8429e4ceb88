#pragma once
#include <string>

// Keeps a second program out of a folder for as long as it lives. The system holds the lock, so a
// program that is killed leaves none behind. A folder that can't be locked is nobody's.
class FolderLock {
 public:
  explicit FolderLock(const std::string& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  bool isHeldByAnother() const { return isHeldByAnother_; }

 private:
  int folder_;
  bool isHeldByAnother_;
};
