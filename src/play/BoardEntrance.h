#pragma once
#include "framework/Controller.h"

class ScheduleManager;

// The board comes into view row by row from the bottom: back tiles slide in, stones pop up, the frame
// closes around them.
class BoardEntrance : public Controller {
 public:
  void build() override;  // puts the built board where it starts from
  void start(Callback onFirstRow, Callback onEnd);
  // All but the bottom row, which is on its way by then, are in place at once. Nobody is called back.
  void skip();
  void destroy() override;

 private:
  void stop();
  void slideBackTileRow();
  void popStoneRow();
  void afterStoneRow();

  int _counterVert = 0, _frontElemsRow = 0;  // the next rows of back tiles and of stones
  Ref<ScheduleManager> _animSchedule;
  Callback onFirstRow_, onEnd_;
};
