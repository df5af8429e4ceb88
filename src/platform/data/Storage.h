#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

using Bytes = std::vector<std::uint8_t>;
inline std::string_view asText(const Bytes& bytes) {
  return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

// The few calls that touch the disk, so that tests can make each of them fail.
class FileSystem {
 public:
  virtual ~FileSystem() = default;
  virtual bool exists(const std::string& path) = 0;
  enum class Outcome { done, missing, failed };
  virtual Outcome read(const std::string& path, Bytes& bytes) = 0;
  // Writes all bytes and syncs the file before it closes.
  virtual bool write(const std::string& path, const Bytes& bytes) = 0;
  virtual bool rename(const std::string& from, const std::string& to) = 0;
  virtual bool remove(const std::string& path) = 0;
  virtual bool makeFolder(const std::string& path) = 0;
  virtual bool syncFolder(const std::string& path) = 0;
  virtual std::optional<double> modified(const std::string& path) = 0;  // ms since 1970
  virtual std::string lastError() const = 0;
};
std::unique_ptr<FileSystem> realFileSystem();
// Afterwards the file holds all of the old bytes or all of the new ones.
bool writeWhole(FileSystem& files, const std::string& path, const Bytes& bytes);

// The program's own folder in the system's place for such. Names are plain: a separator, "..", a
// leading dot, a control character or an empty name is refused (reads find nothing, writes fail).
class Storage {
 public:
  bool exists(const std::string& name);
  std::optional<double> modified(const std::string& name);
  std::optional<Bytes> read(const std::string& name);
  bool write(const std::string& name, const Bytes& bytes);
  bool remove(const std::string& name);
  std::optional<double> created();  // when the folder was made; none when unknown

  // Tests point it at a fresh folder, and at a file system that fails. Forgets all open records.
  // An empty name brings the system's folder back.
  void open(const std::string& folder, std::unique_ptr<FileSystem> files = realFileSystem());
  const std::string& folder();
  FileSystem& files() { return *files_; }
  static bool isPlain(std::string_view name);

 private:
  friend Storage& storage();
  Storage() : files_(realFileSystem()) {}
  std::string path(const std::string& name) { return folder() + "/" + name; }

  std::string folder_;  // empty until first needed
  std::unique_ptr<FileSystem> files_;
};
Storage& storage();

// Files installed with the program, by their path below the install folder.
namespace installed {
void setFolder(const std::string& folder);
const std::string& folder();
bool exists(const std::string& path);
std::optional<Bytes> read(const std::string& path);
}  // namespace installed
