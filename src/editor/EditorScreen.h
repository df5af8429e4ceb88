#pragma once
#include "app/screens/Screen.h"

// Hosts the level editor: on the editing record of the saved state, or on a new level.
class EditorScreen : public Screen {
 public:
  explicit EditorScreen(bool isExistEditLevel = false);
  void add() override;
  void step() override;
  void onRemoveDialog(const Ref<Dialog>& dialog) override;
  void destroy() override;

 private:
  bool _isExistEditLevel;
};
