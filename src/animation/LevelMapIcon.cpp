/*
 * Takes the level number from the instance name and passes requests on to the icon's view. The
 * name has to be set before activateGraphics, since the view gets its number when it is made.
 */
#include "animation/LevelMapIcon.h"

#include <charconv>

#include "map/IconViewLevelMap.h"

LevelMapIcon::LevelMapIcon(const Ref<const MovieMold>& mold, double, const Ref<LibraryBrisel>&) {
  setName(mold->id);
}

int LevelMapIcon::levelNumber() const {
  int number = 0;
  // The name "abcd12" gives 12. A name of up to four characters, or one without a number at that
  // place, leaves 0.
  if (instanceName_.size() > 4)
    std::from_chars(instanceName_.data() + 4, instanceName_.data() + instanceName_.size(), number);
  return number;
}

void LevelMapIcon::activateGraphics(int atlasId) {
  currentAtlasId_ = atlasId;
  iconCont_ = make<IconViewLevelMap>(levelNumber(), atlasId);
  addChild(iconCont_->content);
}

int LevelMapIcon::state() const { return iconCont_->state(); }
void LevelMapIcon::setIconNewState(int state) { iconCont_->changeState(state); }
const Ref<Container>& LevelMapIcon::getIconCont() const { return iconCont_->content; }
void LevelMapIcon::showUserIcon() { iconCont_->showUserIcon(); }

void LevelMapIcon::dispose() {
  // An icon may be disposed before it has a view.
  if (iconCont_ && !isDisposed()) iconCont_->destroy();
  Container::dispose();
}
