#pragma once
#include <array>

#include "hud/BaseGamePanel.h"
#include "hud/goals/CharacterBase.h"

class TouchButton;

// One child for every goal of the level. Four stand at a time; the others wait for a free place.
class CharacterPanel : public BaseGamePanel {
 public:
  void build() override { createContent(); }
  void destroy() override;

  // Which children a level has, as indexes of CharacterBase::MoviesCharNames: always the same ones.
  static std::vector<int> charactersOf(int levelNum, int goals);

  void setupCharacters();      // they begin to walk in
  void setCharsImmediately();  // they jump to their places, one after another
  void activateCharacter(const Ref<CharacterBase>& character);

  std::vector<Ref<CharacterBase>> getAvailibleChars() const;  // those that hold a place, left to right
  // The goals of those that have not picked theirs up yet.
  std::vector<int> notReadyTasksArr() const;

 private:
  enum State { STATE_NONE, STATE_OPENING, STATE_IMMEDIATELY, STATE_STANDBY };
  static constexpr int FREE = -1;

  int firstGroupSize() const;
  bool hasFreePlace() const;
  void walkInNext();
  void snapNext();
  void onArrived(Object* character);
  void onLeft(Object* character);
  int indexOf(const Object* character) const;

  std::vector<Ref<CharacterBase>> charArr;                  // in the order of goals; none once it has left
  std::array<int, 4> placesVec = {FREE, FREE, FREE, FREE};  // indexes of charArr
  Ref<TouchButton> _hiddenBtn;
  int _walkersCount = 0;
  State _state = STATE_NONE;
};
