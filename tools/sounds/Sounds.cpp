/*
 * Builds the listed sounds in stages: names and voices are read, scores and recipes become pieces
 * of work, these are matched against the list, and only then are sounds rendered, checked and
 * written in parallel. Faults in single sources and sounds are gathered in the report, and a stage
 * that leaves faults keeps the next from starting. Each work carries a closure, so the costly
 * rendering waits until the output calls for it.
 */
#include "Sounds.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "Loudness.h"
#include "Names.h"
#include "Ogg.h"
#include "Recipes.h"
#include "Score.h"

namespace {

constexpr double loudestPeak = -1.5, quietEnd = -40;  // dB; packing adds a little to a peak
constexpr double effectQuality = 0.5, musicQuality = 0.3;

struct Work {
  Place place;
  std::string name, source;
  std::function<Sound()> make;
  double quality;
};

std::string rounded(double number) {
  char text[32];
  std::snprintf(text, sizeof text, "%.2f", number);
  return text;
}

void check(const Sound& sound, const Work& work, const SoundName& name) {
  const double seconds = double(sound.length()) / sampleRate;
  // The millisecond of tolerance keeps the rounding to whole samples from failing a sound of just
  // the listed length.
  if (seconds < name.shortest - 0.001 || seconds > name.longest + 0.001)
    throw Fault(work.place, work.name + " lasts " + rounded(seconds) + " s, listed are " +
                                rounded(name.shortest) + " to " + rounded(name.longest));
  // A peak of -0.5 dB, for example, is reported as 1.00 dB too loud.
  if (const double peak = truePeak(sound); peak > loudestPeak)
    throw Fault(work.place, work.name + " would be distorted: make it " + rounded(peak - loudestPeak) +
                                " dB softer, or its beginning");
  // The game starts and stops it at once: that must not click.
  for (const auto& side : sound.sides)
    if (decibels(std::max(std::abs(side.front()), std::abs(side.back()))) > quietEnd)
      throw Fault(work.place, work.name + " clicks: it must begin and end in silence");
}

std::vector<Work> gather(const fs::path& folder, const std::string& common, const Voices& voices,
                         const std::map<std::string, SoundName>& names, Report& report) {
  std::vector<Work> works;
  // Music takes longest: it goes first.
  for (const fs::path& file : filesIn(folder, ".score")) try {
      const Score score(file, voices);
      // The closure holds its own copy, as the score of this round is gone before the work is
      // done. The voices it plays with live on in makeSounds.
      works.push_back({score.place(), score.name(), common + readFile(file),
                       [score] { return score.perform(); }, musicQuality});
    } catch (const Fault& fault) {
      report.fault(fault);
    }
  for (const fs::path& file : filesIn(folder, ".recipe")) try {
      // The longest length is looked up only when the recipe is cooked. By then makeSounds has
      // turned away names that are not listed, so the lookup finds its entry.
      for (const Recipe& recipe : readRecipes(file, voices))
        works.push_back({recipe.place, recipe.name, common + readFile(file),
                         [recipe, &names] { return cook(recipe, names.at(recipe.name).longest); },
                         effectQuality});
    } catch (const Fault& fault) {
      report.fault(fault);
    }
  return works;
}

}  // namespace

void makeSounds(const fs::path& sources, const fs::path& code, Output& output, Report& report) {
  const fs::path folder = sources / "sounds", voiceFile = folder / "voices.voice";
  std::map<std::string, SoundName> names;
  for (const SoundName& name : readSoundNames(sources / "names/sounds.tsv")) names[name.asset] = name;
  std::string common = readFile(voiceFile);
  for (const char* kind : {".h", ".cpp"})
    for (const fs::path& file : filesIn(code, kind)) common += readFile(file);

  const Voices voices = readVoices(voiceFile);
  const std::vector<Work> works = gather(folder, common, voices, names, report);
  if (report.hasFaults()) return;
  for (const auto& [asset, name] : names) {
    const auto count = std::ranges::count(works, asset, &Work::name);
    if (count == 0) report.fault(name.place, "there is no sound '" + asset + "'");
    if (count > 1) report.fault(name.place, "there are two sounds '" + asset + "'");
  }
  for (const Work& work : works)
    if (!names.contains(work.name)) report.fault(work.place, "the list has no sound '" + work.name + "'");
  if (report.hasFaults()) return;

  inParallel(works.size(), [&](std::size_t i) {
    const Work& work = works[i];
    const std::string file = "assets/sounds/" + work.name + ".ogg";
    // Catching inside the task keeps one bad sound from ending the work on the others.
    try {
      output.make({file}, work.source, [&] {
        const Sound sound = work.make();
        // This throws before the file is written, so a sound that fails never reaches the folder.
        check(sound, work, names.at(work.name));
        writeFile(output.folder() / file, oggFile(sound, work.quality));
      });
    } catch (const Fault& fault) {
      report.fault(fault);
    }
  });
  // After a fault the set of files made is incomplete, so nothing is cleared away.
  if (!report.hasFaults()) output.removeUnwanted();
}
