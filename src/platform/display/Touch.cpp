/*
 * Turns calls about fingers and the pointer into touch events. down() tests the tree once and
 * stores the path from the target to the root; move() and up() find the finger by its id and send
 * along that path, wherever the finger is now. send() goes from node to node, target first, and
 * counts how deeply events are nested, so that endTouches() can wait for the outermost one.
 */
#include "platform/display/Touch.h"

#include <algorithm>
#include <cmath>

#include "platform/display/Container.h"

namespace {
constexpr double TAP_SECONDS = 0.3;     // from a release to the next press of a double tap
constexpr double TAP_DISTANCE = 0.025;  // part of the window's width
}  // namespace

Point Touch::position(const Node& space) const {
  // Places are in the space of the topmost node, so that is where the conversion starts.
  const Node* top = &space;
  while (top->parent()) top = top->parent();
  return Node::convert(place, top, &space);
}

const Touch* TouchEvent::touch(const Node& node) const {
  return std::ranges::find(*path_, &node, &Ref<Node>::get) != path_->end() ? touch_ : nullptr;
}

TouchRouter::Path TouchRouter::pathAt(Point place) const {
  Path path;
  if (!root_.visible() || !root_.touchable()) return path;
  for (Node* node = root_.hitTest(place); node; node = node->parent())
    path.push_back(std::static_pointer_cast<Node>(node->shared_from_this()));
  return path;
}

TouchRouter::Finger* TouchRouter::find(int finger) {
  const auto found = std::ranges::find(fingers_, finger, [](const Finger& f) { return f.touch.id; });
  return found == fingers_.end() ? nullptr : &*found;
}

bool TouchRouter::hasTouch(int finger) const {
  return std::ranges::any_of(fingers_, [&](const Finger& f) { return f.touch.id == finger; });
}

bool TouchRouter::down(int finger, Point place, double seconds) {
  // A second press with a known id ends the earlier touch, so that find() has one entry to meet.
  end(finger);
  const double way = std::hypot(place.x - released_.x, place.y - released_.y);
  // In a window 1080 wide, a press within 0.3 seconds and 27 pixels of the last release, by
  // whichever finger, raises the count; another starts again at 1.
  const bool again = seconds - releasedAt_ <= TAP_SECONDS && way <= TAP_DISTANCE * windowWidth_;
  taps_ = again ? taps_ + 1 : 1;

  Path path = pathAt(place);
  if (path.empty()) return false;
  const Touch touch{finger, TouchPhase::began, taps_, path.front(), place, place, windowWidth_};
  // Listed before the event goes out, so that endTouches() in a listener finds it.
  fingers_.push_back({touch, path});
  send(touch, path);
  return true;
}

void TouchRouter::move(int finger, Point place) {
  Finger* const moved = find(finger);
  if (!moved) return;
  moved->touch.phase = TouchPhase::moved;
  moved->touch.place = place;
  const Finger now = *moved;  // a listener may end it
  send(now.touch, now.path);
}

void TouchRouter::up(int finger, Point place, double seconds) {
  // Noted even for a finger that hit nothing, so its tap counts too.
  released_ = place;
  releasedAt_ = seconds;
  if (Finger* const lifted = find(finger)) lifted->touch.place = place;
  end(finger);
}

void TouchRouter::end(int finger) {
  Finger* const found = find(finger);
  if (!found) return;
  // Taken out of the list before sending: a listener that calls in again no longer finds it.
  Finger ended = std::move(*found);
  fingers_.erase(fingers_.begin() + (found - fingers_.data()));
  ended.touch.phase = TouchPhase::ended;
  send(ended.touch, ended.path);
}

void TouchRouter::endTouches() {
  // In the middle of an event some of the path have not even heard of its beginning.
  ending_ = sending_ > 0;
  while (!ending_ && !fingers_.empty()) end(fingers_.front().touch.id);
}

void TouchRouter::hover(Point place) {
  Path path = pathAt(place);
  const Touch touch{0,     TouchPhase::hover, 0, path.empty() ? nullptr : path.front(), place,
                    place, windowWidth_};
  const TouchEvent event(&touch, &path);
  // The new path is stored before anything is emitted, so a nested hover() compares with the
  // present state.
  for (const auto& before : std::exchange(hovered_, {path.begin(), path.end()}))
    if (const Ref<Node> node = before.lock(); node && !event.touch(*node))
      node->onTouch.emit(event);  // the pointer has left it
  send(touch, path);
}

void TouchRouter::send(const Touch& touch, const Path& path) {
  const TouchEvent event(&touch, &path);
  ++sending_;
  // A listener may dispose a node further up; the path keeps it alive, but it is skipped.
  for (const auto& node : path)
    if (!node->isDisposed()) node->onTouch.emit(event);
  // At depth 0 endTouches() resets the flag itself and ends the fingers.
  if (--sending_ == 0 && ending_) endTouches();
}
