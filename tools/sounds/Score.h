#pragma once
#include "Recipes.h"
#include "Synth.h"

// A piece of music that begins anew when it ends. It plays with `voices`, which must outlive it.
class Score {
 public:
  Score(const fs::path& file, const Voices& voices);

  const std::string& name() const { return name_; }
  const Place& place() const { return place_; }
  Sound perform() const;

 private:
  struct Bar {
    Place place;
    std::vector<std::string> notes;
  };
  struct Part {
    const Voice* voice = nullptr;
    double volume = 1, pan = 0, room = 0.2;
    int from = 60;  // the key that chords are laid out upward from
  };
  using Section = std::map<std::string, std::vector<Bar>>;  // by part; the chords as well
  struct Event {
    Place place;
    double beat, length;  // in beats
    std::string notes, chord;
  };

  void readLine(const Line& line, const Voices& voices);
  void readPart(const Line& line, const Voices& voices);
  void readSection(const Line& line);
  static std::vector<Bar> readBars(const Line& line);
  std::vector<Event> events(const std::string& part) const;
  double seconds(double beat) const;
  void play(const std::string& name, const Part& part, Synth& synth) const;

  Place place_;
  std::string name_;
  double tempo_ = 100, swing_ = 0, loudness_ = -20, roomLength_ = 1.8;
  std::map<std::string, Part> parts_;
  std::map<std::string, Section> sections_;
  std::vector<std::string> form_;
};
