/*
 * Sets up a game in developer mode on its own copy of the level list, and works it through the
 * texts on the stage: shown() finds a text, and the touching methods tap it or a place near it.
 * Build::isDeveloper is shared by the whole program, so the destructor switches it off again.
 */
#include "support/DeveloperGame.h"

#include <fstream>

#include "basics/Build.h"
#include "basics/DeviceAdapt.h"
#include "platform/data/Settings.h"
#include "platform/data/Storage.h"
#include "platform/display/TextField.h"
#include "support/All.h"

namespace {

constexpr int SLIDE = 22;  // frames of the cheat menu

// A hidden ancestor hides a node whose own flag is still set, so the check climbs to the root.
bool isVisible(const Node& node) { return node.visible() && (!node.parent() || isVisible(*node.parent())); }

}  // namespace

DeveloperGame::DeveloperGame(const std::string& person, int width, int height) : PlayedGame(width, height) {
  Build::isDeveloper = true;
  setListText(std::string(asText(installed::read("assets/program/levels.xml").value())));
  changeSetting("levelList", listPath());
  comeBack();
  play();
  game()->data->personName = person;
}

DeveloperGame::~DeveloperGame() { Build::isDeveloper = false; }

void DeveloperGame::cheat(const std::string& label) {
  if (!shown("clear All data")) {
    const Point corner = program().root()->localToStage({2, 2});
    driver.tap(corner.x, corner.y);
    driver.step(SLIDE);
  }
  press(label);
  driver.step(SLIDE);
  arrive();
}

void DeveloperGame::press(const std::string& label) {
  const auto text = shown(label);
  ASSERT_TRUE(text) << "no '" << label << "' on " << screenName();
  driver.tap(*text);
  driver.step(2);
}

void DeveloperGame::select(int num) {
  const auto number = shown(" " + std::to_string(num));
  ASSERT_TRUE(number) << num;
  const Point middle =
      number->parent()->localToStage({DeviceAdapt::adaptSize(200), DeviceAdapt::adaptSize(200)});
  driver.tap(middle.x, middle.y);
}

Ref<Node> DeveloperGame::shown(const std::string& label) {
  Ref<Node> topmost;
  // The last match wins, since later children are drawn over earlier ones.
  for (const auto& text : all<TextField>(program().stage()))
    if (text->text() == label && isVisible(*text)) topmost = text;
  return topmost;
}

std::string DeveloperGame::listText() const {
  std::ifstream file(listPath());
  // A file that cannot be opened gives an empty text, not an error.
  return {std::istreambuf_iterator<char>(file), {}};
}

// The temporary stream closes with the statement, so the file is complete on return.
void DeveloperGame::setListText(const std::string& text) { std::ofstream(listPath()) << text; }
