/*
 * Carries out the FileSystem operations with POSIX calls. A File owns each descriptor and closes
 * it on every way out. Operations that report failure keep the error number in error_, from which
 * lastError makes its text; success doesn't reset it, so ask right after a failure. exists and
 * modified leave it alone.
 */
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <cstring>
#include <utility>

#include "platform/data/Storage.h"

namespace {

class File {
 public:
  // The mode counts only when the file is created: it is then for its owner alone. O_CLOEXEC keeps
  // the descriptor from programs started later.
  File(const std::string& path, int flags) : handle_(::open(path.c_str(), flags | O_CLOEXEC, 0600)) {}
  ~File() {
    if (handle_ >= 0) ::close(handle_);
  }
  File(const File&) = delete;
  File& operator=(const File&) = delete;

  explicit operator bool() const { return handle_ >= 0; }
  int handle() const { return handle_; }
  // The handle is given up first, so the destructor can't close the same number again after it may
  // have gone to another file.
  bool close() { return ::close(std::exchange(handle_, -1)) == 0; }

 private:
  int handle_;
};

class RealFileSystem : public FileSystem {
 public:
  bool exists(const std::string& path) override { return ::access(path.c_str(), F_OK) == 0; }

  Outcome read(const std::string& path, Bytes& bytes) override {
    bytes.clear();
    const File file(path, O_RDONLY);
    if (!file) return failed() == ENOENT ? Outcome::missing : Outcome::failed;
    struct stat about {};
    // The size only saves reallocations; the loop below decides where the file ends.
    if (::fstat(file.handle(), &about) == 0 && about.st_size > 0) bytes.reserve(about.st_size + 1);
    // A read may bring less than asked for, and only 0 means the end. One that a signal interrupts
    // is repeated; after another error the bytes may hold a part of the file.
    for (std::uint8_t part[65536];;) {
      const ssize_t count = ::read(file.handle(), part, sizeof part);
      if (count == 0) return Outcome::done;
      if (count > 0)
        bytes.insert(bytes.end(), part, part + count);
      else if (failed() != EINTR)
        return Outcome::failed;
    }
  }

  // Empties the file before writing, so a failure leaves it incomplete. Whoever needs the old
  // content must write under another name and rename, as Record::save does.
  bool write(const std::string& path, const Bytes& bytes) override {
    File file(path, O_WRONLY | O_CREAT | O_TRUNC);
    if (!file) return succeeded(false);
    for (std::size_t done = 0; done < bytes.size();) {
      const ssize_t count = ::write(file.handle(), bytes.data() + done, bytes.size() - done);
      if (count >= 0)
        done += static_cast<std::size_t>(count);
      else if (failed() != EINTR)
        return false;
    }
    // The data must be on the disk before a rename makes it count. Closing can report an error
    // too, so its result matters.
    return succeeded(::fsync(file.handle()) == 0) && succeeded(file.close());
  }

  bool rename(const std::string& from, const std::string& to) override {
    return succeeded(std::rename(from.c_str(), to.c_str()) == 0);
  }
  bool remove(const std::string& path) override { return succeeded(::unlink(path.c_str()) == 0); }
  bool makeFolder(const std::string& path) override { return succeeded(::mkdir(path.c_str(), 0700) == 0); }

  // A rename is an entry in the folder, and outlasts a power failure for certain only once the
  // folder itself is synced.
  bool syncFolder(const std::string& path) override {
    const File folder(path, O_RDONLY | O_DIRECTORY);
    return succeeded(folder && ::fsync(folder.handle()) == 0);
  }

  std::optional<double> modified(const std::string& path) override {
    struct stat about {};
    if (::stat(path.c_str(), &about) != 0) return std::nullopt;
    return static_cast<double>(about.st_mtim.tv_sec) * 1000 +
           static_cast<double>(about.st_mtim.tv_nsec / 1000000);
  }

  std::string lastError() const override { return std::strerror(error_); }

 private:
  // To be called before anything else can change errno.
  int failed() { return error_ = errno; }
  bool succeeded(bool isDone) {
    if (!isDone) failed();
    return isDone;
  }
  int error_ = 0;
};

}  // namespace

std::unique_ptr<FileSystem> realFileSystem() { return std::make_unique<RealFileSystem>(); }
