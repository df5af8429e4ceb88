#include "Synth.h"

#include "RunningFilter.h"
#include "Waves.h"

namespace {

constexpr double silence = 0.001;     // -60 dB
constexpr std::size_t stepSize = 16;  // samples from one look at what moves to the next
constexpr double shortestFade = 0.002;

float smooth(double part) { return float(0.5 - 0.5 * std::cos(std::numbers::pi * part)); }

float wave(Layer::Source source, double phase, double step, Random& random) {
  switch (source) {
    case Layer::Source::sine:
      return sine(phase);
    case Layer::Source::triangle:
      return triangle(phase);
    case Layer::Source::saw:
      return saw(phase, step);
    case Layer::Source::square:
      return square(phase, step);
    case Layer::Source::dust:
      return 0.5f + 0.5f * random.next() < float(step) ? random.next() : 0;
    default:
      return random.next();
  }
}

// A narrow band lets little noise through, and makes a grain small: what brings them back.
double evened(Layer::Source source, double frequency, double sharpness) {
  const double share = std::min(1.0, std::numbers::pi * frequency / sharpness / sampleRate);
  return source == Layer::Source::noise  ? 1 / std::sqrt(share)
         : source == Layer::Source::dust ? 1 / share
                                         : 1;
}

}  // namespace

void Synth::play(const Voice& voice, const Note& note) {
  for (const Layer& layer : voice) play(layer, note);
}

void Synth::play(const Layer& layer, const Note& note) {
  if (!layer.voice) return playWave(layer, note);
  Note inner = note;
  inner.at += layer.at;
  inner.length = layer.length.value_or(note.length);
  inner.volume *= layer.volume.points[0];
  inner.pan += layer.pan.points[0];
  if (layer.pitch.isRelative) {
    for (double& point : inner.pitch.points) point *= layer.pitch.curve.points[0];
  } else {
    inner.pitch = layer.pitch.curve;
    inner.glide = layer.glide.value_or(inner.length);
  }
  play(*layer.voice, inner);
}

void Synth::playWave(const Layer& layer, const Note& note) {
  const double length = layer.length.value_or(note.length);
  double ring = layer.ring.value_or(layer.hold ? 0 : length);
  ring *= std::pow(middleC / note.pitch.points[0], layer.damping);
  double whole = layer.hold ? length + *layer.hold : ring;
  if (ring > 0) whole = std::min(whole, ring);
  const double fall = ring > 0 ? std::pow(silence, 1 / (ring * sampleRate)) : 1,
               fade = std::max(layer.hold.value_or(0), shortestFade), glide = layer.glide.value_or(whole);
  const auto hertz = [&](const Frequency& given, double time) {
    return given.curve.even(time / glide) * (given.isRelative ? note.pitch.even(time / note.glide) : 1);
  };

  Random random(seed_++);
  std::vector<RunningFilter> filters;
  for (const Filter& filter : layer.filters) filters.emplace_back(filter.kind);
  // Equal waves that are held begin anywhere, or they would sound like one.
  double phase = layer.hold ? 0.5 + 0.5 * random.next() : 0, step = 0, level = note.volume, evenness = 1;
  std::array<float, 2> shares{};

  const std::size_t first = samples(note.at + layer.at),
                    end = std::min(out_.length(), first + samples(whole));
  for (std::size_t i = first; i < end; ++i) {
    const double time = double(i - first) / sampleRate;
    if ((i - first) % stepSize == 0) {
      step = hertz(layer.pitch, time) *
             std::exp2(layer.vibrato.depth / 12 * sine(std::fmod(time * layer.vibrato.rate, 1))) / sampleRate;
      if (step > 0.45 && layer.source < Layer::Source::noise) return;
      evenness = 1;
      for (std::size_t f = 0; f < filters.size(); ++f) {
        const double frequency = hertz(layer.filters[f].frequency, time);
        filters[f].tune(frequency, layer.sharpness);
        if (layer.filters[f].kind == FilterKind::band)
          evenness *= evened(layer.source, frequency, layer.sharpness);
      }
      const double flutter = 0.5 - 0.5 * sine(std::fmod(time * layer.flutter.rate + 0.25, 1));
      const double loudness = layer.volume.linear(time / glide) * (1 - layer.flutter.depth * flutter);
      const double pan = std::clamp(note.pan + layer.pan.linear(time / glide), -1.0, 1.0);
      const double angle = (pan + 1) * std::numbers::pi / 4;
      shares = {float(loudness * std::cos(angle)), float(loudness * std::sin(angle))};
    }
    float value = wave(layer.source, phase, step, random) * float(evenness * level);
    phase += step;
    phase -= std::floor(phase);
    level *= fall;
    for (RunningFilter& filter : filters) value = filter.run(value);
    if (time < layer.rise) value *= smooth(time / layer.rise);
    if (whole - time < fade) value *= smooth((whole - time) / fade);
    for (int side : {0, 1}) out_.sides[side][i] += value * shares[side];
  }
}
