/*
 * Keeps named sets of values, each in a file with a backup beside it. open hands out one shared
 * Record per name, which loads its file when it is made. flush encodes the values and replaces the
 * file by way of a temporary one. A reason in blocked_ keeps a record from ever being written,
 * while its values stay usable in memory.
 */
#include "platform/data/Record.h"

#include <map>
#include <utility>

#include "platform/data/Log.h"
#include "platform/data/RecordFile.h"

namespace {
std::map<std::string, std::shared_ptr<Record>>& openRecords() {
  static std::map<std::string, std::shared_ptr<Record>> records;
  return records;
}
}  // namespace

std::shared_ptr<Record> Record::open(const std::string& name) {
  const std::string path = storage().folder() + "/" + name;
  // The name alone is the key, so a record keeps the folder of its first opening until forgetAll.
  std::shared_ptr<Record>& record = openRecords()[name];
  if (!record) record.reset(new Record(name, path));
  return record;
}

void Record::forgetAll() { openRecords().clear(); }

Record::Record(const std::string& name, std::string path) : path_(std::move(path)) {
  if (Storage::isPlain(name))
    load();
  else
    blocked_ = "'" + name + "' can't be the name of a record";
}

void Record::load() {
  FileSystem& files = storage().files();
  // The backup is tried when the main file is missing, unreadable or damaged. After an unreadable
  // main file its values are used, but blocked_ stays set.
  for (const std::string& path : {path_, path_ + ".bak"}) {
    Bytes bytes;
    const FileSystem::Outcome outcome = files.read(path, bytes);
    if (outcome == FileSystem::Outcome::missing) continue;
    if (outcome == FileSystem::Outcome::failed) {
      wasFoundDamaged_ = true;
      // What can't be read now may be sound: it must not be replaced by what this run knows.
      blocked_ = "A saved record could not be read: " + files.lastError();
      logLine(blocked_);
      continue;
    }
    const RecordFile file = RecordFile::decode(bytes);
    if (file.state == RecordFile::State::sound) {
      values_ = file.values;
      // Values from the backup leave written_ empty, so the next save writes the main file again
      // even if nothing has changed.
      if (path == path_) written_ = std::move(bytes);
      return;
    }
    wasFoundDamaged_ = true;
    if (file.state == RecordFile::State::newer) {
      blocked_ = "A saved record comes from a later version of the game";
      logLine(blocked_);
      // The backup isn't tried here, so the record starts without values.
      return;
    }
    logLine("A saved record is damaged: " + path);
    // Set aside under another name, where the next save won't overwrite it.
    if (path == path_) files.rename(path_, path_ + ".bad");
  }
}

bool Record::flush() {
  // save runs before the exchange, which returns the previous error. Only the first of several
  // failures in a row is therefore logged.
  const bool wasSaved = std::exchange(lastError_, save()).empty();
  if (wasSaved && !lastError_.empty()) logLine("Could not save " + path_ + ": " + lastError_);
  return lastError_.empty();
}

void Record::retryFailedFlushes() {
  for (const auto& [name, record] : openRecords())
    if (!record->lastError_.empty()) record->flush();
}

std::string Record::save() {
  if (!blocked_.empty()) return blocked_;
  Bytes bytes;
  try {
    bytes = RecordFile::encode(values_);
  } catch (const std::exception& error) {
    return error.what();
  }
  // Unchanged values cost no access to the disk.
  if (bytes == written_) return {};

  written_.clear();  // a failure below leaves open which state is on the disk
  FileSystem& files = storage().files();
  const std::string fresh = path_ + ".tmp";
  const auto giveUp = [&] {
    // Fetched before the removal, which may fail and replace the error.
    const std::string cause = files.lastError();
    files.remove(fresh);  // on a full disk it takes the room of smaller records
    return cause;
  };
  if (!files.write(fresh, bytes)) return giveUp();
  Bytes present;
  // Only a sound file may become the backup; a damaged one would push out the last good state.
  const bool isSound = files.read(path_, present) == FileSystem::Outcome::done &&
                       RecordFile::decode(present).state == RecordFile::State::sound;
  if (isSound && !files.rename(path_, path_ + ".bak")) return giveUp();
  // Between the two renames the main file is absent. If the program ends there, load finds it
  // missing and takes the backup.
  if (!files.rename(fresh, path_)) return giveUp();
  // The new file is already in place, so there is nothing to remove. written_ stays empty, and the
  // next flush writes again.
  if (!files.syncFolder(storage().folder())) return files.lastError();
  written_ = std::move(bytes);
  return {};
}
