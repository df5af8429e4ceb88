/*
 * Once the base class has finished the dialog's appearance, adds the character, box, title,
 * buttons, goal board, leaderboard and awning in turn.
 */
#include "flow/PreLevelDialog.h"

#include "flow/parts/TasksDataObject.h"
#include "hud/goals/CharacterBase.h"

void PreLevelDialog::dialogAppearanceEnd() {
  PreLevelBaseDialog::dialogAppearanceEnd();
  createCharacter(CharacterBase::STATE_PRE_LEVEL);
  createBox();
  createTitleText();
  createButtons();
  hangBoard(TasksDataObject::goals(_ordersCnt));
  createLeaderBoard();
  openAwning(_starsCnt);
}
