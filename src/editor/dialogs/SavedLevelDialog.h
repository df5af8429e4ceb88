#pragma once
#include "ui/dialogs/Dialog.h"

// Tells for a second, on any screen, how the save of a level went. Its end lets the next save through.
class SavedLevelDialog : public Dialog {
 public:
  explicit SavedLevelDialog(std::string result) : result_(std::move(result)) {}  // "success: ", "error: "
  void build() override;
  void destroy() override;

 private:
  std::string result_;
};
