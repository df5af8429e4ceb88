#pragma once
#include <vector>

#include "app/screens/Screen.h"

class LevelCell;
class PageButtons;
class PrivateLevelPanel;

// The level browser: the public or the private levels of the editor's server, ten to a page.
class Levels : public Screen {
 public:
  Levels();
  void add() override;
  void destroy() override;

 private:
  int page() const;  // from 1
  void loadPage();
  void onPageLoaded(Object* config, int total);
  void createControls(int total);
  void createCells();
  void destroyCells();
  void onPage(int page);
  void onPrivateChanged();

  void onSelect(const Ref<LevelCell>& cell);
  bool makeCurrent(const LevelCell& cell);
  void onPlay(const Ref<LevelCell>& cell);
  void onEdit(const Ref<LevelCell>& cell);
  void onRemove(const Ref<LevelCell>& cell);
  void removeLevel();
  void reopen();

  Ref<Container> cellLayer_;
  std::vector<Ref<LevelCell>> cells_;
  Ref<LevelCell> selected_;
  Ref<PageButtons> pageButtons_;
  Ref<PrivateLevelPanel> privatePanel_;
  int idToRemove_ = -1;
};
