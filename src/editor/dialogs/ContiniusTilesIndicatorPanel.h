#pragma once
#include "editor/panels/EditorPart.h"
#include "rules/levels/ContiniusTiles.h"

// Edits, in place, the editor's rule by which nuts, bubbles, jars or eggs come.
class ContiniusTilesIndicatorPanel : public EditorPart {
 public:
  ContiniusTilesIndicatorPanel(Point position, ContiniusTiles& rule) : EditorPart(position), rule_(rule) {}
  void build() override;

 private:
  using Field = int ContiniusTiles::*;
  void addRow(const char* name, Field field, bool hasButtons = true);
  void change(Field field, int by);

  ContiniusTiles& rule_;
  std::vector<std::pair<Field, Ref<VornTextField>>> values_;
};
