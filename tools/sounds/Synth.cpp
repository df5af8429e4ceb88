#include "Synth.h"

#include "RunningFilter.h"
#include "Waves.h"

namespace {

constexpr double silence = 0.001;     // -60 dB
constexpr std::size_t stepSize = 16;  // samples from one look at what moves to the next
constexpr double shortestFade = 0.002;

float smooth(double part) { return float(part * part * (3 - 2 * part)); }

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
      return 0.5f + 0.5f * random.next() < float(step) ? random.next() : 0;
    default:
      return random.next();
  }
}

// A narrow band lets little noise through, and makes a grain small: what brings them back.
// Half of it, as each band is filtered twice.
double evened(Ingredient::Source source, double frequency, double sharpness) {
  const double share = std::min(1.0, std::numbers::pi * frequency / sharpness / sampleRate);
  return source == Ingredient::Source::noise  ? std::pow(2 / share, 0.25)
         : source == Ingredient::Source::dust ? std::sqrt(1.36 / share)
                                              : 1;
}

}  // namespace

void Synth::play(const Voice& voice, const Note& note) {
  for (const Ingredient& ingredient : voice) play(ingredient, note);
}

void Synth::play(const Ingredient& ingredient, const Note& note) {
  if (!ingredient.voice) return playWave(ingredient, note);
  Note inner = note;
  inner.at += ingredient.at;
  inner.length = ingredient.length.value_or(note.length);
  inner.volume *= ingredient.volume.points[0];
  inner.pan += ingredient.pan.points[0];
  if (ingredient.pitch.isRelative) {
    for (double& point : inner.pitch.points) point *= ingredient.pitch.curve.points[0];
  } else {
    inner.pitch = ingredient.pitch.curve;
    inner.glide = ingredient.glide.value_or(inner.length);
  }
  play(*ingredient.voice, inner);
}

void Synth::playWave(const Ingredient& ingredient, const Note& note) {
  const double length = ingredient.length.value_or(note.length);
  double ring = ingredient.ring.value_or(ingredient.hold ? 0 : length);
  ring *= std::pow(middleC / note.pitch.points[0], ingredient.damping);
  double whole = ingredient.hold ? length + *ingredient.hold : ring;
  if (ring > 0) whole = std::min(whole, ring);
  const double fall = ring > 0 ? std::pow(silence, 1 / (ring * sampleRate)) : 1,
               fade = std::max(ingredient.hold.value_or(0), shortestFade),
               glide = ingredient.glide.value_or(whole);
  const auto hertz = [&](const Frequency& given, double time) {
    return given.curve.even(time / glide) * (given.isRelative ? note.pitch.even(time / note.glide) : 1);
  };

  Random random(seed_++);
  std::vector<RunningFilter> filters;
  for (const Filter& filter : ingredient.filters) filters.emplace_back(filter.kind);
  // Equal waves that are held begin anywhere, or they would sound like one.
  double phase = ingredient.hold ? 0.5 + 0.5 * random.next() : 0, step = 0, level = note.volume, evenness = 1;
  std::array<float, 2> shares{};
  const auto room = float(note.room);

  const std::size_t first = samples(note.at + ingredient.at),
                    end = std::min(out_.length(), first + samples(whole));
  for (std::size_t i = first; i < end; ++i) {
    const double time = double(i - first) / sampleRate;
    if ((i - first) % stepSize == 0) {
      step = hertz(ingredient.pitch, time) *
             std::exp2(ingredient.vibrato.depth / 12 * sine(std::fmod(time * ingredient.vibrato.rate, 1))) /
             sampleRate;
      if (step > 0.45 && ingredient.source < Ingredient::Source::noise) return;
      evenness = 1;
      for (std::size_t f = 0; f < filters.size(); ++f) {
        const double frequency = hertz(ingredient.filters[f].frequency, time);
        filters[f].tune(frequency, ingredient.sharpness);
        if (ingredient.filters[f].kind == FilterKind::band)
          evenness *= evened(ingredient.source, frequency, ingredient.sharpness);
      }
      const double flutter = 0.5 - 0.5 * sine(std::fmod(time * ingredient.flutter.rate + 0.25, 1));
      const double loudness =
          ingredient.volume.linear(time / glide) * (1 - ingredient.flutter.depth * flutter);
      const double pan = std::clamp(note.pan + ingredient.pan.linear(time / glide), -1.0, 1.0);
      const double angle = (pan + 1) * std::numbers::pi / 4;
      shares = {float(loudness * std::cos(angle)), float(loudness * std::sin(angle))};
    }
    float value = wave(ingredient.source, phase, step, random) * float(evenness * level);
    phase += step;
    phase -= int(phase);
    level *= fall;
    for (RunningFilter& filter : filters) value = filter.run(value);
    if (time < ingredient.rise) value *= smooth(time / ingredient.rise);
    if (whole - time < fade) value *= smooth((whole - time) / fade);
    for (int side : {0, 1}) {
      out_.sides[side][i] += value * shares[side];
      sent_.sides[side][i] += value * shares[side] * room;
    }
  }
}
