/*
 * Keeps a node's place, turn and scale as plain numbers and works out matrices from them when
 * asked. A setter that changes one of these goes through set(), which marks the own matrix, the
 * place on the stage and the areas of the containers above as outdated; matrix() and
 * matrixToStage() compute and keep the result on the next read. Bounds, sizes and point
 * conversions are built on these two.
 */
#include "platform/display/Node.h"

#include <algorithm>
#include <cmath>

#include "platform/display/Container.h"

// Turning or skewing can make any corner the outermost one, so all four are moved and compared.
Rect Matrix::around(const Rect& area) const {
  const Point corners[] = {(*this)(Point{area.left, area.top}), (*this)(Point{area.right(), area.top}),
                           (*this)(Point{area.left, area.bottom()}),
                           (*this)(Point{area.right(), area.bottom()})};
  const auto [left, right] = std::ranges::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
  const auto [top, bottom] = std::ranges::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
  return {left, top, right - left, bottom - top};
}

Matrix Matrix::operator*(const Matrix& inner) const {
  return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
          b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
}

// A flattened matrix gives zeros, which send points to 0, 0, instead of a division by zero. With a
// scale of 2 and tx 10, area is 4 and the inverse has a scale of 0.5 and tx -20 / 4 = -5.
Matrix Matrix::inverted() const {
  const double area = a * d - b * c;
  if (area == 0) return {0, 0, 0, 0, 0, 0};
  return {d / area, -b / area, -c / area, a / area, (c * ty - d * tx) / area, (b * tx - a * ty) / area};
}

Node::Node() = default;
Node::~Node() = default;

void Node::set(double& place, double value) {
  if (place == value) return;
  place = value;
  matrixChanged_ = true;
  if (matrixToStageKnown_) forgetMatrixToStage();
  areaChanged();
}

void Node::setX(double x) { set(x_, x); }
void Node::setY(double y) { set(y_, y); }
void Node::setPivotX(double x) { set(pivotX_, x); }
void Node::setPivotY(double y) { set(pivotY_, y); }
void Node::setScaleX(double scale) { set(scaleX_, scale); }
void Node::setScaleY(double scale) { set(scaleY_, scale); }
void Node::setSkewX(double skew) { set(skewX_, skew); }
void Node::setSkewY(double skew) { set(skewY_, skew); }
void Node::setRotation(double angle) { set(rotation_, angle); }
void Node::setAlpha(double alpha) { alpha_ = std::clamp(alpha, 0.0, 1.0); }
void Node::setVisible(bool visible) { visible_ = visible; }
void Node::setTouchable(bool touchable) { touchable_ = touchable; }
void Node::setBrightness(double brightness) { brightness_ = std::clamp(brightness, -1.0, 1.0); }

// Stops at the first container that is marked already, since those above it are marked too. For
// that to hold, a container must not lose its mark while one inside it keeps its own.
void Node::areaChanged() {
  for (Container* above = parent_; above && above->areaState_ != Container::AreaState::changed;
       above = above->parent_)
    above->areaState_ = Container::AreaState::changed;
}

// The size in the parent's space with a scale of 1, or -1 for a mirrored node.
double Node::measured(double Rect::*side) {
  const double keptX = scaleX_, keptY = scaleY_;
  // Written past set(), so the containers above hear nothing of a change that is undone right
  // away. The matrices must therefore be marked here.
  const auto use = [this](double x, double y) {
    scaleX_ = x;
    scaleY_ = y;
    matrixChanged_ = true;
    forgetMatrixToStage();
  };
  const bool across = side == &Rect::width;
  // A node that is flat in one direction has a size in the other one nevertheless.
  use(across || keptX == 0 ? std::copysign(1, keptX) : keptX,
      !across || keptY == 0 ? std::copysign(1, keptY) : keptY);
  const double size = getBounds(parent_).*side;
  // This marks the matrices again too, or those worked out for the measuring scale would stay.
  use(keptX, keptY);
  return size;
}

double Node::width() const { return getBounds(parent_).width; }
double Node::height() const { return getBounds(parent_).height; }

// Keeps the mirroring: with a scale of -2 and 40 units at scale 1, a width of 60 gives -1.5. An
// empty node measures 0 and keeps its scale.
void Node::setWidth(double width) {
  const double own = measured(&Rect::width);
  if (own > 0) setScaleX(std::copysign(1, scaleX_) * width / own);
}

void Node::setHeight(double height) {
  const double own = measured(&Rect::height);
  if (own > 0) setScaleY(std::copysign(1, scaleY_) * height / own);
}

Rect Node::getBounds(const Node* space) const { return matrixTo(space).around(drawnArea()); }

void Node::alignPivot(Horizontal horizontal, Vertical vertical) {
  const Rect own = getBounds(this);
  // The enum counts 0, 1, 2 in halves of the size: left 10 and width 40 put the center at 30. x
  // and y stay, so the drawing shifts in the parent.
  setPivotX(own.left + own.width * static_cast<int>(horizontal) / 2);
  setPivotY(own.top + own.height * static_cast<int>(vertical) / 2);
}

const Matrix& Node::matrix() const {
  if (!matrixChanged_) return matrix_;
  matrixChanged_ = false;
  if (rotation_ == 0 && skewX_ == 0 && skewY_ == 0) {
    matrix_ = {scaleX_, 0, 0, scaleY_, 0, 0};
  } else {
    const double across = skewY_ + rotation_, down = skewX_ + rotation_;
    const double sine = std::sin(across), cosine = std::cos(across);
    const bool isOnlyTurned = across == down;
    matrix_ = {scaleX_ * cosine,
               scaleX_ * sine,
               -scaleY_ * (isOnlyTurned ? sine : std::sin(down)),
               scaleY_ * (isOnlyTurned ? cosine : std::cos(down)),
               0,
               0};
  }
  // The shift is still 0 here, so this is the pivot after scaling and turning alone. With x 100,
  // pivot 10 and scale 2, tx becomes 80 and own point 10 lands on 100.
  const Point pivot = matrix_(Point{pivotX_, pivotY_});
  matrix_.tx = x_ - pivot.x;
  matrix_.ty = y_ - pivot.y;
  return matrix_;
}

const Matrix& Node::matrixToStage() const {
  if (!matrixToStageKnown_) {
    // Asking the parent makes the whole chain above known first, so no known node ends up below an
    // unknown one.
    matrixToStage_ = parent_ ? parent_->matrixToStage() * matrix() : matrix();
    matrixToStageKnown_ = true;
  }
  return matrixToStage_;
}

Matrix Node::matrixTo(const Node* space) const {
  if (!space) return matrixToStage();
  // Straight up where possible: that needs no inverse, which a scale of 0 does not have.
  Matrix up;
  const Node* node = this;
  for (; node && node != space; node = node->parent_) up = node->matrix() * up;
  // Having run off the top means that space is not above this node: up then leads to the stage,
  // and the inverse leads down into space.
  return node ? up : space->matrixToStage().inverted() * up;
}

Point Node::localToStage(Point point) const { return matrixToStage()(point); }
Point Node::stageToLocal(Point point) const { return matrixToStage().inverted()(point); }

Point Node::convert(Point point, const Node* from, const Node* to) {
  // No node stands for the stage's coordinates, on either side.
  if (from) return from->matrixTo(to)(point);
  return to ? to->stageToLocal(point) : point;
}

void Node::removeFromParent() {
  if (parent_) parent_->removeChild(this);
}

void Node::dispose() {
  if (disposed_) return;
  const auto kept = weak_from_this().lock();  // its parent may be the last that holds it
  // Set before the removal, so that a dispose() called from within it returns at once.
  disposed_ = true;
  removeFromParent();
  onTouch.clear();
}

void Node::setOnStage(bool onStage) {
  if (onStage_ == onStage) return;
  // Changed before the hook runs, so isOnStage() tells the new state inside it.
  onStage_ = onStage;
  guarded([&] { onStage ? enteredStage() : leftStage(); });
}
