/*
 * Brings the level's children in from the right and gives them places. charArr keeps a child at
 * the index of its goal and placesVec refers to those indexes, so an entry is emptied, not erased,
 * when a child leaves. The opening sends the first group in at random gaps, and a touch on the
 * stage cuts it short. Afterwards onPlace and onComplete decide when the next one sets out. The
 * task panel's cells have to exist before setupCharacters.
 */
#include "hud/goals/CharacterPanel.h"

#include <algorithm>

#include "basics/MMath.h"
#include "hud/GameMenu.h"
#include "hud/goals/ElementTaskCell.h"
#include "hud/goals/TaskPanel.h"
#include "play/GameLocation.h"
#include "rules/player/AppData.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TouchButton.h"

namespace {

struct Place {
  Point child, goal;
};
// From left to right, in step with placesVec. A goal lies about 140 to the left of its child and
// 84 above it: 376 - 236 and 326 - 242.
constexpr Place PLACES[] = {
    {{376, 326}, {236, 242}}, {{638, 326}, {498, 242}}, {{898, 326}, {760, 242}}, {{1160, 326}, {1022, 242}}};
constexpr Pose ENTRY{1522, 326};
constexpr double SHORTEST_GAP = 0.3, LONGEST_GAP = 0.9;  // seconds between two that walk in
constexpr double SNAP_GAP = 0.1;

}  // namespace

std::vector<int> CharacterPanel::charactersOf(int levelNum, int goals) {
  auto indexes = MMath::strTo2IntArr(MMath::getCharIdByLvlv(levelNum, goals));
  for (int& index : indexes) index = MMath::getNumOfPath(index, CharacterBase::MoviesCharNames.size() - 1);
  return indexes;
}

void CharacterPanel::destroy() {
  for (const auto& character : charArr)
    if (character) character->destroy();
  BaseGamePanel::destroy();
}

void CharacterPanel::setupCharacters() {
  const auto& cells = loc()->taskPanel->taskCells();
  if (cells.empty()) return;
  const auto movies = charactersOf(appData()->levelNum, int(cells.size()));
  for (const auto& cell : cells) {
    // charArr.size() is the index this child is about to get, so cell, movie and child share it.
    const auto character = make<CharacterBase>(movies[charArr.size()], cell);
    ENTRY.set(*character->content);
    character->nextState = CharacterBase::STATE_WALK;
    character->onComplete.addListener(bind(this, &CharacterPanel::onLeft));
    character->onPlace.addListener(bind(this, &CharacterPanel::onArrived));
    cell->character = character;
    charArr.push_back(character);
  }
  _hiddenBtn = ButtonUtil::createStageButton(bind(this, &CharacterPanel::setCharsImmediately));
  content->addChild(_hiddenBtn);
  _state = STATE_OPENING;
  delayCallCounter = 0;
  walkInNext();
}

int CharacterPanel::firstGroupSize() const { return int(std::min(charArr.size(), placesVec.size())); }

bool CharacterPanel::hasFreePlace() const { return std::ranges::count(placesVec, FREE) > 0; }

int CharacterPanel::indexOf(const Object* character) const {
  return int(std::ranges::find(charArr, character, &Ref<CharacterBase>::get) - charArr.begin());
}

void CharacterPanel::walkInNext() {
  activateCharacter(charArr[delayCallCounter]);
  // With six goals the group is four: three gaps of 0.3 to 0.9 s, so the last sets out after 0.9
  // to 2.7 s.
  if (++delayCallCounter < firstGroupSize()) {
    setDelayCall(MMath::randomNumber(SHORTEST_GAP, LONGEST_GAP), bind(this, &CharacterPanel::walkInNext));
  } else {
    _state = STATE_STANDBY;
    freeTouchButton(std::exchange(_hiddenBtn, nullptr));
  }
}

void CharacterPanel::setCharsImmediately() {
  if (charArr.empty()) return;
  destroyDelayCall();
  freeTouchButton(std::exchange(_hiddenBtn, nullptr));
  if (_state == STATE_OPENING) {
    // Unlike STATE_STANDBY, this keeps onArrived from sending in another child while the group is
    // put in its places.
    _state = STATE_IMMEDIATELY;
    for (int i = delayCallCounter; i < firstGroupSize(); ++i) activateCharacter(charArr[i]);
  }
  delayCallCounter = 0;
  snapNext();
}

void CharacterPanel::snapNext() {
  if (const auto character = charArr[delayCallCounter]) character->fastSet();
  if (++delayCallCounter < firstGroupSize())
    setDelayCall(SNAP_GAP, bind(this, &CharacterPanel::snapNext));
  else
    _state = STATE_STANDBY;
}

// Does nothing for a child that is gone, already out or not in charArr, or when no place is free,
// so callers need not check first. The two points are set before changeState, because the walk
// reads destPoint as it begins.
void CharacterPanel::activateCharacter(const Ref<CharacterBase>& character) {
  if (!character || character->currState() != CharacterBase::STATE_NONE) return;
  const int index = indexOf(character.get());
  const auto free = std::ranges::find(placesVec, FREE);
  if (index == std::ssize(charArr) || free == placesVec.end()) return;
  *free = index;
  const Place& place = PLACES[free - placesVec.begin()];
  character->destPoint = place.child;
  character->taskPoint = place.goal;
  ++_walkersCount;
  setToBack(content->addChild(character->content));
  character->changeState();
}

void CharacterPanel::onArrived(Object* character) {
  --_walkersCount;
  const int next = indexOf(character) + 1;
  if (_state == STATE_STANDBY && next < std::ssize(charArr)) activateCharacter(charArr[next]);
}

// With places {0, 1, 2, 3}, child 1 leaving gives {0, -1, 2, 3}, and child 4 then makes it {0, 4,
// 2, 3}. Whether the places were full has to be read before this one is freed.
void CharacterPanel::onLeft(Object* character) {
  const bool wasFull = !hasFreePlace();
  const int index = indexOf(character);
  std::ranges::replace(placesVec, index, FREE);
  std::exchange(charArr[index], nullptr)->destroy();
  if (_walkersCount > 0) return;  // who arrives brings the next
  loc()->gameMenu->hideNextTaskCounter();
  if (const auto waiting = loc()->taskPanel->getNextNotUseTask(); waiting && wasFull)
    activateCharacter(waiting->character.lock());
}

std::vector<Ref<CharacterBase>> CharacterPanel::getAvailibleChars() const {
  std::vector<Ref<CharacterBase>> standing;
  for (const int index : placesVec)
    if (index != FREE) standing.push_back(charArr[index]);
  return standing;
}

// Children that still wait for a place count too, since they have not picked up either.
std::vector<int> CharacterPanel::notReadyTasksArr() const {
  std::vector<int> types;
  for (const auto& character : charArr)
    if (character && !character->getTask()) types.push_back(character->taskType());
  return types;
}
