#pragma once
#include "platform/base/Object.h"
#include "rules/levels/ColumnColors.h"

class EditorLocation;
class SelectColumnColorElement;

// Keeps the colours of the columns, and their buttons. A column without a record follows the level.
class EditorColumnColorsManager {
 public:
  explicit EditorColumnColorsManager(EditorLocation& editor) : editor_(editor) {}

  // Columns come and go at the right. A new one gets a record with the level's colours.
  void addSelColorElem(int col, bool isNew = true);
  void remSelColorElem(int col);

  void setColorToColumn(int col, std::vector<int> colors);
  void setColorToAll(int color);
  void remColorFromAll(int color);
  void tryRemoveForbiddenColors(const std::vector<int>& colors);  // an emptied column takes the level's

  std::vector<ColumnColors> getColorsDataForSave() const;  // of every column, within the level's colours
  ColumnColors* getColumnById(int col) const;              // valid until the records change
  void keepLevelColors(std::vector<int>& colors) const;

 private:
  EditorLocation& editor_;
  std::vector<Ref<SelectColumnColorElement>> _colorSelElems;  // by column
};

// Takes a kind into an ascending list of colours, or out of it.
void setHasColor(std::vector<int>& colors, int color, bool has);
