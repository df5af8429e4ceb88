#pragma once
#include "animation/mold/MovieMold.h"
#include "platform/base/Clock.h"
#include "platform/display/Container.h"

class IconViewLevelMap;
class LibraryBrisel;

// The place of a level's icon in a path movie. It hosts the icon's view; its symbol draws nothing.
class LevelMapIcon : public Container, public Animated {
 public:
  LevelMapIcon(const Ref<const MovieMold>& mold, double frameRate, const Ref<LibraryBrisel>& library);

  // The name of the layer that holds it; from its fifth character on it is the level's number.
  const std::string& instanceName() const { return instanceName_; }
  void setInstanceName(const std::string& name) { instanceName_ = name; }
  int levelNumber() const;

  // Makes the view. The operations below need it.
  void activateGraphics(int atlasId = -1);
  int state() const;
  void setIconNewState(int state);
  const Ref<Container>& getIconCont() const;  // the markers of players go in here
  int atlasId() const { return currentAtlasId_; }
  void showUserIcon();
  void hideUserIcon() {}

  void advanceTime(double) override {}
  void dispose() override;

 private:
  std::string instanceName_;
  int currentAtlasId_ = -1;
  Ref<IconViewLevelMap> iconCont_;
};
