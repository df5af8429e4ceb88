#pragma once
#include <memory>

#include "cloud/CloudHelper.h"

class Record;

// Keeps the cloud's state in a record of its own. A field that is missing or damaged reads as on a first run.
//
// With the backend inside the program both lie on one disk, and either may miss a save or be damaged. So
// that backend's record holds a copy of this one, and a count of the changes tells at a start which is newer.
class CloudLocalSave : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  void initialize();
  void write();
  void clear();                // as on a first run; the advertising id and the date of the daily bonus stay
  bool hasSaveFailed() const;  // the last one of the cache, or of the backend inside the program

 private:
  bool hasLocalBackend() const { return cloud.startData().parseURL.empty(); }
  void catchUpWithLocalBackend();
  void store(const Value& fields);
  void reset();
  void read();

  std::shared_ptr<Record> record_;
  int changes_ = 0;
  std::string counted_;  // the fields at the last change, as JSON
  bool isFailureReported_ = false;
};
