/*
 * Reads a piece of music from a script and performs it as a loop. The constructor collects parts,
 * sections of bars, and the form, which is the order of the sections. perform() lets each part
 * play into two shared sounds, one dry and one sent to the room; events() lays the part's bars out
 * along the form, and keysOf() turns each note into keys by the chord beneath it. Parts keep
 * pointers to their voices, so the voices must outlive the score.
 */
#include "Score.h"

#include <cmath>

#include "Chord.h"
#include "Loudness.h"
#include "Pitch.h"
#include "Room.h"
#include "Synth.h"
#include "Waves.h"
#include "Words.h"

namespace {

constexpr int beatsInBar = 4;
constexpr const char* chordLine = "chords";
constexpr double ringingOut = 5;  // seconds, from the end into the next beginning

void checkChords(const std::vector<std::string>& names, const Place& place) try {
  // Each chord is built only to see whether its name is known. An error here gets the place in the
  // script, long before anything is played.
  for (const std::string& name : names) Chord{name};
} catch (const std::runtime_error& error) {
  throw Fault(place, error.what());
}

// What a player hits harder: the first beat, then the third, then all others before what lies between.
double accent(double beat) {
  // Beat 4 opens a bar and gives 1, beat 6 is a third beat and gives 0.94, beat 5 gives 0.88 and
  // beat 4.5 gives 0.8.
  const double place = std::fmod(beat, beatsInBar);
  return place == 0 ? 1 : place == 2 ? 0.94 : place == std::floor(place) ? 0.88 : 0.8;
}

// "c5", "c5+e5", or by the chord: its tones 1 to 9 from below, * all of them, r its bass, v its fifth.
std::vector<int> keysOf(const std::string& notes, const std::string& chordName, int from) {
  std::vector<int> keys;
  for (const std::string& note : split(notes, '+')) {
    const std::string plain = note.substr(0, note.find_first_of("',"));
    const auto octaves =
        std::count(note.begin(), note.end(), '\'') - std::count(note.begin(), note.end(), ',');
    std::vector<int> found;
    if (const auto key = keyOf(plain)) {
      found = {*key};
    } else if (plain == "x") {
      // Always the same key, whatever the chord.
      found = {60};
    } else {
      const Chord chord(chordName);
      const std::vector<int> tones = chord.keys(from);
      // Digits beyond the chord's tones go on an octave higher: "9" has index 8, which in a chord
      // of three is tones[2] plus 24, and in a chord of four tones[0] plus 24.
      const int index = plain.size() == 1 ? plain[0] - '1' : -1, count = int(tones.size());
      if (plain == "*")
        found = tones;
      else if (plain == "r")
        found = {chord.bass(from)};
      else if (plain == "v")
        found = {chord.fifth(from)};
      else if (index >= 0 && index < 9)
        found = {tones[index % count] + 12 * (index / count)};
      else
        throw std::runtime_error("'" + note + "' is no note");
    }
    for (const int key : found) keys.push_back(key + 12 * int(octaves));
  }
  return keys;
}

}  // namespace

Score::Score(const fs::path& file, const Voices& voices) {
  for (const Line& line : readScript(file)) {
    Words words(line);
    if (!name_.empty() || words.take() != "music") throw Fault(line.place, "expected: one line music NAME");
    name_ = words.take();
    place_ = line.place;
    for (const Line& inner : line.inner) readLine(inner, voices);
  }
  if (name_.empty()) throw Fault({file.string(), 1}, "expected: music NAME");
  // Checked only after the whole script is read, so the form may stand above the sections it
  // names.
  for (const std::string& section : form_)
    if (!sections_.contains(section)) throw Fault(place_, "there is no section '" + section + "'");
}

void Score::readLine(const Line& line, const Voices& voices) {
  Words words(line);
  const std::string word = words.take();
  if (word == "tempo")
    tempo_ = words.positive();
  else if (word == "swing")
    swing_ = words.number();
  else if (word == "loud")
    loudness_ = words.number();
  else if (word == "room")
    roomLength_ = words.positive();
  else if (word == "part")
    readPart(line, voices);
  else if (word == "section")
    readSection(line);
  else if (word == "form")
    form_.insert(form_.end(), line.words.begin() + 1, line.words.end());
  else
    words.refuse(word);
}

void Score::readPart(const Line& line, const Voices& voices) {
  Words words(line, 1);
  // Creates the part or finds the one already there, so a second line for a part changes only the
  // voice and what else it mentions.
  Part& part = parts_[words.take()];
  const std::string name = words.take();
  const auto voice = voices.find(name);
  if (voice == voices.end()) throw Fault(line.place, "there is no voice '" + name + "'");
  part.voice = &voice->second;
  while (words.hasMore()) {
    const std::string word = words.take();
    if (word == "vol")
      part.volume = words.number();
    else if (word == "pan")
      part.pan = words.number();
    else if (word == "room")
      part.room = words.number();
    else if (word == "from")
      part.from = words.key();
    else
      words.refuse(word);
  }
}

void Score::readSection(const Line& line) {
  Words words(line, 1);
  const std::string name = words.take();
  Section section;
  if (words.hasMore()) {
    if (const std::string word = words.take(); word != "like") words.refuse(word);
    const auto other = sections_.find(words.take());
    if (other == sections_.end()) throw Fault(line.place, "a section can only be like one above it");
    // A full copy; later changes to this section leave the other as it was.
    section = other->second;
  }
  // Gathered apart from the inherited bars: several lines for one part in this section follow each
  // other, but together they replace what came from the other section.
  Section own;
  for (const Line& inner : line.inner) {
    const std::string& part = inner.words[0];
    // Parts have to be declared above the sections that use them.
    if (part != chordLine && !parts_.contains(part))
      throw Fault(inner.place, "there is no part '" + part + "'");
    for (Bar& bar : readBars(inner)) {
      if (part == chordLine) checkChords(bar.notes, inner.place);
      own[part].push_back(std::move(bar));
    }
  }
  for (auto& [part, bars] : own) section[part] = std::move(bars);
  if (!section.contains(chordLine)) throw Fault(line.place, "the section has no chords");
  const std::size_t length = section[chordLine].size();
  // A shorter part repeats until the chords end, so its length must divide theirs: 2 bars fit
  // under 8, 3 do not. readBars() never returns an empty list, so the division is sound.
  for (const auto& [part, bars] : section)
    if (length % bars.size() != 0)
      throw Fault(bars[0].place, "'" + part + "' has " + std::to_string(bars.size()) + " bars, the chords " +
                                     std::to_string(length));
  sections_[name] = std::move(section);
}

std::vector<Score::Bar> Score::readBars(const Line& line) {
  std::vector<Bar> bars{{line.place, {}}};
  for (std::size_t i = 1; i < line.words.size(); ++i) {
    // A bar line opens a new bar only if the current one has notes. Leading and doubled lines are
    // skipped, and a bar left empty by a trailing one is dropped below.
    if (line.words[i] != "|")
      bars.back().notes.push_back(line.words[i]);
    else if (!bars.back().notes.empty())
      bars.push_back({line.place, {}});
  }
  if (bars.back().notes.empty()) bars.pop_back();
  if (bars.empty()) throw Fault(line.place, "expected: PART | bar | bar ...");
  return bars;
}

// All that a part plays, in order. "-" holds the note before it, "." is silence.
std::vector<Score::Event> Score::events(const std::string& part) const {
  const Bar rest{place_, {"."}};
  std::vector<Event> events;
  double start = 0;
  for (const std::string& name : form_) {
    const Section& section = sections_.at(name);
    const std::vector<Bar>& chords = section.at(chordLine);
    const auto played = section.find(part);
    for (std::size_t b = 0; b < chords.size(); ++b, start += beatsInBar) {
      // A part that the section doesn't mention rests for as many bars as there are chords, which
      // keeps all parts in step.
      const auto& [place, notes] = played == section.end() ? rest : played->second[b % played->second.size()];
      const std::vector<std::string>& harmony = chords[b].notes;
      for (std::size_t i = 0; i < notes.size(); ++i) {
        // The notes share the bar evenly: 8 of them last half a beat each. The chords share it
        // too, so of 4 notes over 2 chords the first two get chord 0 and the others chord 1.
        const double length = double(beatsInBar) / double(notes.size()), beat = start + double(i) * length;
        if (notes[i] == "-" && !events.empty())
          events.back().length += length;
        else
          events.push_back({place, beat, length, notes[i], harmony[i * harmony.size() / notes.size()]});
      }
    }
  }
  // Silence is removed only now because a "-" after a "." must lengthen the silence, not the note
  // before it. A "-" with nothing before it goes as well.
  std::erase_if(events, [](const Event& event) { return event.notes == "." || event.notes == "-"; });
  return events;
}

double Score::seconds(double beat) const {
  const double whole = std::floor(beat), part = beat - whole;
  // Stretches the first half of a beat and squeezes the second, while whole beats stay in place.
  // With a swing of 0.2, beat 1.5 moves to 1.6, which at tempo 120 is 0.8 seconds.
  const double swung = part < 0.5 ? part * (1 + swing_) : (1 + swing_) / 2 + (part - 0.5) * (1 - swing_);
  return (whole + swung) * 60 / tempo_;
}

void Score::play(const std::string& name, const Part& part, Synth& synth) const {
  // The seed depends on the name alone, not on the clock, so a part is played the same way each
  // time.
  Random random(std::uint32_t(name.size()));
  for (Event event : events(name)) try {
      double volume = part.volume * accent(event.beat);
      if (event.notes.ends_with('!')) volume *= 1.3;
      if (event.notes.ends_with('?')) volume *= 0.6;
      // The mark has to go before keysOf() sees the note. The event is a copy, so it may be
      // changed.
      if (event.notes.find_last_of("!?") == event.notes.size() - 1) event.notes.pop_back();
      const double start = seconds(event.beat), end = seconds(event.beat + event.length);
      double late = 0.003 + 0.003 * random.next();  // nobody plays like a clock
      for (const int key : keysOf(event.notes, event.chord, part.from)) {
        synth.play(*part.voice, {.pitch = {{hertz(key)}},
                                 .at = start + late,
                                 .length = end - start,
                                 .volume = volume * (1 + 0.07 * random.next()),
                                 .pan = part.pan,
                                 .room = part.room});
        // The keys of a chord start one after another: the third comes 14 ms after the first.
        late += 0.007;
      }
    } catch (const std::runtime_error& error) {
      throw Fault(event.place, name + ": " + error.what());
    }
}

Sound Score::perform() const {
  std::size_t bars = 0;
  for (const std::string& section : form_) bars += sections_.at(section).at(chordLine).size();
  // A section is made of whole bars, and swing leaves whole beats alone, so this matches the time
  // at which the last bar ends in seconds().
  const std::size_t length = samples(double(bars * beatsInBar) * 60 / tempo_);
  Sound sound(length + samples(ringingOut)), sent(sound.length());
  Synth synth(sound, sent);
  for (const auto& [name, part] : parts_) play(name, part, synth);
  // Before the end is folded over the beginning, so that the echo carries on into the next round
  // too.
  addRoom(sound, sent, roomLength_);

  // What still rings at the end sounds on into the next round.
  for (auto& side : sound.sides)
    for (std::size_t i = length; i < side.size(); ++i) side[i - length] += side[i];
  sound.resize(length);
  // Measured on the folded loop, as the ringing laid over its beginning adds to the loudness.
  sound.scale(factor(loudness_ - loudness(sound, 10)));
  return sound;
}
