#pragma once
#include <string>

#include "platform/base/Geometry.h"
#include "platform/base/Signal.h"

class Container;
class Batcher;

// x' = a*x + c*y + tx,  y' = b*x + d*y + ty
struct Matrix {
  double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;
  Point operator()(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  Rect around(const Rect& area) const;          // the box around the moved area
  Matrix operator*(const Matrix& inner) const;  // inner first
  Matrix inverted() const;                      // all zeros when it can't be
};

// Base of everything on the display tree. Own point p lands in the parent at
// (x, y) + M * (p - pivot); angles are radians and turn clockwise.
class Node : public Object {
 public:
  Node();
  ~Node() override;
  virtual double x() const { return x_; }
  virtual void setX(double x);
  virtual double y() const { return y_; }
  virtual void setY(double y);
  double pivotX() const { return pivotX_; }
  virtual void setPivotX(double x);
  double pivotY() const { return pivotY_; }
  virtual void setPivotY(double y);
  double scaleX() const { return scaleX_; }
  virtual void setScaleX(double scale);
  double scaleY() const { return scaleY_; }
  virtual void setScaleY(double scale);
  double skewX() const { return skewX_; }
  virtual void setSkewX(double skew);
  double skewY() const { return skewY_; }
  virtual void setSkewY(double skew);
  double rotation() const { return rotation_; }
  virtual void setRotation(double angle);
  double alpha() const { return alpha_; }  // 0: not drawn, still touched
  virtual void setAlpha(double alpha);
  bool visible() const { return visible_; }
  virtual void setVisible(bool visible);
  virtual bool touchable() const { return touchable_; }
  virtual void setTouchable(bool touchable);
  double brightness() const { return brightness_; }  // -1 black, 0 unchanged, 1 white
  virtual void setBrightness(double brightness);
  bool handCursor() const { return handCursor_; }
  void setHandCursor(bool hand) { handCursor_ = hand; }
  const std::string& name() const { return name_; }
  void setName(std::string name) { name_ = std::move(name); }
  std::string takeName() { return std::move(name_); }  // leaves it empty

  void setPosition(double x, double y) { setX(x), setY(y); }
  void setScale(double scale) { setScaleX(scale), setScaleY(scale); }

  // Size of the bounds in the parent's space. Writing changes only that axis's scale.
  virtual double width() const;
  virtual void setWidth(double width);
  virtual double height() const;
  virtual void setHeight(double height);

  // In the coordinates of any node of the same tree.
  virtual Rect getBounds(const Node* space) const;
  enum class Horizontal { left, center, right };
  enum class Vertical { top, center, bottom };
  void alignPivot(Horizontal horizontal = Horizontal::center, Vertical vertical = Vertical::center);

  Point localToStage(Point point) const;
  Point stageToLocal(Point point) const;
  static Point convert(Point point, const Node* from, const Node* to);
  const Matrix& matrix() const;              // to the parent
  const Matrix& matrixToStage() const;       // to what the topmost node stands in
  Matrix matrixTo(const Node* space) const;  // to any node of the same tree; none: as above

  Container* parent() const { return parent_; }
  void removeFromParent();
  bool isOnStage() const { return onStage_; }
  void dispose() override;
  bool isDisposed() const override { return disposed_; }

  // Gets a TouchEvent for every touch on this node or something in it.
  Signal onTouch;

  // For the classes of this layer.
  virtual void draw(Batcher& batcher) const = 0;
  // Box around everything that is drawn, hidden parts included, in the own space.
  virtual Rect drawnArea() const = 0;
  // The topmost touchable leaf under a point of the own space, or none.
  virtual Node* hitTest(Point point) = 0;

 protected:
  virtual void enteredStage() {}
  virtual void leftStage() {}
  // To be called when the drawn area of a leaf has changed.
  void areaChanged();

 private:
  friend class Container;
  friend class RenderTexture;
  friend class Stage;
  virtual void setOnStage(bool onStage);
  virtual void forgetMatrixToStage() const { matrixToStageKnown_ = false; }
  void set(double& place, double value);
  double measured(double Rect::*side);

  double x_ = 0, y_ = 0, pivotX_ = 0, pivotY_ = 0, scaleX_ = 1, scaleY_ = 1;
  double skewX_ = 0, skewY_ = 0, rotation_ = 0, alpha_ = 1, brightness_ = 0;
  // A node whose place on the stage is unknown has only such nodes below it, so marking stops there.
  mutable Matrix matrix_, matrixToStage_;
  mutable bool matrixChanged_ = false, matrixToStageKnown_ = false;
  bool visible_ = true, touchable_ = true, handCursor_ = false, onStage_ = false;
  Container* parent_ = nullptr;
  std::string name_;
};
