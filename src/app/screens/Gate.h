#pragma once
#include <vector>

#include "framework/View.h"

class Movie;

// The curtain between two screens: closes, shows a loading hint, and opens when told to.
class Gate : public View {
 public:
  void build() override;
  void resume();
  void destroy() override;

  EventSender changeEvent{this};   // the stage is covered: swap the screens
  EventSender destroyEvent{this};  // open again

  // The hints that a player with this highest finished level may see; frames from 1.
  static std::vector<int> hintFrames(int maxDoneLevel);

 private:
  void showCurtain(const char* symbol, Callback onEnd);
  void playCurtain();
  void showHint();
  void onHintShown();
  void change();
  void finish();

  Ref<Movie> back_, instrMovie_;
};
