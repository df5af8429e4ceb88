#pragma once
#include "framework/View.h"
#include "hud/Pose.h"

class VornTextField;

// One goal: its counts, and a plate with its picture and the number still to be collected.
class TaskCell : public View {
 public:
  // The position is in design units.
  TaskCell(Point position, int colorNum, int count)
      : position_(position), _colorNum(colorNum), _goalCount(count) {}
  void build() override;
  void destroy() override;

  int colorNum() const { return _colorNum; }
  int goalCount() const { return _goalCount; }
  bool wants(int tileType) const;        // a goal of vertical arrows takes horizontal ones too
  bool isEqualType(int tileType) const;  // the two arrows are alike both ways
  bool isFinished() const { return grabbedDataCount >= _goalCount; }
  bool isActived() const { return _grabbedViewCount != grabbedDataCount; }  // something is in the air
  Point getFlyEndPoint() const;                                             // in the panel

  int grabbedDataCount = 0;  // reserved
  int grabbedViewCount() const { return _grabbedViewCount; }
  virtual void setGrabbedViewCount(int count);  // delivered

  EventSender onCompleteAnim{this};

 protected:
  virtual void startCompleteAnim() = 0;
  void animHideDone() { onCompleteAnim.dispatch(); }
  // The picture at rest, moved by so much and grown by so much.
  Pose iconPose(double right = 0, double down = 0, double growth = 0) const;

  Ref<Node> _backMesh;
  Ref<Node> _taskImage;
  Ref<VornTextField> _textField;

 private:
  void createBack();
  void updateText();
  void popIcon();

  Point position_;
  int _colorNum;
  int _goalCount;
  int _grabbedViewCount = 0;
  bool _isTaskDone = false;
};
