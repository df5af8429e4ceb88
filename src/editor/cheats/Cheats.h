#pragma once
#include "framework/View.h"

class LanguageChangeDialog;
class TouchButton;
struct CheatButton;

// The cheat menu of developer builds, and the only way to the editor, the browser and the test screen. An
// invisible button in the top left corner of every screen opens it. Its buttons stand in CheatButtons.cpp.
class Cheats : public View {
 public:
  void onCommonLoaded();
  void step() override;
  void destroy() override;

 private:
  void toggle() { isShown_ ? close() : open(); }
  void open();
  void close();
  void removeMenu();
  void addButton(const CheatButton& cheat, int column, int row);
  void press(const CheatButton& cheat);
  void createBuildLine();
  void createLanguageButton();
  void onLanguage();
  void onLanguageChosen(const Ref<LanguageChangeDialog>& chooser, int language);

  bool isShown_ = false;
  Ref<TouchButton> corner_, languageButton_;
};
