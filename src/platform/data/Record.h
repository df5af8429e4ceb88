#pragma once
#include <memory>
#include <string>

#include "platform/data/Storage.h"
#include "platform/data/Value.h"

// A saved record of named values. After any failure or kill the old or the new state opens.
class Record {
 public:
  // The same name gives the same object for the whole run, unflushed changes included.
  static std::shared_ptr<Record> open(const std::string& name);

  bool has(std::string_view key) const { return values_.has(key); }
  Value get(std::string_view key) const { return values_[key]; }
  void set(std::string_view key, Value value) { values_.set(key, std::move(value)); }
  void remove(std::string_view key) { values_.remove(key); }
  void clear() { values_ = Value::object(); }
  // Never throws. After a failure the values stay and go with the next flush.
  bool flush();
  static void retryFailedFlushes();  // of all open records; the others are not written
  const std::string& lastError() const { return lastError_; }
  // One of its files was there and of no use: the values may be older than the last flush, or gone.
  bool wasFoundDamaged() const { return wasFoundDamaged_; }

 private:
  friend class Storage;
  Record(const std::string& name, std::string path);
  static void forgetAll();
  void load();
  std::string save();  // what went wrong, or nothing

  std::string path_;
  Value values_ = Value::object();
  std::string lastError_;
  std::string blocked_;  // why the files on disk must stay as they are
  Bytes written_;        // by the last good flush
  bool wasFoundDamaged_ = false;
};
