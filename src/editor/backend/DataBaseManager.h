#pragma once
#include <string>

#include "basics/EventSender.h"
#include "framework/Controller.h"

struct HttpAnswer;

// Saves levels on the level editor's server and removes them there. A release build sends nothing.
class DataBaseManager : public Controller {
 public:
  void build() override;
  void destroy() override;

  bool canSaveLevel() const;  // the current level has a goal
  // Sends the current level; -1: it is new to the server. `savedLevelEvent` of AppData tells the outcome.
  void saveLeveltoDB(int levelNum, int levelId = -1);
  void removeLevelFromDB(int levelId);

  EventSender onRemoveLevel{this};

 private:
  void onSaved(const HttpAnswer& answer);
  void onNotSaved();
  void report(const std::string& outcome);
  void onRemoved(const HttpAnswer& answer);
  void onNotRemoved();
  void refreshLists(int levelId);

  // Of the save that was sent last.
  int openedAtSave_ = 0;  // AppData's count of opened levels
  std::string sentLevel_;
  bool isForTheMap_ = false;  // it goes into the list that the game ships
};
