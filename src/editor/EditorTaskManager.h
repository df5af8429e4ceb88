#pragma once
#include <vector>

#include "rules/levels/ElementTask.h"

class EditorLocation;

// Keeps the editor's goals: those that are typed, and those that follow from the board.
// One kind may have several goals, which the player meets one after the other.
class EditorTaskManager {
 public:
  explicit EditorTaskManager(EditorLocation& editor) : editor_(editor) {}

  // Each given kind gets that total, at the cost or gain of its last goals. Other kinds stay.
  void setTaskSmooth(const std::vector<ElementTask>& totals);
  // Derives the goals of the board anew, fits the rules of nuts and bubbles to it, and numbers all goals.
  void addElementsTasks();

 private:
  void setTotal(const ElementTask& wanted);
  void deriveChocolate();
  void putFirst(int type, int count);  // in the place of all goals of that type; none for count 0
  int fitNutRule(int onBoard);         // these two give the goal's count
  int fitBubbleRule(int onBoard);

  EditorLocation& editor_;
};
