/*
 * Builds a tiny set of assets in a temporary folder with the real Content, Painter and Output,
 * then looks at the files made, at how many were made and at the faults told. A Sources object
 * keeps its folders between builds, which lets a test change one source and build again. Other
 * tests call the text and font functions directly, or compare the game's own texts with the keys
 * in its source. Several paths are relative, so the tests must run from the folder that holds
 * assets, src and build.
 */
#include "Content.h"

#include <gmock/gmock.h>

#include <regex>

#include "platform/data/Picture.h"
#include "platform/data/Xml.h"
#include "support/TempFolder.h"

namespace {

const fs::path font = "build/fonts/node_modules/@expo-google-fonts/nunito/900Black/Nunito_900Black.ttf";

std::string svg(int width, int height, const std::string& inside) {
  return "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + std::to_string(width) + "\" height=\"" +
         std::to_string(height) + "\">" + inside + "</svg>";
}

// A small game: one drawn picture, one that is missing, one movie.
struct Sources {
  TempFolder folder;
  fs::path assets = fs::path(folder.path()) / "assets", made = fs::path(folder.path()) / "made";

  // The row "missing" has no drawing on purpose: the build must still succeed and keep a place for
  // it.
  Sources() {
    write("names/pictures.tsv",
          "atlas\tname\tsize\trules\tshows\tused by\tnotes\n"
          "common\tred\t40x20\t-\t-\t-\t-\ncommon\tmissing\t30x~50\t-\t-\t-\t-\n");
    write("names/movies.tsv",
          "library\tsymbol\tkind\tframes\tlimits\tlabels\tlevels\torigin\tsize\tshows\tused by\tnotes\n"
          "common\tpop\tplain\t12\tmin 2f\t-\t-\tcentre\t60x60\t-\t-\t-\n");
    write("art/common/red.svg",
          svg(40, 20, "<rect width=\"40\" height=\"20\" fill=\"#f00\" fill-opacity=\".5\"/>"));
  }
  void write(const std::string& file, const std::string& text) const { writeFile(assets / file, text); }
  // How many files were made; -1 for a mistake, which is told in `faults`.
  int build(std::string* faults = nullptr) const {
    Report report;
    // Painter's folder and the output folder outlive this call, so the next build of the same
    // Sources finds what this one left behind.
    const Painter painter(fs::path(folder.path()) / "memory", font);
    const Content content(assets, font, painter, report);
    Output output(made);
    content.make(output);
    // The fault text is wanted by some tests only; without a pointer the faults are not printed
    // and just the -1 tells of them.
    if (faults) {
      testing::internal::CaptureStderr();
      report.printFaults();
      *faults = testing::internal::GetCapturedStderr();
    }
    // A separate -1 keeps a failed build apart from a good one that had nothing to do, which gives
    // 0.
    return report.hasFaults() ? -1 : output.count();
  }
  Picture picture(const std::string& file) const {
    // The bytes need a name of their own, because the decoder gets a mere view of them.
    const std::string bytes = readFile(made / file);
    return decodePicture({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()}).value();
  }
};

struct Spot {
  int x, y, width, height;
  bool operator==(const Spot&) const = default;
};

// Reads the texture elements of an atlas description into a map by name. A missing number throws
// instead of counting as 0, and of two textures with one name the later would win.
std::map<std::string, Spot> spots(const std::string& description) {
  std::map<std::string, Spot> found;
  const XmlDocument document = XmlDocument::parse(description);
  for (const XmlElement& texture : document.root().children("texture")) {
    const auto number = [&](const char* name) { return std::stoi(texture.attribute(name).value()); };
    found[*texture.attribute("name")] = {number("x"), number("y"), number("width"), number("height")};
  }
  return found;
}

std::vector<int> pixel(const Picture& picture, int x, int y) {
  // Four bytes a pixel, row after row without gaps: x 3, y 2 in a picture 64 wide starts at byte
  // (2 * 64 + 3) * 4 = 524. The long keeps the product from overflowing an int.
  const auto start = picture.pixels.begin() + (long(y) * picture.width + x) * 4;
  return {start, start + 4};
}

TEST(Content, MakesBothSizesOfAnAtlasWithTheSameNames) {
  const Sources sources;
  ASSERT_GT(sources.build(), 0);
  const auto large = spots(readFile(sources.made / "assets/4x/common/common.xml"));
  const auto small = spots(readFile(sources.made / "assets/2x/common/common.xml"));
  ASSERT_TRUE(large.contains("red") && large.contains("missing") && large.contains("VIVavizer_Common"));
  // Equal sizes, together with at() for each large name below, prove that both atlases hold the
  // same names.
  ASSERT_EQ(large.size(), small.size());
  for (const auto& [name, spot] : large)
    EXPECT_EQ(small.at(name), (Spot{spot.x / 2, spot.y / 2, spot.width / 2, spot.height / 2})) << name;
  // The width comes from the list's "30x~50", as there is no drawing to measure.
  EXPECT_EQ(large.at("missing").width, 30);

  // The colour is straight again after packing, and goes on beyond the edge for stretched pictures.
  for (const auto& [scale, all] : {std::pair{4, large}, std::pair{2, small}}) {
    const Picture picture = sources.picture("assets/" + std::to_string(scale) + "x/common/common.png");
    const Spot red = all.at("red");
    // Half of 255 is 127.5, so either rounding of the alpha will do. Red must be the full 255;
    // colours still multiplied by their alpha would give about 128.
    EXPECT_THAT(pixel(picture, red.x + 3, red.y + 3),
                testing::ElementsAre(255, 0, 0, testing::AllOf(testing::Ge(127), testing::Le(128))));
    // The edge is repeated for as many pixels as the scale, 4 or 2, corners included; one pixel
    // further out must be empty.
    EXPECT_GT(pixel(picture, red.x - scale, red.y - scale)[3], 0);
    EXPECT_EQ(pixel(picture, red.x - scale - 1, red.y + 3)[3], 0);
  }
}

TEST(Content, MakesOnlyWhatChanged) {
  const Sources sources;
  sources.build();
  EXPECT_EQ(sources.build(), 0);

  // The atlas counts as 1 here, although it is stored in two sizes.
  sources.write("art/common/red.svg", svg(40, 20, "<circle r=\"9\"/>"));
  EXPECT_EQ(sources.build(), 1);

  // A result that has vanished must be made again even though no source has changed.
  fs::remove(sources.made / "assets/2x/common/common.png");
  EXPECT_EQ(sources.build(), 1);

  sources.write("tips.xml", "<tipsGenerator/>");
  EXPECT_EQ(sources.build(), 1);
  fs::remove(sources.assets / "tips.xml");
  sources.build();
  EXPECT_FALSE(fs::exists(sources.made / "assets/tipsXML.xml")) << "what has no source any more must go";
}

TEST(Content, ABrokenDrawingIsMadeAgainNextTime) {
  const Sources sources;
  const std::string good = readFile(sources.assets / "art/common/red.svg");
  // In turn: an element left open, a height of 22 instead of 20, a width of 41 instead of 40, and
  // a placeholder that nobody fills.
  for (const std::string& broken :
       {svg(40, 20, "<g>"), svg(40, 22, ""), svg(41, 20, ""), svg(40, 20, "{{colour}}")}) {
    sources.write("art/common/red.svg", broken);
    EXPECT_EQ(sources.build(), -1) << broken;
    // The second build sees the very same source; were the failure remembered as finished work,
    // the mistake would go unnoticed from then on.
    EXPECT_EQ(sources.build(), -1) << broken;
  }
  sources.write("art/common/red.svg", good);
  EXPECT_GT(sources.build(), 0);
}

TEST(Content, TellsWhereASourceIsBroken) {
  // Each case replaces or adds one file and names the place that must be told. The first breaks a
  // part that red.svg includes, and the fault must point into the part, not into the drawing that
  // uses it.
  const struct {
    const char *file, *text, *fault;
  } cases[]{
      {"art/parts/eye.svg-part", "<g>\n<circle r='9'/>\n<path></g>",
       "eye.svg-part:3: error: Start-end tags mismatch"},
      {"art/common/red.svg", "<svg width=\"40\" height=\"20\">\n{{include nose}}</svg>",
       "red.svg:2: error: no part"},
      {"art/common/red.svg", "<svg width=\"40\" height=\"22\"/>", "red.svg:1: error: 'red' must be 40 x 20"},
      {"art/common/more.variants", "\nred dot", "more.variants:2: error: 'red' is drawn twice"},
      {"tips.xml", "<tips>\n<tip></tips>", "tips.xml:2: error: Start-end tags mismatch"},
      {"names/movies.tsv", "a\tb\nc", "movies.tsv:2: error"},
  };
  for (const auto& [file, text, fault] : cases) {
    const Sources sources;
    sources.write("art/common/red.svg", svg(40, 20, "\n{{include eye}}"));
    sources.write("art/parts/eye.svg-part", "<circle/>");
    // Must come last, since the case may replace one of the two files written just above.
    sources.write(file, text);
    std::string faults;
    // Some mistakes are collected in the report, others end the build with a thrown Fault. The
    // thrown one is put into the same form, but without its message, so its case can check no more
    // than file, line and "error".
    try {
      EXPECT_EQ(sources.build(&faults), -1) << file;
    } catch (const Fault& thrown) {
      faults = thrown.place.file + ':' + std::to_string(thrown.place.line) + ": error";
    }
    EXPECT_THAT(faults, testing::HasSubstr(fault));
  }
}

TEST(Content, HasEveryTextThatTheGameAsksForInAllLanguages) {
  Report report;
  std::map<std::string, const Text*> texts;
  const std::vector<Text> all = readTexts("assets/texts", report);
  // The map points into `all`, which must therefore stay unchanged for as long as the map is used.
  for (const Text& text : all) texts[text.key] = &text;
  const std::string keys = readFile("src/rules/player/TextKeys.h");
  // Takes what stands between = " and "; on a line. The dot does not match a line break, so each
  // line gives at most one key.
  static const std::regex value("= \"(.*)\";");
  int asked = 0;
  for (auto key = std::sregex_iterator(keys.begin(), keys.end(), value); key != std::sregex_iterator();
       ++key) {
    ++asked;
    const auto text = texts.find((*key)[1]);
    ASSERT_NE(text, texts.end()) << (*key)[1];
    // An empty entry means that the text lacks that language.
    for (const std::string& words : text->second->in) EXPECT_NE(words, "") << text->first;
  }
  // Guards against a pattern that no longer fits the header: without any match the loop would
  // check nothing and the test would pass.
  EXPECT_GT(asked, 100);
}

TEST(Content, GlyphNumbersSurviveHalving) {
  // The numbers must be even so that half of each is still whole; an odd xadvance of 31 would
  // become 15.5.
  for (const FontSheet& sheet : drawFonts(font)) {
    const XmlDocument document = XmlDocument::parse(sheet.xml);
    for (const XmlElement& glyph : document.root().child("chars").children("char"))
      for (const char* name : {"x", "y", "width", "height", "xoffset", "yoffset", "xadvance"})
        EXPECT_EQ(std::stoi(*glyph.attribute(name)) % 2, 0)
            << sheet.texture << ' ' << *glyph.attribute("id") << ' ' << name;
  }
}

TEST(Content, TellsTextsThatCannotBeShown) {
  const TempFolder folder;
  writeFile(fs::path(folder.path()) / "a.txt",
            "[good] lines=2 width=400 size=40\neng One\\nTwo & three\n"
            "[wide] width=100 size=40\neng Much too wide for it\n[letter]\nukr 漢\n[lines] lines=1\nfra "
            "a\\nb\n[good]\nabc d\n");
  Report report;
  const auto texts = readTexts(folder.path(), report);
  checkTexts(texts, drawFonts(font)[0], report);
  writeFile(fs::path(folder.path()) / "tips.xml", "<oneTip>\n<text>good</text>\n<text>gone</text>");
  checkLessons(fs::path(folder.path()) / "tips.xml", texts, report);
  testing::internal::CaptureStderr();
  report.printFaults();
  const std::string faults = testing::internal::GetCapturedStderr();
  for (const char* fault :
       {"a.txt:3: error: wide in eng: is too wide",
        "a.txt:5: error: letter in ukr: the font has no letter '漢'",
        "a.txt:7: error: lines in fra: has 2 lines", "a.txt:9: error: there are two texts 'good'",
        "a.txt:10: error: expected a language", "tips.xml:3: error: there is no text 'gone'"})
    EXPECT_THAT(faults, testing::HasSubstr(fault));
  // One line for each expected fault, so an additional complaint fails the test too.
  EXPECT_EQ(std::count(faults.begin(), faults.end(), '\n'), 6) << faults;
  const XmlDocument document = XmlDocument::parse(describeTexts(texts));
  // The backslash and n written in the file must come back as a real line break, and the & must
  // survive being written as XML.
  EXPECT_EQ(document.root().child("textItem").child("eng").text(), "One\nTwo & three");
}

TEST(Content, AFrenchMarkStandsApartAndNeverBeginsALine) {
  const TempFolder folder;
  writeFile(fs::path(folder.path()) / "a.txt",
            "[apart]\nfra Quoi ? Un cadeau : merci !\n[close]\neng Error!\nfra Erreur!\n");
  Report report;
  const auto texts = readTexts(folder.path(), report);
  checkTexts(texts, drawFonts(font)[0], report);
  // The spaces before ?, : and ! turn into no-break spaces, so that a line cannot be broken there.
  // The space after "Quoi ?" stays an ordinary one.
  EXPECT_THAT(texts.at(0).in, testing::Contains("Quoi\u00a0? Un cadeau\u00a0: merci\u00a0!"));
  testing::internal::CaptureStderr();
  report.printFaults();
  // The pattern must match the whole output, so this is the single fault: "Erreur!" lacks its
  // space, while the English "Error!" and the spaced French text are accepted.
  EXPECT_THAT(testing::internal::GetCapturedStderr(),
              testing::MatchesRegex("[^\n]*a.txt:3: error: close in fra: a space belongs[^\n]*\n"));
}

}  // namespace
