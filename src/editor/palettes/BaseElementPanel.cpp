/*
 * Frames a palette, titles it and lets the subclass's createTools fill it, each tool taking the
 * next free place.
 */
#include "editor/palettes/BaseElementPanel.h"

#include "editor/panels/RectCreator.h"

namespace {
constexpr double ROWS[] = {40, 140, 240};
constexpr double FRAME = 5, GAP = 10, HEADER_Y = 6, TOOL_SCALE = 0.5;
constexpr int HEADER_SIZE = 30;
}  // namespace

void BaseElementPanel::build() {
  EditorPart::build();
  add(RectCreator::around({0, 0, layout_.width, panelHeight}, FRAME, layout_.frame));
  add(EditorLook::label(layout_.header, {layout_.headerX, HEADER_Y}, HEADER_SIZE));
  createTools();
}

double BaseElementPanel::nextPanelX() const { return x_ + layout_.width + GAP; }

// Column by column: place 4 gives column 4 / 3 = 1 and row 4 % 3 = 1, so y 140. Past the last
// column, at() throws.
Point BaseElementPanel::nextPlace() {
  const int place = places_++;
  return {layout_.columns.at(place / std::size(ROWS)), ROWS[place % std::size(ROWS)]};
}

Ref<EditorPanel> BaseElementPanel::take(const Ref<EditorPanel>& tool) {
  tool->activateEvent.addListener(onActivate_);
  add(tool->content)->setScale(TOOL_SCALE);
  return tools_.emplace_back(tool);
}
