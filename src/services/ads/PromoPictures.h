#pragma once
#include <map>
#include <optional>
#include <string>

#include "platform/base/Object.h"
#include "platform/data/Picture.h"
#include "platform/data/Storage.h"

// One kind of picture of the promoted games: from the web, kept in the storage folder for a week and in
// memory for the run.
class PromoPictures : public Object {
 public:
  struct Kind {
    std::string fileEnding, addressEnding;  // behind the game's name
    bool mayBeShipped = false;
  };
  explicit PromoPictures(Kind kind) : kind_(std::move(kind)) {}

  void load(const std::string& game);  // its name must be plain
  const Picture* of(const std::string& game) const;

 private:
  void decode(const std::string& game, std::optional<Bytes> bytes);
  void download(const std::string& game, const std::string& fileName);

  Kind kind_;
  std::map<std::string, Picture> pictures_;
};
