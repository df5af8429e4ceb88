#pragma once
#include "support/PlayedBoard.h"

// A small level and the one swipe that makes something happen on it.
struct Scene {
  std::string name;
  BoardSetup setup;
  Cell from{2, 1}, to{2, 2};
  int framesApart = 3;            // on its film strip
  std::function<void()> prepare;  // what cannot be written in a level
};

// Unless it says otherwise, the swipe lines up three reds on (0, 2) to (2, 2), above these two rows.
Scene lineAbove(std::string name, const Rows& below, std::vector<ElementTask> goals);

namespace scenes {
Scene ladenLine();  // on chocolate, locked, in a bubble
Scene lineOfFour();
Scene eggs();
Scene basket(int wanted);  // two reds come to stand on it
Scene sock(int wanted);    // beside three reds in a column
Scene mixer();             // beside two matches
Scene chests();            // their first, second and last hit
Scene soda(int size);
Scene nuts();
Scene cookiesAndMarshmallow();
Scene colorPlatforms();
Scene road();
Scene growingMarshmallow();
Scene noMoveLeft();
Scene win();  // with three moves and two boosters left
std::vector<Scene> all();
}  // namespace scenes

class SceneTest : public BoardTest {
 protected:
  // Opens the level and swipes; time counts from the frame in which the swap has ended.
  void begin(const Scene& scene);
  void swipe(const Scene& scene);
  void stepTo(double seconds);
  // The time at which it has become true.
  double timeOf(const std::function<bool()>& condition);
  double timeOfWaveEnd();

  static int reserved(int goalType);
  static int delivered(int goalType);
  static int count(int type);                          // of stones on the board
  static std::string stones(std::vector<Cell> cells);  // "1x3 8 -": kinds, counters, empty cells

  static constexpr double FRAME = 1.0001 / 60;  // a hair more, for comparing times

 private:
  int frames_ = 0, waves_ = 0;
};
