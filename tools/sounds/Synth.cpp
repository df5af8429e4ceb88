/*
 * Renders notes by computing their waves sample by sample and adding them to two sounds, the
 * direct one and the one sent into the room. An ingredient that is itself a voice is followed
 * downward with an adapted copy of the note, until a plain wave is reached and gets a Sounding of
 * its own. There, move sets pitch, filters, loudness and pan every 16 samples, and next yields the
 * samples in between, so move must come before the first next.
 */
#include "Synth.h"

#include "RunningFilter.h"
#include "Waves.h"

namespace {

constexpr double silence = 0.001;     // -60 dB
constexpr std::size_t stepSize = 16;  // samples from one look at what moves to the next
constexpr double shortestFade = 0.002;
constexpr double straightStart = 0.35;  // how long a held tone takes to its full vibrato

float wave(Ingredient::Source source, double phase, double step, Random& random) {
  switch (source) {
    case Ingredient::Source::sine:
      return sine(phase);
    case Ingredient::Source::triangle:
      return triangle(phase);
    case Ingredient::Source::saw:
      return saw(phase, step);
    case Ingredient::Source::square:
      return square(phase, step);
    case Ingredient::Source::dust:
      // The left side is even between 0 and 1, so a grain falls with a chance of step: at 100 Hz
      // about 100 grains a second.
      return 0.5f + 0.5f * random.next() < float(step) ? random.next() : 0;
    default:
      return random.next();
  }
}

// A narrow band lets little noise through, and makes a grain small: what brings them back.
// Half of it, as each band is filtered twice.
double evened(Ingredient::Source source, double frequency, double sharpness) {
  // The share is capped at the whole range. Noise at 1000 Hz with sharpness 1 has a share of about
  // 0.065 and is raised about 2.35 times.
  const double share = std::min(1.0, std::numbers::pi * frequency / sharpness / sampleRate);
  return source == Ingredient::Source::noise  ? std::pow(2 / share, 0.25)
         : source == Ingredient::Source::dust ? std::sqrt(1.36 / share)
                                              : 1;
}

// One wave under way.
class Sounding {
 public:
  Sounding(const Ingredient& ingredient, const Note& note, std::uint32_t seed)
      : is_(ingredient), note_(note), random_(seed), level_(note.volume) {
    const double length = is_.length.value_or(note.length);
    // A ring of 0 means that the level does not fall, which is what a held wave does unless told
    // otherwise.
    double ring = is_.ring.value_or(is_.hold ? 0 : length);
    // With a damping of 1, a note that starts an octave above middle C rings half as long.
    ring *= std::pow(middleC / note.pitch.points[0], is_.damping);
    if (!is_.hold) ring = std::min(ring, note.longestRing);
    // The factor for one sample: multiplied over the whole ring, it brings the level down to
    // 0.001.
    if (ring > 0) fall_ = std::pow(silence, 1 / (ring * sampleRate));
    // For a held wave, hold is the time it takes to die away after the note: length 1 and hold 0.3
    // give 1.3 s, with the fade starting at 1.0.
    whole_ = is_.hold ? length + *is_.hold : ring;
    if (ring > 0) whole_ = std::min(whole_, ring);
    fade_ = std::max(is_.hold.value_or(0), shortestFade);
    glide_ = is_.glide.value_or(whole_);
    // Equal waves that are held begin anywhere, or they would sound like one.
    if (is_.hold) phase_ = 0.5 + 0.5 * random_.next();
    for (const Filter& filter : is_.filters) filters_.emplace_back(filter.kind);
  }

  double length() const { return whole_; }
  // What of it each side gets.
  const std::array<float, 2>& shares() const { return shares_; }

  // Brings all that moves to where it is by now. False when it is too high to be heard.
  bool move(double time) {
    const double settled = is_.hold ? std::min(1.0, time / straightStart) : 1;
    // Depth is in semitones, as 12 of them double the pitch. A held tone grows into it, a struck
    // one has it at once.
    const double bend = is_.vibrato.depth / 12 * settled * sine(std::fmod(time * is_.vibrato.rate, 1));
    step_ = hertz(is_.pitch, time) * std::exp2(bend) / sampleRate;
    evenness_ = 1;
    for (std::size_t i = 0; i < filters_.size(); ++i) {
      const double frequency = hertz(is_.filters[i].frequency, time);
      filters_[i].tune(frequency, is_.sharpness);
      if (is_.filters[i].kind == FilterKind::band) evenness_ *= evened(is_.source, frequency, is_.sharpness);
    }
    // The quarter turn makes this 0 at the start, so the wave begins at full loudness. A depth of
    // 0.4 then dips to 0.6 and back.
    const double flutter = 0.5 - 0.5 * sine(std::fmod(time * is_.flutter.rate + 0.25, 1));
    const double loudness = is_.volume.linear(time / glide_) * (1 - is_.flutter.depth * flutter);
    const double pan = std::clamp(note_.pan + is_.pan.linear(time / glide_), -1.0, 1.0);
    // Cosine and sine keep the power equal wherever the wave stands: in the middle each side gets
    // about 0.71.
    const double angle = (pan + 1) * std::numbers::pi / 4;
    shares_ = {float(loudness * std::cos(angle)), float(loudness * std::sin(angle))};
    // The limit is 21600 Hz. Noise is exempt through the order of the enum, so a source with a
    // pitch must be listed before it.
    return step_ < 0.45 || is_.source >= Ingredient::Source::noise;
  }

  float next(double time) {
    float value = wave(is_.source, phase_, step_, random_) * float(evenness_ * level_);
    phase_ += step_;
    // The waves expect a phase from 0 up to 1.
    phase_ -= int(phase_);
    level_ *= fall_;
    for (RunningFilter& filter : filters_) value = filter.run(value);
    if (time < is_.rise) value *= smooth(time / is_.rise);
    if (whole_ - time < fade_) value *= smooth((whole_ - time) / fade_);
    return value;
  }

 private:
  // The ingredient's curve and the note's pitch move on separate clocks, each with its own glide.
  // A relative 2 on a note of 440 gives 880.
  double hertz(const Frequency& given, double time) const {
    return given.curve.even(time / glide_) * (given.isRelative ? note_.pitch.even(time / note_.glide) : 1);
  }

  // Only references are kept, so the ingredient and the note must outlive this.
  const Ingredient& is_;
  const Note& note_;
  Random random_;
  std::vector<RunningFilter> filters_;
  std::array<float, 2> shares_{};
  double whole_, fade_, glide_, fall_ = 1, level_, phase_ = 0, step_ = 0, evenness_ = 1;
};

}  // namespace

void Synth::play(const Voice& voice, const Note& note) {
  for (const Ingredient& ingredient : voice) play(ingredient, note);
}

void Synth::play(const Ingredient& ingredient, const Note& note) {
  if (!ingredient.voice) return playWave(ingredient, note);
  Note inner = note;
  inner.at += ingredient.at;
  inner.length = ingredient.length.value_or(note.length);
  // Volume and pan pass on just their first point to the inner voice.
  inner.volume *= ingredient.volume.points[0];
  inner.pan += ingredient.pan.points[0];
  // A relative pitch scales every point and so keeps the note's own glide; an absolute one
  // replaces both pitch and glide.
  if (ingredient.pitch.isRelative) {
    for (double& point : inner.pitch.points) point *= ingredient.pitch.curve.points[0];
  } else {
    inner.pitch = ingredient.pitch.curve;
    inner.glide = ingredient.glide.value_or(inner.length);
  }
  play(*ingredient.voice, inner);
}

void Synth::playWave(const Ingredient& ingredient, const Note& note) {
  Sounding sounding(ingredient, note, seed_++);
  const auto room = float(note.room);
  const std::size_t first = samples(note.at + ingredient.at),
                    end = std::min(out_.length(), first + samples(sounding.length()));
  for (std::size_t i = first; i < end; ++i) {
    const double time = double(i - first) / sampleRate;
    if ((i - first) % stepSize == 0 && !sounding.move(time)) return;
    const float value = sounding.next(time);
    for (int side : {0, 1}) {
      out_.sides[side][i] += value * sounding.shares()[side];
      sent_.sides[side][i] += value * sounding.shares()[side] * room;
    }
  }
}
