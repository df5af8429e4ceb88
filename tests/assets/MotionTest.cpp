/*
 * Feeds short motion sources through the reader and the checks that follow it, then looks at the
 * resulting keyframes, the JSON or the faults. Both stages write into one report, so a test sees
 * the mistakes of either. What a movie must be like comes from the list in listed(), and the size
 * of a picture from a small function instead of real drawings.
 */
#include "motion/Motions.h"

#include <gmock/gmock.h>

#include "motion/LibraryFile.h"
#include "motion/MovieChecks.h"
#include "support/TempFolder.h"

using testing::HasSubstr;

namespace {

const std::set<std::string> pictures{"tile1", "tile2", "shard"};

// What the lists ask for: a burst of 24 frames, a door with two labels.
std::vector<MovieName> listed() {
  // Tests lean on these numbers: a door of 20 frames ends at frame 19, and its label "shut" at 12
  // is what frames are counted from.
  return {{.symbol = "Burst", .frames = 24, .maxFrames = 30},
          {.symbol = "door", .frames = 20, .labels = {{"go open", 0}, {"shut", 12}}},
          {.symbol = "jar", .kind = MovieKind::isStatic},
          {.symbol = "gate", .isFull = true, .size = {304, 152}},
          {.symbol = "road",
           .kind = MovieKind::path,
           .frames = 100,
           .firstLevel = 1,
           .lastLevel = 2,
           .size = {0, 800}}};
}

struct Result {
  std::vector<Movie> movies;
  std::string faults;

  const Movie& movie(const std::string& id) const {
    for (const Movie& movie : movies)
      if (movie.id == id) return movie;
    // The faults go into the message, because a movie is usually missing when its source was not
    // understood.
    throw std::runtime_error("no movie " + id + "\n" + faults);
  }
  const Keyframe& key(const std::string& id, std::size_t layer, std::size_t number) const {
    return movie(id).layers.at(layer).keyframes.at(number);
  }
};

Result read(const std::string& source) {
  const TempFolder folder;
  writeFile(folder.path() + "/try.motion", source);
  // No size means no such picture; that is how an unknown name like 'tile9' is noticed. The sizes
  // also give the pivots that tests expect: 76 is half of 152, and 20, 10 is half of the shard.
  const auto sizeOf = [](const std::string& name) -> std::optional<Size> {
    if (!pictures.contains(name)) return {};
    return name == "shard" ? Size{40, 20} : Size{152, 152};
  };
  Report report;
  Motions motions(listed(), sizeOf, report);
  motions.read(folder.path());
  Result result{motions.movies(), {}};
  // Has to run before the faults are printed, or its findings would be lost.
  checkMovies(result.movies, listed(), sizeOf, report);
  testing::internal::CaptureStderr();
  report.printFaults();
  result.faults = testing::internal::GetCapturedStderr();
  return result;
}

TEST(Motion, CarriesOverWhatAKeyframeDoesNotSay) {
  const Result result = read(R"(
movie Burst
  layer tile1 at 76 70 out
    4   scale 0.5
    10  by 10 0  hold
    end alpha 0.5
)");
  EXPECT_EQ(result.faults, "");
  const Layer& layer = result.movie("Burst").layers[0];
  // Three keyframes are written, but the first stands at frame 4, so an empty one is put before it
  // to fill frames 0 to 3.
  ASSERT_EQ(layer.keyframes.size(), 4u);
  EXPECT_EQ(layer.keyframes[0].ref, "") << "hidden before its first keyframe";
  const Keyframe& second = layer.keyframes[2];
  // 76 from the layer's line plus 10 from "by"; y and the scale of 0.5 are carried over from
  // before.
  EXPECT_EQ(second.x, 86);
  EXPECT_EQ(second.y, 70);
  EXPECT_EQ(second.scaleX, 0.5);
  EXPECT_EQ(second.pivotX, 76) << "a picture grows around its middle";
  EXPECT_EQ(second.ease, -1);
  EXPECT_FALSE(second.tweened);
  // From frame 10 up to the last keyframe at 23, the end of a movie of 24 frames.
  EXPECT_EQ(second.duration, 13);
  const Keyframe& last = layer.keyframes[3];
  EXPECT_EQ(last.index, 23);
  EXPECT_EQ(last.alpha, 0.5);
  EXPECT_EQ(last.x, 86);
}

TEST(Motion, PutsAReusedMotionInPlace) {
  const Result result = read(R"(
table candies
  n  colour
  1  #FF0000
  2  #00FF00

motion spark colour reach=10
  repeat 2 as i
    layer shard tint {colour}
      0
      4  at {reach*(i+1)} 0  turn {i*90}

each candies
  movie Hide{n} 20
    layer tile{n}
    use spark colour={colour} at 100 50 scale 2 turn 90 from 5
)");
  EXPECT_EQ(result.faults, "");
  // Layer 2 is the second spark, i = 1, after the tile and the first spark. Keyframe 2 is its
  // last, as keyframe 0 fills the time before the motion begins.
  const Keyframe& key = result.key("Hide2", 2, 2);
  // Frame 4 of the motion, which starts at frame 5 of the movie.
  EXPECT_EQ(key.index, 9);
  EXPECT_EQ(key.tint, "#00FF00");
  // Within the motion the point is 10 * (1 + 1) = 20, 0. Scaled by 2 it is 40, 0, turned by 90
  // degrees it is 0, 40, and moved by 100, 50 it is 100, 90.
  EXPECT_NEAR(key.x, 100, 1e-9);
  EXPECT_NEAR(key.y, 90, 1e-9);
  EXPECT_EQ(key.scaleX, 2);
  // The shard's own 90 degrees and the 90 of its use add up to 180, which is pi.
  EXPECT_NEAR(key.skewX, 3.14159265, 1e-6);
}

TEST(Motion, FindsFramesByLabel) {
  const Result result = read(R"(
movie door
  layer tile1
    go_open+2  at 1 0
    from shut
      3  at 2 0
    end  at 3 0
)");
  EXPECT_EQ(result.faults, "");
  // In a source the label "go open" is written go_open. It stands at 0, so +2 is frame 2; 3 from
  // shut is 12 + 3 = 15, and the end of 20 frames is 19.
  EXPECT_EQ(result.key("door", 0, 1).index, 2);
  EXPECT_EQ(result.key("door", 0, 2).index, 15);
  EXPECT_EQ(result.key("door", 0, 3).index, 19);
}

TEST(Motion, WritesWhatTheGameReads) {
  const Result result = read(R"(
movie door
  layer tile1 at 5 0 turn 180
  layer jar
movie jar
  layer shard tint #FF8000
movie tinted static
  layer jar tint #FF8000
)");
  EXPECT_EQ(result.faults, "");
  const std::string json = describeLibrary(result.movies, {"shard", "tile1"}, "common");
  EXPECT_THAT(json, HasSubstr(R"({"index":12,"duration":8,"label":"shut","tweened":false})"));
  EXPECT_THAT(json, HasSubstr(R"("ref":"tile1","loc":[5,0],"pivot":[76,76],"skew":[3.1416,3.1416]})"));
  EXPECT_THAT(json, HasSubstr(R"({"id":"jar","isStaticMovie":true)"));
  EXPECT_THAT(json, HasSubstr(R"("ref":"shard","pivot":[20,10],"tintColor":"#FF8000"})"));
  // A tint on a movie is written as multipliers, not as tintColor. The numbers fit (value + 0.5) /
  // 255: green 128 gives 0.5039 and blue 0 gives 0.002. Red is full and is left out.
  EXPECT_THAT(json, HasSubstr(R"("ref":"jar","greenMultipler":0.5039,"blueMultipler":0.002})"));
}

TEST(Motion, TellsMistakesWithTheirLine) {
  const struct {
    const char *source, *fault;
  } cases[]{
      {"movie a\n  layer tile9", ":2: error: there is no picture or movie 'tile9'"},
      {"movie a\n  layer tile1\n    0 att 3 4", ":3: error: unknown word 'att'"},
      {"movie a\n  layer tile1\n    5\n    5 alpha 0", ":4: error: frame 5 must come after frame 5"},
      {"movie Burst\n  layer tile1\n    30", ":3: error: frame 30 lies behind the end"},
      {"movie Burst 40\n  layer tile1", ":1: error: 'Burst' has 40 frames; the game relies on 1 to 30"},
      {"movie door\n  labels shut@3\n  layer tile1", ":1: error: 'door' has not the labels of its list"},
      {"movie a\n  layer b\nmovie b\n  layer a", "contains itself"},
      {"movie half static\n  layer tile1\nmovie gate\n  layer half\n  layer half at 150 0",
       "must reach from 0, 0 to 304, 152, not from -76, -76 to 226, 76"},
      {"movie jar\n  layer a\nmovie a\n  layer tile1", ":2: error: a static movie leaves out 'a'"},
      {"movie a\n  layer tile1\n    0\n    9 tint #112233", ":4: error: a tint cannot change"},
      {"movie a\n  layer tile1 at {1/0} 0", ":2: error: {1/0} has no result"},
      {"movie a sample\n  layer tile1", "it needs one line 'object'"},
      {"movie road\n  level 1 at 0 -200\n  level 2 at 0 -40",
       ":3: error: lvl_2 must stand between -800 and -100"},
      {"movie road\n  level 1 at 0 -200", "must hold the levels 1 to 2"},
      {"motion m\n  use m\nmovie a\n  use m", ":2: error: motions use each other without end"},
      {"movie tile1\n  layer shard\nmovie a\n  layer tile1", ":4: error: 'tile1' is a picture and a movie"},
  };
  for (const auto& [source, fault] : cases) EXPECT_THAT(read(source).faults, HasSubstr(fault)) << source;
}

}  // namespace
