#pragma once
#include <string_view>
#include <variant>

#include "animation/LayeredMovie.h"
#include "basics/EventSender.h"

// A movie that plays over time: what Movie and SampleMovie share. A new one loops once a clock holds it.
class PlayedMovie : public LayeredMovie {
 public:
  static constexpr const char* FIRST_FRAME = MovieMold::FIRST_FRAME;
  static constexpr const char* LAST_FRAME = MovieMold::LAST_FRAME;
  static constexpr int NO_FRAME = -1;
  enum State { STOPPED, PLAYING_CHILDREN_ONLY, PLAYING };
  using Position = std::variant<int, std::string_view>;  // a frame from 0, or a label

  using LayeredMovie::LayeredMovie;
  void build() override;

  // Fires once when playback stops on its stop frame, with that frame drawn. None: nobody is told.
  Ref<EventSender> completeEvent;

  int frame() const { return frame_; }
  bool isPlaying() const { return state_ == PLAYING; }
  int getFrameForLabel(std::string_view label) const;  // the first one; -1 for none
  bool hasLabel(std::string_view label) const { return getFrameForLabel(label) >= 0; }

  // The next ones give the movie back, for chains such as goTo("start").playTo("end").
  // Shows that frame at once; a playing movie goes on from there.
  PlayedMovie& goTo(Position position);
  PlayedMovie& stopAt(Position position);
  PlayedMovie& play();
  PlayedMovie& playTo(Position position);  // past the end when the position lies behind
  PlayedMovie& playOnce();                 // to the last frame
  PlayedMovie& loop();
  PlayedMovie& stop();
  PlayedMovie& playChildrenOnly();

  void advanceTime(double seconds) override;

 protected:
  // After the layers are built: draws the first frame.
  void drawFirstFrame();
  // Playback has reached its stop frame.
  virtual void stopped();
  void restart();

 private:
  int frameFor(Position position) const;
  void advanceFrame(double seconds);
  void updateFrame(int frame, double seconds);

  State state_ = PLAYING;
  int frame_ = NO_FRAME, stopFrame_ = NO_FRAME, pendingFrame_ = NO_FRAME;
  double playTime_ = 0, duration_ = 0;  // seconds
  bool skipAdvanceTime_ = false, isUpdatingFrame_ = false;
};
