/*
 * Reads small pieces of JSON into molds and compares what they hold: which missing key is an
 * error, how odd values are taken, and how colours, labels and texture groups are worked out. The
 * helpers put the required keys around the fields under test, so a test names just what it is
 * about. The last test goes the other way and writes a mold as JSON and XML.
 */
#include <gmock/gmock.h>

#include "animation/mold/LibraryMold.h"
#include "animation/mold/writing.h"
#include "platform/base/Errors.h"
#include "platform/data/Json.h"

namespace {

// The fields follow a comma, so they must not be empty. The multiplier acts on places and pivots,
// not on scales.
KeyframeMold keyframe(const std::string& fields, double multiplier = 1) {
  return KeyframeMold::fromJSON(parseJson(R"({"index": 0, "duration": 1, )" + fields + "}"), multiplier);
}

MovieMold movie(const std::string& layers) {
  return MovieMold::fromJSON(parseJson(R"({"id": "movie", "layers": [)" + layers + "]}"));
}

// An empty answer means that the description could be read.
std::string errorOf(const std::string& description) {
  try {
    LibraryMold::fromJSON(parseJson(description));
    return "";
  } catch (const Error& error) {
    return error.what();
  }
}

}  // namespace

TEST(Description, TheFirstMissingKeyIsTheError) {
  // Leaves the list of movies open: what is appended must close it and then the object.
  const std::string start = R"({"frameRate": 60, "textureGroups": [], "movies": [)";
  const std::string movies = R"({"id": "a", "layers": [{"name": "l", "keyframes": [{"duration": 3}]}]}])";
  // The keyframe lacks its index here too, but the library's own keys are checked first. Once md5
  // is there, the error names the index and quotes only the object that lacks it.
  EXPECT_THAT(errorOf(start + movies + "}"), testing::StartsWith("Required field 'md5' not present in {"));
  EXPECT_EQ(errorOf(start + movies + R"(, "md5": "1"})"),
            R"(Required field 'index' not present in {"duration":3})");
  EXPECT_EQ(errorOf(start + R"(], "md5": null})"), "");  // null is there
}

TEST(Description, ReadsValuesAsTheyCome) {
  // A null ref counts as none, 0 as false, and a number may come as text. With the multiplier 0.5
  // the place [100, 50] becomes 50, 25 and the pivot [10, 4] becomes 5, 2, while the scale stays
  // 2.
  const auto mold = keyframe(R"("ref": null, "visible": 0, "alpha": "0.5", "loc": [100, 50],
                                "pivot": [10, 4], "scale": [2, 2])",
                             0.5);
  EXPECT_TRUE(mold.isEmpty());
  EXPECT_FALSE(mold.visible);
  EXPECT_EQ(mold.alpha, 0.5);
  EXPECT_EQ((std::array{mold.x, mold.y, mold.pivotX, mold.pivotY, mold.scaleX}),
            (std::array{50.0, 25.0, 5.0, 2.0, 2.0}));
  // Fractions are cut off, not rounded, and large numbers wrap at 32 bits: 4294967297 is 2^32 + 1
  // and leaves 1.
  const auto cut = KeyframeMold::fromJSON(parseJson(R"({"index": 2.7, "duration": 4294967297})"));
  EXPECT_EQ(cut.index, 2);
  EXPECT_EQ(cut.duration, 1);

  // The text "true" does not set a flag, an empty format falls back to png, and null is taken
  // where a list is expected.
  const auto library = LibraryMold::fromJSON(parseJson(
      R"({"frameRate": 1, "md5": 1, "isNamespaced": "true", "textureFormat": "", "movies": null,
          "textureGroups": null})"));
  EXPECT_FALSE(library.isNamespaced);
  EXPECT_EQ(library.textureFormat, "png");
}

TEST(Description, ColoursAnImageByMultiplierOrTint) {
  // One multiplier is enough to set the tint aside. A missing channel counts as 1 and results are
  // kept in range: 0.5 gives 127.5, cut to 7F, 2 gives FF and -0.2 gives 00. An offset is no
  // multiplier, so there the tint is used. Text that cannot be read as a colour gives 0.
  const std::tuple<const char*, bool, std::uint32_t> cases[] = {
      {R"("redMultipler": 0.5, "blueMultipler": 2, "tintColor": "#102030")", true, 0x7FFFFF},
      {R"("greenMultipler": -0.2)", true, 0xFF00FF},
      {R"("redOffset": 0.2, "tintColor": "#102030")", false, 0x102030},
      {R"("tintColor": "0xFFFFFF")", false, 0xFFFFFF},
      {R"("tintColor": "0x102030")", false, 0},
      {R"("tintColor": "#pink")", false, 0}};
  for (const auto& [fields, multiplies, colour] : cases) {
    const auto mold = keyframe(fields);
    EXPECT_EQ(mold.hasMultiplier(), multiplies) << fields;
    EXPECT_EQ(multiplies ? mold.multiplierColour() : mold.tint(), colour) << fields;
  }
}

TEST(Description, LabelsStandInOrderAndInsideTheMovie) {
  // Writes each label as its frame and the part of its name after the last dot. For a name without
  // a dot, npos + 1 is 0 and the whole name stays.
  const auto labelsOf = [](const std::string& layers) {
    auto mold = movie(layers);
    mold.fillLabels();
    std::string labels;
    for (const auto& [frame, name] : mold.labels)
      labels += std::to_string(frame) + name.substr(name.find_last_of('.') + 1) + " ";
    return labels;
  };
  EXPECT_EQ(labelsOf(""), "");
  EXPECT_EQ(labelsOf(R"({"name": "", "keyframes": [{"index": 0, "duration": 1, "label": "a"}]})"),
            "0FIRST_FRAME 0LAST_FRAME 0a ");
  // The keyframes make five frames, 0 to 4, so the label at 5 falls outside and is dropped. Within
  // a frame the first and last labels come before the named ones, and those follow the order of
  // the layers.
  EXPECT_EQ(labelsOf(R"({"name": "", "keyframes": [{"index": 0, "duration": 4, "label": "a"},
                                                   {"index": 4, "duration": 1, "label": "b"},
                                                   {"index": 5, "duration": 0, "label": "outside"}]},
                        {"name": "", "keyframes": [{"index": 0, "duration": 1, "label": "c"}]})"),
            "0FIRST_FRAME 0a 0c 4LAST_FRAME 4b ");
}

TEST(Description, ChoosesTheTextureGroupOfAScaleFactor) {
  // Factors on offer, the one asked for, the one chosen. The largest that does not exceed the
  // request wins, so 3 gets 2 and not 4; if all are larger, the smallest is taken. Their order
  // does not matter.
  const std::tuple<std::vector<int>, int, int> cases[] = {
      {{2, 1}, 1, 1}, {{4, 2}, 1, 2}, {{1, 4, 2}, 3, 2}, {{1, 2}, 9, 2}};
  for (const auto& [factors, asked, chosen] : cases) {
    LibraryMold library;
    for (const int factor : factors) library.textureGroups.push_back({factor, {}});
    EXPECT_EQ(library.bestTextureGroupForScaleFactor(asked)->scaleFactor, chosen);
  }
  EXPECT_EQ(LibraryMold().bestTextureGroupForScaleFactor(1), nullptr);
}

TEST(Description, AnAtlasTellsItsScaleByItsName) {
  const std::pair<const char*, int> cases[] = {{"art@2x.png", 2}, {"a.b/art@4x", 4},   {"art.png", 1},
                                               {"art@2X.png", 1}, {"art@2x.b.png", 1}, {"art@0x.png", 1},
                                               {"art@x.png", 1},  {"art@-2x.png", 1}};
  for (const auto& [file, scale] : cases) EXPECT_EQ(AtlasMold::extractScaleFactor(file), scale) << file;
}

TEST(Description, IsWrittenAsItIsRead) {
  // Serves as input and as expected output, so the order of keys and the spacing must be the
  // writer's own.
  const std::string text =
      R"({"id":"movie","isSampleMovie":true,"layers":[{"name":"<a>","keyframes":[)"
      R"({"index":0,"duration":3,"ref":"dot","loc":[1.2346,0],"tweened":false,"tintColor":"0xFFFFFF"},)"
      R"({"index":3,"duration":1}],"flipbook":true}]})";
  const auto mold = MovieMold::fromJSON(parseJson(text));
  EXPECT_EQ(writeJson(mold.toJSON()), text);
  EXPECT_EQ(mold.scale(2).layers[0].keyframes[0].x, 2.4692);
  // In XML plain values become attributes and lists become child elements named after their key;
  // an element without children closes itself.
  EXPECT_EQ(toXML("keyframe", mold.layers[0].keyframes[1].toJSON()), R"(<keyframe index="3" duration="1"/>)");
  EXPECT_THAT(toXML("movie", mold.toJSON()),
              testing::HasSubstr(R"(<layers name="&lt;a&gt;" flipbook="true"><keyframes index="0")"));
}
