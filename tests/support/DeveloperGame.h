#pragma once
#include <string>

#include "support/PlayedGame.h"
#include "support/TempFolder.h"

// A developer build on its main menu, used by touch. Its level server works on a copy of the level list.
//
//   DeveloperGame game;
//   game.cheat("Levels");  // opens the cheat menu where it is closed, and waits for the next screen
//   game.select(3);        // a level of the browser's page
//   game.press("Edit");    // the topmost text of that wording
class DeveloperGame : public PlayedGame {
 public:
  // Without a name the level maker has yet to register.
  explicit DeveloperGame(const std::string& person = "office", int width = 640, int height = 1136);
  ~DeveloperGame();

  void cheat(const std::string& label);
  void press(const std::string& label);
  void select(int num);
  static Ref<Node> shown(const std::string& label);  // or none

  std::string listPath() const { return folder_.path() + "/levels.xml"; }
  std::string listText() const;
  void setListText(const std::string& text);

 private:
  TempFolder folder_;
};
