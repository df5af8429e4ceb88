/*
 * Makes sounds from small recipes and scores in a temporary folder and checks them by listening:
 * length, loudness and the key heard in each half second. One way goes through makeSounds and
 * reads the finished Ogg files back; the other performs a score directly, without a file. Tempo
 * 120 makes a beat half a second, so a bar of four beats lasts 2 seconds, and the expected lengths
 * and keys rest on that.
 */
#include "Sounds.h"

#include <gmock/gmock.h>
#include <vorbis/vorbisfile.h>

#include "Loudness.h"
#include "Score.h"
#include "support/TempFolder.h"

namespace {

// A small game with one effect and one piece of music.
struct Sources {
  TempFolder folder;
  fs::path assets = fs::path(folder.path()) / "assets", made = fs::path(folder.path()) / "made";

  Sources() {
    write(
        "names/sounds.tsv",
        "asset\tplayed when\tlength and character\nPing\t-\t0.25 s; short\nTune\t-\t2 to 20 s loop; long\n");
    write("sounds/voices.voice", "voice tone\n  sine x1 hold 0.02\nvoice gong\n  sine x1 ring 3\n");
    write("sounds/a.recipe", "sound Ping loud -20 room 0.1 0.3\n  tone a4 for 0.1\n");
    write("sounds/a.score", tune("section A\n    chords | C | C\n    lead | 1 2 3 . | .\n"));
  }
  static std::string tune(const std::string& sections, const std::string& form = "A") {
    return "music Tune\n  tempo 120\n  form " + form +
           "\n  part lead tone room 0 from c4\n  part low gong room 0\n  " + sections;
  }
  void write(const std::string& file, const std::string& text) const { writeFile(assets / file, text); }
  // What went wrong; how many files were made.
  std::pair<std::string, int> build() const {
    Report report;
    Output output(made);
    makeSounds(assets, assets, output, report);
    testing::internal::CaptureStderr();
    report.printFaults();
    return {testing::internal::GetCapturedStderr(), output.count()};
  }
  Sound perform(const std::string& score) const {
    // Replaces the score that the constructor wrote; the sound comes straight from the
    // performance, not yet encoded.
    write("sounds/a.score", score);
    return Score(assets / "sounds/a.score", readVoices(assets / "sounds/voices.voice")).perform();
  }
};

Sound read(const fs::path& file) {
  OggVorbis_File ogg;
  if (ov_fopen(file.c_str(), &ogg) != 0) throw std::runtime_error("cannot play " + file.string());
  Sound sound(std::size_t(ov_pcm_total(&ogg, -1)));
  float** samples;
  int part;
  // A call may give fewer samples than the 4096 asked for, so `at` moves on by what really came.
  // Zero is the end and a negative count an error; both stop the loop.
  for (long at = 0, count; (count = ov_read_float(&ogg, &samples, 4096, &part)) > 0; at += count)
    for (int side : {0, 1}) std::copy_n(samples[side], count, sound.sides[side].begin() + at);
  ov_clear(&ogg);
  return sound;
}

// The key of the tone heard in each half second; 0 where it is silent.
std::vector<int> keys(const Sound& sound) {
  std::vector<int> keys;
  const auto& side = sound.sides[0];
  for (std::size_t beat = 0; beat + samples(0.5) <= side.size(); beat += samples(0.5)) {
    int crossings = 0;
    // Listens from 0.1 to 0.4 s of the beat, away from where tones start and stop. A wave crosses
    // the small threshold twice in each period.
    for (std::size_t i = beat + samples(0.1); i < beat + samples(0.4); ++i)
      crossings += (side[i] > 0.001f) != (side[i + 1] > 0.001f);
    // 440 Hz for 0.3 s gives 264 crossings, and 264 / 2 / 0.3 / 440 is 1, so the key is 69, the
    // a4. Twelve keys make an octave, or a doubling. Fewer than 5 crossings count as silence.
    keys.push_back(crossings < 5 ? 0 : int(std::lround(69 + 12 * std::log2(crossings / 2 / 0.3 / 440))));
  }
  return keys;
}

TEST(Sounds, AreMadeAsLongAndAsLoudAsTheyShallBe) {
  const Sources sources;
  EXPECT_EQ(sources.build(), std::pair(std::string(), 2));
  const Sound ping = read(sources.made / "assets/sounds/Ping.ogg");
  EXPECT_EQ(ping.length(), samples(0.25));
  EXPECT_NEAR(loudness(ping, 0.2), -20, 0.5);
  // Two bars of 2 seconds, to the sample: the tune is a loop, and a longer file would leave a gap
  // at its seam.
  EXPECT_EQ(read(sources.made / "assets/sounds/Tune.ogg").length(), samples(4));

  EXPECT_EQ(sources.build().second, 0) << "nothing has changed";
  sources.write("sounds/a.recipe", "sound Ping\n  tone a5\n");
  // The score is untouched, so Tune must not be made again.
  EXPECT_EQ(sources.build().second, 1);
}

TEST(Sounds, MistakesAreToldWithTheirPlace) {
  // Each case replaces one file of the small game. Where a fault concerns the whole, it is told
  // elsewhere: an empty recipe leaves Ping without a sound, which is told at its line in the list.
  // Eleven times section A is 11 bars of 2 seconds, the 22.00 s that exceed the 20 allowed.
  for (const auto& [file, text, fault] : std::vector<std::array<std::string, 3>>{
           {"a.recipe", "", "sounds.tsv:2: error: there is no sound 'Ping'"},
           {"a.recipe", "sound Ping\n  tone a4\nsound Pong\n  tone a4\n",
            "a.recipe:3: error: the list has no sound"},
           {"a.recipe", "sound Ping\n  tuba a4\n", "a.recipe:2: error: there is no wave or voice 'tuba'"},
           {"a.recipe", "sound Ping\n  tone a4 loudly\n", "a.recipe:2: error: unknown word 'loudly'"},
           {"a.recipe", "sound Ping\n  tone a4 vol 1>x\n", "a.recipe:2: error: '1>x' is no number"},
           {"a.recipe", "sound Ping\n  tone a4 at\n", "a.recipe:2: error: something is missing"},
           {"a.recipe", "sound Ping\n  tone a4 sharp 0\n", "a.recipe:2: error: '0' must be above 0"},
           {"a.recipe", "sound Ping\n  tone a4 at -1\n", "a.recipe:2: error: '-1' must not be below 0"},
           {"a.recipe", "sound Ping loud 3\n  tone a4\n", "a.recipe:1: error: Ping would be distorted"},
           {"a.score", Sources::tune("section A\n    chords | C\n    lead | h4\n"), "a.score:8: error: lead"},
           {"a.score", Sources::tune("section A\n    chords | Cx\n    lead | 1\n"),
            "a.score:7: error: there is no chord 'Cx'"},
           {"a.score", Sources::tune("section A\n    lead | c5\n"),
            "a.score:6: error: the section has no chords"},
           {"a.score", Sources::tune("section A\n    chords | C\n", "A B"), "there is no section 'B'"},
           {"a.score", Sources::tune("section A\n    chords | C | C | C\n    lead | 1 | 2\n"), "has 2 bars"},
           {"a.score", Sources::tune("section A\n    chords | C\n", "A A A A A A A A A A A"),
            "lasts 22.00 s"}}) {
    const Sources sources;
    sources.write("sounds/" + file, text);
    EXPECT_THAT(sources.build().first, testing::HasSubstr(fault));
    // A failed build must not leave anything that makes the next one believe the work is done.
    EXPECT_THAT(sources.build().first, testing::HasSubstr(fault)) << "and again next time";
  }
}

TEST(Sounds, MusicFollowsItsChords) {
  const Sources sources;
  // Two chords in a bar get two beats each. Section B keeps the lead of A over new chords, so its
  // numbers and r, v give other keys while a4 stays. Section C replaces the lead with one bar that
  // serves both; "-" holds what sounded before, even silence, and "." is a rest.
  const std::string sections =
      "section A\n    chords | C F | Dm7/G\n    lead | 1 2 1 4 | r v r' a4\n"
      "  section B like A\n    chords | Am | Am\n"
      "  section C like A\n    lead | c5 - . -\n";
  EXPECT_THAT(keys(sources.perform(Sources::tune(sections, "A B C"))),
              testing::ElementsAre(60, 64, 60, 72, 67, 69, 79, 69,  // C E | C C' | G A G' a4
                                   60, 64, 60, 72, 69, 64, 81, 69,  // A minor from C up; A E A' a4
                                   72, 72, 0, 0, 72, 72, 0, 0));
}

TEST(Sounds, MusicRingsOnIntoItsBeginning) {
  const Sources sources;
  const Sound tune =
      sources.perform(Sources::tune("section A\n    chords | C\n    low | . . . c5\n    lead | . . c4 .\n"));
  // The gong starts in the last beat and rings for longer than that, so its c5 (72) is heard in
  // the first two beats. In the third, the lead's c4 (60) covers it.
  EXPECT_EQ(keys(tune), (std::vector{72, 72, 60, 72}));
  // A jump between the last and the first sample would click each time the loop starts over.
  for (const auto& side : tune.sides) EXPECT_NEAR(side.front(), side.back(), 0.02);
}

}  // namespace
