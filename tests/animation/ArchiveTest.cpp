/*
 * Packs a small library into zips in memory and gives them to LibraryLoader, as bytes or through a
 * fake network, to see what library or which error text comes out. Loading goes on only while the
 * driver steps, so the tests start it, wait with driver.until and then look at the future. The
 * later tests check the Executor, which starts tasks and reports how they end, and the
 * MoviePlayer, which advances movies below a container.
 */
#include <gmock/gmock.h>

#include "SmallLibrary.h"
#include "animation/MoviePlayer.h"
#include "animation/SampleMovie.h"
#include "animation/archive/LibraryLoader.h"
#include "animation/archive/LoadedImage.h"
#include "platform/data/Zip.h"
#include "platform/device/Driver.h"
#include "values/ZipFile.h"

namespace {

// Where the two pictures of the small library stand side by side.
std::string atlasPng() {
  // Deletes nothing before the function returns, so the picture can still be read back after it is
  // written.
  const TempFolder folder;
  const std::string path = folder.path() + "/a.png";
  writePng(SmallLibrary::picture(50, 20), path);
  Bytes bytes;
  realFileSystem()->read(path, bytes);
  return {bytes.begin(), bytes.end()};
}

// An exception_ptr can be looked into only by throwing it again. It must not be null, so ask only
// for the error of a future that has failed.
std::string textOf(const std::exception_ptr& error) {
  try {
    std::rethrow_exception(error);
  } catch (const std::exception& thrown) {
    return thrown.what();
  }
}

class ArchiveTest : public testing::Test {
 protected:
  // Members are built before this body runs, so the driver is there when the program starts.
  ArchiveTest() { program().start(); }
  Driver driver{{.drawing = false}};
};

}  // namespace

TEST_F(ArchiveTest, HoldsAWholeLibrary) {
  const std::string description =
      writeJson(SmallLibrary::description(movieOf(5, "sample", R"("isSampleMovie": true, )"), 10));
  const auto loader = make<LibraryLoader>();
  // Collects the entries the loader reports. Only "notes" is expected, so the entries that the
  // loader uses itself are not announced here.
  std::string others;
  loader->fileLoaded.connect([&](const ZipEntry& entry) { others += entry.name; });
  const auto future = loader->loadBytes(zipOf({{"version", "2"},
                                               {"md5", "1"},
                                               {"library.json", description},
                                               {"small.png", atlasPng()},
                                               {"notes", "?"}}));
  // loadBytes returns before the work is done, which leaves time to connect listeners.
  EXPECT_FALSE(future->isComplete());
  ASSERT_TRUE(driver.until([&] { return future->isComplete(); }, 60));
  const auto library = std::dynamic_pointer_cast<LibraryBrisel>(future->result());
  ASSERT_TRUE(library);
  EXPECT_EQ(others, "notes");
  EXPECT_EQ(library->createImage("bar")->getBounds(nullptr), (Rect{0, 0, 40, 20}));
  EXPECT_EQ(library->createMovie("sample")->numFrames(), 5);  // all are plain
  // A weak reference, so the test itself does not keep the texture alive and dispose() can be seen
  // to let it go.
  const WeakRef<Texture> texture = library->getImageTexture("bar");
  library->dispose();
  EXPECT_TRUE(texture.expired());
}

TEST_F(ArchiveTest, ComesFromTheNetworkToo) {
  const std::string description = writeJson(SmallLibrary::description(movieOf(5), 10));
  // Answers one address and fails the others. It holds description by reference, which is good for
  // as long as this test waits.
  driver.http().reply = [&](const HttpRequest& request) -> HttpStandIn::Reply {
    if (request.address != "https://art/small.zip") return HttpFailure{"Not there", 404};
    return HttpAnswer{200, zipOf({{"library.json", description}, {"small.png", atlasPng()}})};
  };
  const auto there = make<LibraryLoader>()->loadURL("https://art/small.zip");
  const auto missing = make<LibraryLoader>()->loadURL("https://art/none.zip");
  // Both loads are under way before either is awaited, so the failure of one must not disturb the
  // other.
  ASSERT_TRUE(driver.until([&] { return there->isComplete() && missing->isComplete(); }, 60));
  EXPECT_TRUE(there->isSuccessful());
  EXPECT_EQ(textOf(missing->error()), "Not there");
}

TEST_F(ArchiveTest, SaysWhatIsWrongWithIt) {
  const std::string description = writeJson(SmallLibrary::description("", 10));
  // The third case has no version and still gets as far as the atlas, so a missing version is
  // accepted while a wrong one is refused. The last shows that an empty description stops at its
  // first required field.
  const std::pair<std::vector<ZipSource>, const char*> cases[] = {
      {{{"version", "4"}, {"library.json", description}}, "Zip is version 4 but the code needs 2"},
      {{{"version", "2"}}, "library.json missing from zip 11"},
      {{{"library.json", description}}, "Expected an atlas 'small.png', but it wasn't in the zip"},
      {{{"library.json", description}, {"small.png", "no picture"}}, "No picture that can be read"},
      {{{"library.json", "{}"}}, "Required field 'frameRate' not present in {}"}};
  for (const auto& [entries, text] : cases) {
    const auto future = make<LibraryLoader>()->loadBytes(zipOf(entries));
    ASSERT_TRUE(driver.until([&] { return future->isComplete(); }, 60)) << text;
    ASSERT_TRUE(future->isFailure()) << text;
    EXPECT_EQ(textOf(future->error()), text);
  }
  const auto damaged = make<LibraryLoader>()->loadBytes({1, 2, 3});
  EXPECT_TRUE(driver.until([&] { return damaged->isFailure(); }, 60));
}

// A limit of 0 means no limit: three tasks start together. With 1 the next waits until the one
// before has ended.
TEST_F(ArchiveTest, AnExecutorStartsSoManyTasksAtATime) {
  for (const int most : {0, 1}) {
    const auto executor = make<Executor>(most);
    std::vector<Ref<FutureTask>> started;
    const auto futures = executor->submitAll(
        std::vector<Callback>(3, [&](const Ref<FutureTask>& task) { started.push_back(task); }));
    // Submitting only queues; tasks start in a later step of the driver.
    EXPECT_TRUE(started.empty());
    driver.step(3);
    ASSERT_EQ(started.size(), most == 0 ? 3 : 1);
    // Ending the first task frees its place, so with a limit of 1 the count of started tasks goes
    // from 1 to 2.
    started[0]->succeed();
    EXPECT_TRUE(futures[0]->isSuccessful());
    driver.step(3);
    ASSERT_EQ(started.size(), most == 0 ? 3 : 2);

    bool terminated = false;
    executor->terminated.connect([&] { terminated = true; });
    // Gives back the tasks that had not started, with a limit of 1 just the third, and cancels
    // their futures. Those already running go on.
    EXPECT_EQ(executor->shutdownNow().size(), most == 0 ? 0 : 1);
    EXPECT_EQ(futures[2]->isCancelled(), most == 1);
    EXPECT_THROW(executor->submit([] {}), Error);
    // The executor has terminated only when the last running task has ended, and a failure is an
    // end too. Two are left without a limit, one with it.
    for (std::size_t i = 1; i < started.size(); ++i) {
      EXPECT_FALSE(terminated);
      started[i]->fail("no");
    }
    EXPECT_TRUE(terminated);
  }
}

TEST_F(ArchiveTest, ATaskEndsOnce) {
  const auto executor = make<Executor>();
  int completed = 0;
  executor->completed.connect([&] { ++completed; });
  // Thrown before the task has reported anything, so the error becomes its result.
  const auto threw = executor->submit([](const Ref<FutureTask>&) { throw Error("early"); });
  // This one has already succeeded when it throws. The result stands, completed is not told a
  // third time, and the late error goes to the driver's list.
  const auto both = executor->submit([](const Callback& succeed, const Callback&) {
    succeed(Ref<Object>());
    throw Error("late");
  });
  driver.step(5);
  EXPECT_EQ(textOf(threw->error()), "early");
  EXPECT_TRUE(both->isSuccessful());
  EXPECT_EQ(completed, 2);
  ASSERT_EQ(driver.errors().size(), 1);
  EXPECT_EQ(driver.errors()[0].message, "late");
}

TEST(MoviePlayer, AdvancesTheOutermostMoviesBelowAContainer) {
  const SmallLibrary library(movieOf(9));
  const auto root = make<Container>(), left = make<Container>(), right = make<Container>();
  const auto player = make<MoviePlayer>(root);
  // The inner movie is an added child, not a layer, so neither the player nor the outer movie
  // moves it on.
  const auto movie = library->createMovie("movie"), inside = library->createMovie("movie");
  movie->addChild(inside);
  left->addChild(movie);
  for (const auto& place : {left, right}) root->addChild(place);
  player->advanceTime(0.1);
  EXPECT_EQ(movie->frame(), 1);
  EXPECT_EQ(inside->frame(), 0);
  // Adding it here takes it out of left. One step of 0.1 must still advance it by one frame, not
  // two.
  right->addChild(movie);
  player->advanceTime(0.1);
  EXPECT_EQ(movie->frame(), 2);  // listed once
  // The movie keeps its parent and only that parent leaves the root, which is enough to stop it.
  root->removeChild(right.get());
  player->advanceTime(0.1);
  EXPECT_EQ(movie->frame(), 2);
  // Put back first, so that what stops the movie now is dispose() and not its absence.
  root->addChild(right);
  player->dispose();
  player->advanceTime(0.1);
  EXPECT_EQ(movie->frame(), 2);
}
