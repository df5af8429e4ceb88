// Makes all sounds and music from the recipes and scores in assets/sounds: docs/assets.md.
#include <iostream>

#include "Loudness.h"
#include "Names.h"
#include "Ogg.h"
#include "Output.h"
#include "Recipes.h"
#include "Score.h"

namespace {

constexpr double loudestPeak = -1.5;  // dB; packing adds a little

struct Work {
  Place place;
  std::string name, source;
  std::function<Sound()> make;
  double quality;
};

void check(const Sound& sound, const Work& work, const SoundName& name) {
  const double seconds = double(sound.length()) / sampleRate;
  if (seconds < name.shortest - 0.001 || seconds > name.longest + 0.001)
    throw Fault(work.place, work.name + " lasts " + std::to_string(seconds) + " s, the list says otherwise");
  if (const double peak = truePeak(sound); peak > loudestPeak)
    throw Fault(work.place,
                work.name + " would be distorted: " + std::to_string(peak - loudestPeak) + " dB too loud");
}

}  // namespace

int main(int count, char** arguments) try {
  if (count != 4) {
    std::cerr << "usage: sound_builder SOURCES CONTENT CODE\n";
    return 2;
  }
  const fs::path sources = arguments[1], folder = sources / "sounds";
  Report report;
  Output output(arguments[2], "sounds.txt");

  // Whatever changes here may change every sound.
  const fs::path voiceFile = folder / "voices.voice";
  std::string common = readFile(voiceFile);
  for (const char* kind : {".h", ".cpp"})
    for (const fs::path& file : filesIn(arguments[3], kind)) common += readFile(file);

  const Voices voices = readVoices(voiceFile);
  std::map<std::string, SoundName> names;
  for (const SoundName& name : readSoundNames(sources / "names/sounds.tsv")) names[name.asset] = name;

  std::vector<Work> works;
  for (const fs::path& file : filesIn(folder, ".score")) {
    const Score score(file, voices);
    works.push_back({score.place(), score.name(), readFile(file), [score] { return score.perform(); }, 0.3});
  }
  for (const fs::path& file : filesIn(folder, ".recipe"))
    for (const Recipe& recipe : readRecipes(file, voices)) {
      const double length = names[recipe.name].longest;
      works.push_back({recipe.place, recipe.name, readFile(file), [=] { return cook(recipe, length); }, 0.5});
    }
  std::set<std::string> made;
  for (const Work& work : works) {
    if (!names[work.name].longest) report.fault(work.place, "the list has no sound '" + work.name + "'");
    if (!made.insert(work.name).second) report.fault(work.place, "there are two sounds '" + work.name + "'");
  }
  for (const auto& [asset, name] : names)
    if (!made.contains(asset) && name.longest) report.fault(name.place, "there is no sound '" + asset + "'");

  if (!report.hasFaults())
    inParallel(works.size(), [&](std::size_t i) {
      const Work& work = works[i];
      const std::string file = "assets/sounds/" + work.name + ".ogg";
      try {
        output.make({file}, common + work.source, [&] {
          const Sound sound = work.make();
          check(sound, work, names.at(work.name));
          writeFile(output.folder() / file, oggFile(sound, work.quality));
        });
      } catch (const Fault& fault) {
        report.fault(fault);
      }
    });
  if (!report.hasFaults()) output.removeUnwanted();
  report.printFaults();
  return report.hasFaults() ? 1 : 0;
} catch (const Fault& fault) {
  std::cerr << fault.place.file << ':' << fault.place.line << ": error: " << fault.what() << '\n';
  return 1;
} catch (const std::exception& error) {
  std::cerr << "sound_builder: " << error.what() << '\n';
  return 1;
}
