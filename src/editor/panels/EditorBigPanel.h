#pragma once
#include "editor/panels/Steppers.h"

class EditorPanel;
class ElementsPanelsContainer;
class PrivateLevelPanel;

// What stands around the editor's board: the level's numbers and the buttons above, the tools below.
class EditorBigPanel : public EditorPart {
 public:
  EditorBigPanel() : EditorPart({}) {}
  void build() override;
  void onActivatePanel(const Ref<EditorPanel>& tool);

  Ref<EditorPanel> activePanel;  // the tool that a tap on the board uses
  Ref<LevelNumPanel> levelNumPanel;
  Ref<LevelDifficultPanel> difficultPanel;
  Ref<MoveCountPanel> moveCountPanel;
  Ref<ElementsPanelsContainer> strip;

 private:
  void createSizeStepper(const char* letter, double y, Callback onMinus, Callback onPlus);
  void createTextButtons();
  void createPalettes();

  Ref<PrivateLevelPanel> privatePanel_;
};
