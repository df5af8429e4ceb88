/*
 * Writes small files into a temporary folder that stands in for the installed one, loads them
 * through an AssetSet and checks what can be looked up afterwards. The order is the same
 * throughout: queue paths, call load, let the driver run until loading is finished, then ask for
 * assets by file name without folder or extension. Progress arrives as ratios that end with 1,
 * even when files are broken, and problems are collected from the driver as uncaught errors.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "platform/data/Storage.h"
#include "platform/device/AssetSet.h"
#include "platform/device/Driver.h"
#include "platform/display/Image.h"
#include "support/TempFolder.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Red fills the left half of an 8 by 4 picture and blue the upper part of the right half, so the
// picture must be at least that large.
constexpr const char* ATLAS =
    R"(<atlas picture="candy.png"><texture name="red" x="0" y="0" width="4" height="4"/>
  <texture name="blue" x="4" y="0" width="4" height="2"/></atlas>)";

class AssetSetTest : public testing::Test {
 protected:
  // Members are initialised before this body runs, so the member before still gets the earlier
  // folder. The destructor puts it back while the temporary folder still exists.
  AssetSetTest() { installed::setFolder(folder.path()); }
  ~AssetSetTest() override { installed::setFolder(before); }

  void file(const std::string& path, const std::string& text) {
    const auto place = std::filesystem::path(folder.path()) / path;
    std::filesystem::create_directories(place.parent_path());
    std::ofstream(place, std::ios::binary) << text;
  }
  void picture(const std::string& path, int width, int height) {
    // Writing an empty file first creates the folders on the way; the PNG then replaces it. Every
    // byte is 255, which makes the picture opaque white.
    file(path, "");
    writePng({width, height, std::vector<std::uint8_t>(4 * width * height, 255)}, folder.path() + "/" + path);
  }
  Ref<AssetSet> load(std::initializer_list<const char*> paths) {
    const auto set = make<AssetSet>();
    for (const char* path : paths) set->queue(path);
    set->load([this](double ratio) { progress.push_back(ratio); });
    return set;
  }
  std::vector<std::string> errors() const {
    std::vector<std::string> texts;
    for (const UncaughtError& error : driver.errors()) texts.push_back(error.message);
    return texts;
  }

  const std::string before = installed::folder();
  TempFolder folder;
  Driver driver{{.width = 100, .height = 100}};
  std::vector<double> progress;
};

}  // namespace

TEST_F(AssetSetTest, AFolderWithEveryKindOfFile) {
  picture("a/candy.png", 8, 4);
  picture("a/single.png", 5, 7);
  file("a/candy.xml", ATLAS);
  file("a/words.xml", "<words hello='Hi'/>");
  file("a/data.json", "{\"stars\": 3}");
  file("a/readme.txt", "no asset");
  file("a/below/deep.json", "{}");
  const auto set = load({"a/", "no/folder", "a/no.json"});
  EXPECT_THAT(progress, IsEmpty());  // never inside the call: the caller stores the set first
  // A set that is still loading refuses a second load.
  EXPECT_THROW(set->load({}), Error);
  driver.finishLoading();

  EXPECT_EQ(progress.back(), 1);
  EXPECT_EQ(std::ranges::count(progress, 1.0), 1);
  // The two queued paths that do not exist are passed over without an error.
  EXPECT_THAT(errors(), IsEmpty());
  ASSERT_TRUE(set->atlas("candy"));
  EXPECT_THAT(set->atlas("candy")->names(), ElementsAre("blue", "red"));
  EXPECT_EQ(set->atlas("candy")->texture("blue")->height(), 2);
  EXPECT_EQ(set->texture("single")->height(), 7);
  EXPECT_FALSE(set->texture("candy")) << "the picture of an atlas is no texture of its own";
  EXPECT_EQ(set->json("data")->number("stars"), 3);
  EXPECT_EQ(set->xml("words")->root().attribute("hello"), "Hi");
  // An XML file that describes an atlas is not kept as plain XML, a folder is read without its
  // subfolders, and a .txt file is ignored.
  EXPECT_FALSE(set->xml("candy") || set->json("deep") || set->json("readme"));
}

// An empty queue is the one case here that reports 1 inside the call. A queued path, even a
// missing one, reports only once the driver runs.
TEST_F(AssetSetTest, NothingQueuedIsLoadedAtOnce) {
  load({});
  EXPECT_THAT(progress, ElementsAre(1));
  const auto set = load({"missing"});
  EXPECT_THAT(progress, ElementsAre(1));
  driver.finishLoading();
  EXPECT_THAT(progress, ElementsAre(1, 1));
}

// What counts is the order of queueing, not of names: a/data.json comes after folder b and wins
// with 1. Loading the same set again then replaces the value with 2.
TEST_F(AssetSetTest, OfEqualNamesTheLaterCounts) {
  file("a/data.json", "1");
  file("b/data.json", "2");
  const auto set = load({"b", "a/data.json"});
  driver.finishLoading();
  EXPECT_EQ(set->json("data")->toInt(), 1);
  set->queue("b/data.json");
  set->load([](double) {});
  driver.finishLoading();
  EXPECT_EQ(set->json("data")->toInt(), 2);
}

TEST_F(AssetSetTest, BrokenFilesAreNamedAndTheOthersUsable) {
  picture("a/candy.png", 8, 4);
  // The picture is 8 wide, so "wide" would reach from 5 to 9 and is refused; "odd" has no number
  // for x. Of the two called "red" the first stays, 4 wide and not 1, unlike files of equal name,
  // where the later one counts.
  file("a/candy.xml", R"(<atlas picture="candy.png"><texture name="red" x="0" y="0" width="4" height="4"/>
    <texture name="wide" x="5" y="0" width="4" height="4"/><texture name="odd" x="a" y="0" width="4" height="4"/>
    <texture name="red" x="4" y="0" width="1" height="1"/></atlas>)");
  file("a/cut.png", "\x89PNG");
  file("a/cut.json", "{");
  file("a/cut.xml", "<a>");
  file("a/lonely.xml", R"(<atlas picture="gone.png"/>)");
  file("a/good.json", "true");
  const auto set = load({"a"});
  driver.finishLoading();

  EXPECT_EQ(progress.back(), 1);
  EXPECT_THAT(set->atlas("candy")->names(), ElementsAre("red"));
  EXPECT_EQ(set->atlas("candy")->texture("red")->width(), 4);
  EXPECT_TRUE(set->json("good"));
  EXPECT_FALSE(set->atlas("lonely") || set->texture("cut") || set->json("cut") || set->xml("cut"));
  EXPECT_THAT(errors(), testing::UnorderedElementsAre(HasSubstr("a/cut.json: "), HasSubstr("a/cut.xml: "),
                                                      HasSubstr("a/cut.png"), HasSubstr("a/gone.png"),
                                                      AllOf(HasSubstr("a/candy.xml"), HasSubstr("'wide'")),
                                                      AllOf(HasSubstr("a/candy.xml"), HasSubstr("'odd'")),
                                                      AllOf(HasSubstr("a/candy.xml"), HasSubstr("'red'"))));
}

TEST_F(AssetSetTest, ADisposedSetNeverArrives) {
  for (const char* name : {"a/1.png", "a/2.png", "a/3.png"}) picture(name, 64, 64);
  const auto loadAndDispose = [this](int frames) {
    const auto set = load({"a"});
    driver.step(frames);
    set->dispose();
    // Ratios from the steps before the disposal are allowed, so they are cleared and only later
    // ones would show.
    progress.clear();
    driver.finishLoading();
    EXPECT_THAT(progress, IsEmpty()) << frames;
    EXPECT_FALSE(set->texture("1"));
  };
  // One round goes first to give the byte count a baseline. Rounds disposed after 0, 1, 2 and 3
  // frames must then all return to it.
  loadAndDispose(0);
  driver.step();
  const long textures = driver.counters().textureBytes;
  for (int frames = 0; frames < 4; ++frames) loadAndDispose(frames);
  driver.step();
  EXPECT_EQ(driver.counters().textureBytes, textures);
}

// The graphics of a phone are gone while another program is in front.
TEST_F(AssetSetTest, NothingIsUploadedWhileInactive) {
  picture("a/1.png", 64, 64);
  driver.step();
  const auto bytes = [this] {
    driver.picture();
    return driver.counters().textureBytes;
  };
  const long textures = bytes();
  const auto set = load({"a"});
  // The load has begun but may not add texture bytes until the program is active again; then it
  // must still finish.
  driver.deactivate();
  driver.wait(1);
  EXPECT_EQ(bytes(), textures);
  driver.activate();
  driver.finishLoading();
  EXPECT_EQ(progress.back(), 1);
  EXPECT_GT(bytes(), textures);
}

TEST_F(AssetSetTest, WhatIsShownOutlivesItsSet) {
  picture("a/1.png", 64, 64);
  const auto set = load({"a"});
  driver.finishLoading();
  program().start();
  program().stage().addChild(make<Image>(set->texture("1")));
  // The set forgets its texture, but the image on the stage still needs it: the first pixel drawn
  // must stay white.
  set->dispose();
  EXPECT_FALSE(set->texture("1"));
  EXPECT_EQ(driver.picture().pixels[0], 255);
}
