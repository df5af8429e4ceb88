#pragma once
#include "framework/View.h"
#include "rules/levels/LevelData.h"

// One level in the browser: a picture of its board, its number, difficulty and author. A level that cannot
// be built says why in place of the picture, and can only be removed; one that would never come to rest can
// be edited, but not played.
class LevelCell : public View {
 public:
  LevelCell(LevelData level, Point corner) : levelData(std::move(level)), corner_(corner) {}
  void build() override;
  void createEditButtons();
  void destroyEditButtons();

  const LevelData levelData;
  EventSender selectEvent{this}, playEvent{this}, editEvent{this}, removeEvent{this};

 private:
  void createTexts();
  void createThumbnail();
  void onSelect() { selectEvent.dispatch(); }
  void onPlay() { playEvent.dispatch(); }
  void onEdit() { editEvent.dispatch(); }
  void onRemove() { removeEvent.dispatch(); }

  Point corner_;  // stage units
  bool canBeBuilt_ = false;
  Ref<Container> box_, buttons_;
};
