#pragma once
#include <memory>
#include <string_view>

#include "platform/data/Value.h"

class Record;

// What the services remember between runs. After a failed flush the values stay in use.
class ServicesRecord {
 public:
  // Opens the record of the configured game and counts this start.
  explicit ServicesRecord(const Value& config);

  Value operator[](std::string_view key) const;
  double since(std::string_view moment) const;  // ms; not-a-number without that key
  bool isPayingUser() const { return (*this)["payinguser"].toFlag(); }
  int shippedLevels() const;  // the version of the level list that came with this build

  void set(std::string_view key, Value value);  // goes with the next flush
  void save(std::string_view key, Value value);
  void flush();
  void retryFlush();

  void countLaunch();
  void clear();

 private:
  void addFirstValues();

  Value config_;
  std::shared_ptr<Record> record_;
  bool isNotFlushed_ = false;
};
