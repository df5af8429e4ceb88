#pragma once
#include <memory>
#include <string>
#include <vector>

#include "platform/data/Value.h"

class Record;

// The rows of the backend inside the program: one list a class, in a record of their own.
class LocalTables {
 public:
  struct Query {
    Value where;  // equality, pointers, $in, $or, $inQuery
    std::size_t limit = 100;
    std::string order;    // a number field; with "-" before it, highest first
    std::string include;  // a pointer field, to be answered with the whole row
  };

  LocalTables();
  std::vector<Value> find(const std::string& className, const Query& query) const;
  std::string create(const std::string& className, const Value& fields);  // gives the id
  // False when there is no such row.
  bool update(const std::string& className, const std::string& id, const Value& fields);
  bool remove(const std::string& className, const std::string& id);
  void save();  // when the disk fails, the rows live on in memory
  bool hasSaveFailed() const;

  // Of the cloud's cache; it goes to the disk with the rows. Missing where there is none yet.
  Value cacheCopy() const;
  void setCacheCopy(Value copy);

 private:
  bool matches(const Value& row, const Value& where) const;
  bool fits(const Value& value, const Value& condition) const;
  Value row(const std::string& className, const std::string& id) const;  // missing when there is none

  std::shared_ptr<Record> record_;
};
