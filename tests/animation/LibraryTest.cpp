/*
 * Builds libraries from a short description and a small atlas, and checks how building fails, what
 * a finished library gives for each kind of symbol, and what still works after it is disposed.
 * loadLibrary does its work before it returns and throws to its caller, so these tests need no
 * waiting. SmallLibrary holds the atlas and the library apart, which lets a test drop one and keep
 * the other.
 */
#include <gmock/gmock.h>

#include "SmallLibrary.h"
#include "animation/SampleMovie.h"
#include "animation/StaticMovie.h"
#include "platform/device/Driver.h"

namespace {

// Returns an empty text when nothing is thrown. Exceptions that are not an Error pass through and
// fail the test.
template <class F>
std::string errorOf(F&& call) {
  try {
    call();
    return "";
  } catch (const Error& error) {
    return error.what();
  }
}

}  // namespace

TEST(Library, SaysWhyItCannotBeBuilt) {
  // Must stay false to the end: a build that fails does not call its listener.
  bool called = false;
  const auto load = [&](const Value& description, const Ref<Atlas>& atlas) {
    return errorOf(
        [&] { LibraryLoaderSeparetly::loadLibrary(description, atlas, 1, [&] { called = true; }); });
  };
  // Lacks the picture for "dot". No atlas at all must give the same message as one with a gap.
  const auto onlyBar = make<Atlas>();
  onlyBar->add("bar", SmallLibrary::atlas()->texture("bar"));
  EXPECT_EQ(load(SmallLibrary::description("", 10), onlyBar), "dot no have texture");
  EXPECT_EQ(load(SmallLibrary::description("", 10), nullptr), "dot no have texture");
  EXPECT_EQ(load({}, onlyBar), "library.json no have library");
  EXPECT_FALSE(called);
}

TEST(Library, AFailedOneDoesNotStopTheProgram) {
  Driver driver({.drawing = false});
  program().start();
  const auto fail = [] {
    LibraryLoaderSeparetly::loadLibrary(SmallLibrary::description("", 10), make<Atlas>());
  };
  bool goesOn = false;
  // Both calls fall due at the same moment, so the error of the first must not keep the second
  // from running. It ends up in the driver's list instead.
  mainClock().call(0.1, fail);
  mainClock().call(0.1, [&] { goesOn = true; });
  driver.step(10);
  EXPECT_TRUE(goesOn);
  ASSERT_EQ(driver.errors().size(), 1);
  EXPECT_EQ(driver.errors()[0].message, "dot no have texture");
}

TEST(Library, AListenerMayLoadTheNextOne) {
  const auto description = SmallLibrary::description(movieOf(3), 10);
  std::vector<Ref<LibraryBrisel>> built;
  const auto keep = [&](const Ref<LibraryLoaderSeparetly>&, const Ref<LibraryBrisel>& library) {
    built.push_back(library);
  };
  LibraryLoaderSeparetly::loadLibrary(
      description, SmallLibrary::atlas(), 1,
      [&](const Ref<LibraryLoaderSeparetly>& loader, const Ref<LibraryBrisel>& library) {
        // Runs inside the listener of the outer load and finishes there, so its library is the
        // first in built. Neither load may spoil what the other still needs.
        LibraryLoaderSeparetly::loadLibrary(description, SmallLibrary::atlas(), 1, keep);
        keep(loader, library);
      });
  ASSERT_EQ(built.size(), 2);
  EXPECT_TRUE(built[0]->createMovie("movie") && built[1]->createMovie("movie"));
}

TEST(Library, GivesEverySymbolAsWhatItIs) {
  // "bar" is the name of a picture and of two movies. The movies win over the picture, and the
  // later movie over the earlier, so it has 3 frames and is missing among the images.
  SmallLibrary library(movieOf(2, "plain") + "," + movieOf(2, "still", R"("isStaticMovie": true, )") + "," +
                       movieOf(2, "moves", R"("isSampleMovie": true, )") + "," + movieOf(5, "bar") + "," +
                       movieOf(3, "bar"));
  // Static and sample movies are not listed, though they can be made by their own methods.
  EXPECT_THAT(library->movieSymbols(), testing::UnorderedElementsAre("plain", "bar"));
  EXPECT_THAT(library->imageSymbols(), testing::ElementsAre("dot"));
  EXPECT_EQ(library->createMovie("bar")->numFrames(), 3);  // the last of a name counts
  EXPECT_FALSE(library->createImage("dot")->touchable());
  EXPECT_TRUE(library->createStaticMovie("still") && library->createSampleMovie("moves"));

  const std::string mismatch = "Type mismatch";
  // Names are case-sensitive. Asking for one kind of symbol by the method of another is an error,
  // not an empty result. Only the start of each message is compared.
  const std::pair<std::function<void()>, std::string> errors[] = {
      {[&] { library->createMovie("Dot"); }, "No such id 'Dot'"},
      {[&] { library->createMovie("still"); }, mismatch},
      {[&] { library->createMovie("dot"); }, mismatch},
      {[&] { library->createStaticMovie("plain"); }, mismatch},
      {[&] { library->createImage("still"); }, mismatch},
      {[&] { library->createImage("bar"); }, "bar is not an Image"},
      {[&] { library->getImageTexture("still"); }, "still is not an Image"}};
  for (const auto& [call, text] : errors) EXPECT_THAT(errorOf(call), testing::StartsWith(text));

  // Made before the library is disposed, so it has what it needs to play on.
  const auto before = library->createMovie("plain");
  library.library->dispose();
  before->advanceTime(0.1);
  EXPECT_EQ(before->frame(), 1);
  // Disposing twice is an error like any other use; only isNamespaced still answers.
  const std::function<void()> calls[] = {[&] { library->createImage("dot"); },
                                         [&] { library->movieSymbols(); },
                                         [&] { library.library->dispose(); }};
  for (const auto& call : calls) EXPECT_EQ(errorOf(call), "This LibraryBrisel has been disposed");
  EXPECT_FALSE(library->isNamespaced());
}

TEST(Library, TexturesLiveAsLongAsSomeoneShowsThem) {
  SmallLibrary library("");
  const auto shown = library->createImage("dot");
  // Weak references, so that the test does not keep the textures itself.
  const WeakRef<Texture> dot = shown->texture(), bar = library->getImageTexture("bar");
  // Drops the atlas. The image shown still holds "dot", and nobody holds "bar", which proves that
  // the library does not own its textures.
  library.pictures = nullptr;
  EXPECT_FALSE(dot.expired());
  EXPECT_TRUE(bar.expired());
  // The library finds a living texture again and shares it. For one that is gone it gives an image
  // of no width rather than an error.
  EXPECT_EQ(library->createImage("dot")->texture(), shown->texture());
  EXPECT_EQ(library->createImage("bar")->width(), 0);
}
