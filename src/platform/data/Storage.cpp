#include "platform/data/Storage.h"

#include <SDL_error.h>
#include <SDL_filesystem.h>
#include <SDL_stdinc.h>

#include <algorithm>
#include <filesystem>

#include "platform/data/Calendar.h"
#include "platform/data/Log.h"
#include "platform/data/Numbers.h"
#include "platform/data/Record.h"

namespace {

// Cheats and drafts stay out of the game that its maker plays.
constexpr const char* SAVED = DEVELOPER_BUILD ? "developer" : "saved";
// Unreachable by a plain name.
constexpr const char* CREATED = ".created";

std::string takeText(char* text) {
  const std::string copy = text ? text : "";
  SDL_free(text);
  return copy;
}

// Where the system has no folder to give, every save fails and says so: in the working folder the next
// start would not find it.
std::string systemFolder() {
  const std::string folder = takeText(SDL_GetPrefPath(nullptr, "Quenzel"));
  if (!folder.empty()) return folder;
  logLine(std::string("There is no place for saved files: ") + SDL_GetError());
  return "/dev/null/";
}

// The content lies beside the program, in the shared folder of its prefix, or next to the folder of its
// build.
std::string findInstallFolder() {
  const std::string own = takeText(SDL_GetBasePath());
  for (const char* place : {"", "../share/quenzel/", "../content/"})
    if (std::filesystem::is_directory(own + place + "assets")) return own + place;
  return own;
}

std::string& installFolder() {
  static std::string folder = findInstallFolder();
  return folder;
}

// None for a path that would lead out of the install folder.
std::optional<std::string> installedPath(const std::string& path) {
  if (path.empty() || path.front() == '/' || path.find("..") != std::string::npos) return std::nullopt;
  return installFolder() + "/" + path;
}

std::optional<Bytes> readFile(FileSystem& files, const std::string& path) {
  Bytes bytes;
  if (files.read(path, bytes) != FileSystem::Outcome::done) return std::nullopt;
  return bytes;
}

}  // namespace

bool writeWhole(FileSystem& files, const std::string& path, const Bytes& bytes) {
  const std::string fresh = path + ".tmp";
  if (files.write(fresh, bytes) && files.rename(fresh, path))
    return files.syncFolder(std::filesystem::path(path).parent_path());
  files.remove(fresh);  // half a file on a full disk is in the way
  return false;
}

Storage& storage() {
  static Storage storage;
  return storage;
}

bool Storage::isPlain(std::string_view name) {
  return !name.empty() && name.front() != '.' && name.find("..") == std::string_view::npos &&
         std::ranges::none_of(name,
                              [](unsigned char c) { return c < ' ' || c == 0x7f || c == '/' || c == '\\'; });
}

void Storage::open(const std::string& folder, std::unique_ptr<FileSystem> files) {
  Record::forgetAll();
  folder_ = folder;
  files_ = std::move(files);
  if (folder_.empty() || files_->exists(folder_)) return;
  const std::string moment = shortest(now());
  if (!files_->makeFolder(folder_) || !files_->write(path(CREATED), Bytes(moment.begin(), moment.end())))
    logLine("The folder for saved files could not be made: " + files_->lastError());
}

const std::string& Storage::folder() {
  if (folder_.empty()) open(systemFolder() + SAVED, std::move(files_));
  return folder_;
}

bool Storage::exists(const std::string& name) { return isPlain(name) && files_->exists(path(name)); }

std::optional<double> Storage::modified(const std::string& name) {
  return isPlain(name) ? files_->modified(path(name)) : std::nullopt;
}

std::optional<Bytes> Storage::read(const std::string& name) {
  return isPlain(name) ? readFile(*files_, path(name)) : std::nullopt;
}

bool Storage::write(const std::string& name, const Bytes& bytes) {
  return isPlain(name) && writeWhole(*files_, path(name), bytes);
}

bool Storage::remove(const std::string& name) { return isPlain(name) && files_->remove(path(name)); }

std::optional<double> Storage::created() {
  const std::optional<Bytes> moment = readFile(*files_, path(CREATED));
  if (!moment) return std::nullopt;
  const double milliseconds = Value(std::string(moment->begin(), moment->end())).toNumber();
  return milliseconds > 0 ? std::optional(milliseconds) : std::nullopt;
}

namespace installed {

void setFolder(const std::string& folder) { installFolder() = folder; }
const std::string& folder() { return installFolder(); }

bool exists(const std::string& path) {
  const auto full = installedPath(path);
  return full && realFileSystem()->exists(*full);
}

std::optional<Bytes> read(const std::string& path) {
  const auto full = installedPath(path);
  return full ? readFile(*realFileSystem(), *full) : std::nullopt;
}

}  // namespace installed
