#pragma once
#include <memory>

#include "cloud/CloudHelper.h"

class Record;

// Keeps the cloud's state in a record of its own. A field that is missing or damaged reads as on a first run.
class CloudLocalSave : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  void initialize();
  void write();
  void clear();  // as on a first run; the advertising id and the date of the daily bonus stay

 private:
  void reset();
  void read();

  std::shared_ptr<Record> record_;
  bool isFailureReported_ = false;
};
