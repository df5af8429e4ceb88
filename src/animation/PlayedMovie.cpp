/*
 * Turns elapsed seconds into frames and drives the layers. A time step goes from advanceTime to
 * advanceFrame, which picks the frame and looks for the stop frame, and on to updateFrame, which
 * draws it. A jump with goTo enters updateFrame directly with zero seconds. The layers must exist
 * before drawFirstFrame, which also sets the duration that the timing divides by.
 */
#include "animation/PlayedMovie.h"

#include <algorithm>
#include <cmath>

#include "platform/data/Numbers.h"

namespace {

// Frame times add up to slightly less than the time of a frame; that much still counts as reached.
constexpr double SLACK = 0.000001;

// At 30 frames a second, 0.0999999 seconds would floor to frame 2; with the slack it is 3.000027,
// hence frame 3.
double framesIn(double seconds, double frameRate) { return std::floor((seconds + SLACK) * frameRate); }

}  // namespace

void PlayedMovie::build() {
  LayeredMovie::build();
  completeEvent = make<EventSender>(this);
}

void PlayedMovie::drawFirstFrame() {
  duration_ = numFrames_ / frameRate_;
  // frame_ is still NO_FRAME after construction, so frame 0 counts as a change and gets drawn.
  updateFrame(0, 0);
}

int PlayedMovie::getFrameForLabel(std::string_view label) const {
  const auto found = std::ranges::find(mold_->labels, label, &MovieMold::Label::name);
  return found == mold_->labels.end() ? NO_FRAME : found->frame;
}

int PlayedMovie::frameFor(Position position) const {
  if (const int* frame = std::get_if<int>(&position)) return *frame;
  const auto label = std::get<std::string_view>(position);
  const int frame = getFrameForLabel(label);
  if (frame == NO_FRAME) throw Error("No such label '" + std::string(label) + "'");
  return frame;
}

PlayedMovie& PlayedMovie::goTo(Position position) {
  updateFrame(frameFor(position), 0);
  return *this;
}

PlayedMovie& PlayedMovie::stopAt(Position position) {
  stopFrame_ = frameFor(position);
  return *this;
}

PlayedMovie& PlayedMovie::play() {
  // On the stop frame already, the movie just stops, and completeEvent does not fire.
  state_ = frame_ == stopFrame_ ? STOPPED : PLAYING;
  return *this;
}

PlayedMovie& PlayedMovie::playTo(Position position) { return stopAt(position).play(); }
PlayedMovie& PlayedMovie::playOnce() { return playTo(LAST_FRAME); }

PlayedMovie& PlayedMovie::loop() {
  stopFrame_ = NO_FRAME;
  state_ = PLAYING;
  return *this;
}

PlayedMovie& PlayedMovie::stop() {
  state_ = STOPPED;
  return *this;
}

PlayedMovie& PlayedMovie::playChildrenOnly() {
  state_ = PLAYING_CHILDREN_ONLY;
  return *this;
}

void PlayedMovie::restart() {
  goTo(0);
  skipAdvanceTime_ = true;
}

void PlayedMovie::advanceTime(double seconds) {
  if (seconds < 0) throw Error("Invalid time [dt=" + shortest(seconds) + "]");
  if (std::exchange(skipAdvanceTime_, false)) return;
  if (state_ == STOPPED || isDisposed()) return;
  // A movie of one frame has nothing to step through, so it reaches no stop frame; its layers
  // still advance.
  if (state_ == PLAYING && numFrames_ > 1) {
    advanceFrame(seconds);
    if (state_ == STOPPED) stopped();
    // A listener told of the stop may have disposed the movie, and then its layers must be left
    // alone.
    if (isDisposed()) return;
  }
  for (const auto& layer : layers_) layer->advanceTime(seconds);
}

void PlayedMovie::advanceFrame(double seconds) {
  const double time = playTime_ + seconds;
  playTime_ = time;
  // Takes off whole rounds: with a duration of 1, a time of 2.25 leaves 0.25.
  if (time + SLACK >= duration_) playTime_ -= duration_ * std::floor((time + SLACK) / duration_);
  int frame = static_cast<int>(std::max(0.0, std::min(numFrames_ - 1.0, framesIn(playTime_, frameRate_))));

  if (stopFrame_ != NO_FRAME) {
    // Frames left to the stop frame, round the end if it lies behind: of 10 frames, from 7 to 2 it
    // is 10 + 2 - 7 = 5. The test below uses the time before wrapping: at 10 frames a second, 1.25
    // seconds are 12 frames, and 12 - 7 reaches 5.
    const int remaining = (frame_ <= stopFrame_ ? 0 : numFrames_) + stopFrame_ - frame_;
    if (framesIn(time, frameRate_) - frame_ >= remaining) {
      state_ = STOPPED;
      frame = stopFrame_;
    }
  }
  updateFrame(frame, seconds);
}

void PlayedMovie::updateFrame(int frame, double seconds) {
  requireFrame(frame);
  if (isUpdatingFrame_) {  // asked for by what is drawn just now
    // Drawing is not entered twice; the last frame asked for meanwhile is drawn once this one is
    // done.
    pendingFrame_ = frame;
    return;
  }
  if (frame != frame_) {
    isUpdatingFrame_ = true;
    // A lower frame, or a step as long as the whole movie, means that the end was passed. A jump
    // backwards counts too, and the layers hear of it before they draw.
    if (seconds >= duration_ || frame < frame_)
      for (const auto& layer : layers_) layer->movieLooped();
    for (const auto& layer : layers_) layer->drawFrame(frame);
    isUpdatingFrame_ = false;
  }
  // Zero seconds marks a jump, so the clock moves to the start of that frame: frame 15 at 30 a
  // second is 0.5. A normal step keeps its fraction of a frame.
  if (seconds <= 0) playTime_ = frame / frameRate_;
  frame_ = frame;
  // The request is cleared before the call, or it would be repeated without end.
  if (pendingFrame_ != NO_FRAME) updateFrame(std::exchange(pendingFrame_, NO_FRAME), 0);
}

void PlayedMovie::stopped() {
  if (const auto event = completeEvent) event->dispatch();
}
