#pragma once
#include "ui/dialogs/BaseDialog.h"

class AssemblyLeaderBoard;
class CharacterBase;
class StarsContainer;
class TasksDataObject;

// What the dialogs before and after a level share: a tall panel with three stars, a board that swings in,
// a child behind a box of sweets, and the friends' scores below.
class LevelDialog : public BaseDialog {
 public:
  static constexpr int WIDTH = 968, HEIGHT = 1286;  // design units

  void updateLeaderBoard() override;
  void destroy() override;

 protected:
  static constexpr Point BOARD{581, 270};

  void dropInWithStars(const std::string& backMovie, int stars);
  // Centred as if it were taller by so many design units while the banner is shown.
  void placePanel(double scale, int extraWithFriends, int extraAlone);
  void removeStars();
  void createCharacter(int state, int id = -1);  // a state of CharacterBase; -1: any child
  void createBox();
  void hangBoard(Ref<TasksDataObject> board, Point place = BOARD);
  void createLeaderBoard();
  void openAwning(int stars, Callback onEnd = {});
  virtual int shownLevel() const;

  Ref<StarsContainer> _starCont;

 private:
  void startTaskAnim();
  void onStartStaticAnim();

  Ref<TasksDataObject> taskCountObj;
  Ref<CharacterBase> character_;
  Ref<AssemblyLeaderBoard> _leaderBoard;
};
