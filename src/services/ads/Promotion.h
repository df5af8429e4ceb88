#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/base/Object.h"
#include "platform/data/Value.h"

class Node;
class PromoPictures;
class Texture;

// Other games of the publisher: a small image for the map, and a full-screen picture for when no ad comes.
class Promotion : public Object {
 public:
  void build() override;
  void setGames(const Value& names);
  void loadPictures();

  Ref<Texture> chooseImage();  // or none
  void openChosenGame();
  bool showFullScreen();

  Value storeIds;  // in the order of the games

 private:
  struct Game {
    std::string name, storeId;
  };
  // By chance, among those that have such a picture.
  std::optional<Game> chooseGame(const PromoPictures& pictures) const;

  std::vector<std::string> names_;  // empty in the place of one that was refused
  Ref<PromoPictures> images_, fullScreens_;
  std::optional<Game> chosen_;
  WeakRef<Node> overlay_;
};
