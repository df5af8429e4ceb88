/*
 * Runs saved records and the storage below them against real files in a temporary folder, and
 * against file systems that fail on purpose. The tests share one global storage(), which the
 * fixture points at a new folder before each test. Opening the storage again stands for a restart
 * of the game, so what stars() reads afterwards has come from the disk and not from a record still
 * in memory. Failures are brought in by handing storage().open() another file system. save() and
 * stars() work on the same record, "player".
 */
#include "platform/data/Record.h"

#include <SDL_stdinc.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "support/FailingFileSystem.h"
#include "support/TempFolder.h"

namespace {

namespace fs = std::filesystem;

class RecordTest : public testing::Test {
 protected:
  void SetUp() override { storage().open(folder.path()); }
  // The storage outlives the test and may still hold a failing file system or another folder. This
  // runs while `folder` still exists, as members are destroyed later.
  void TearDown() override { storage().open(folder.path()); }
  // What a new start of the game finds.
  int stars() {
    storage().open(folder.path());
    return Record::open("player")->get("stars").toInt();
  }
  void save(int stars) {
    const auto record = Record::open("player");
    record->set("stars", stars);
    // A failed ASSERT leaves only this helper; the calling test goes on.
    ASSERT_TRUE(record->flush()) << record->lastError();
  }
  std::string file(const char* ending = "") const { return folder.path() + "/player" + ending; }

  TempFolder folder;
};

TEST_F(RecordTest, KeepsEveryKindOfValue) {
  const auto record = Record::open("player");
  // While one pointer is held, a second open gives the same object and not a second state for the
  // same file.
  EXPECT_EQ(Record::open("player"), record);
  record->set("list", Value::list({1, "Їжак", Value::Date{1700000000123}, nullptr}));
  record->get("list").push(true);  // lists are shared with what was read
  // The push went through a value that was read, with no set() after it, and still has to reach
  // the file: four items and the pushed one give the size 5 below.
  ASSERT_TRUE(record->flush());
  storage().open(folder.path());
  const Value list = Record::open("player")->get("list");
  EXPECT_EQ(list.at(1).toText(), "Їжак");
  EXPECT_EQ(list.at(2).kind(), Value::Kind::date);
  EXPECT_EQ(list.at(2).toNumber(), 1700000000123);
  EXPECT_EQ(list.size(), 5);
}

TEST_F(RecordTest, AfterAnyFailedCallTheOldOrTheNewStateOpens) {
  using Fault = FailingFileSystem::Fault;
  for (const Fault fault : {Fault::once, Fault::killed}) {
    bool hasFailed = true;
    // Fails the first call to the file system, then the second, and so on. The loop ends with the
    // first round in which the fault was never reached, so no step of saving is left out and their
    // number need not be known.
    for (int call = 1; hasFailed; ++call) {
      SCOPED_TRACE("call " + std::to_string(call) + (fault == Fault::once ? " fails" : " is the last"));
      storage().open(folder.path());
      save(1);
      // The second save leaves 1 as the state before. Falling back that far would show as found ==
      // 1 and fail the test.
      save(2);

      auto failing = std::make_unique<FailingFileSystem>(call, fault);
      const FailingFileSystem& files = *failing;
      storage().open(folder.path(), std::move(failing));
      const auto record = Record::open("player");
      record->set("stars", 3);
      const bool isSaved = record->flush();
      // Exactly one of the two holds: the flush succeeded, or there is an error text.
      EXPECT_NE(isSaved, !record->lastError().empty());
      EXPECT_TRUE(fault == Fault::killed || !fs::exists(file(".tmp")))
          << "it takes the room of other records";
      // A call that fails once must not keep the next attempt from saving, unless the record could
      // not be read in the first place.
      const bool isSavedLater = fault == Fault::once && record->flush();
      // Asked before stars(), which opens the storage anew and may let go of the file system
      // behind this reference.
      hasFailed = files.hasFailed();

      const int found = stars();
      EXPECT_TRUE(found == 2 || found == 3) << found;
      // A failed flush may still have brought 3 to the disk, but once either flush has reported
      // success, finding 2 is an error.
      EXPECT_TRUE(found == 3 || !(isSaved || isSavedLater));
      save(4);
      EXPECT_EQ(stars(), 4);
      // Ends the test if the fault is met in every round, which would otherwise go on for ever.
      ASSERT_LT(call, 50);
    }
  }
}

// A purchase that could not be saved is taken back: the next save must not take the file for unchanged.
TEST_F(RecordTest, GoingBackAfterAFailureIsSavedToo) {
  bool hasFailed = true;
  for (int call = 1; hasFailed; ++call) {
    // The storage is back on real files here: SetUp() opened it for the first round and stars()
    // for the later ones.
    save(2);
    auto failing = std::make_unique<FailingFileSystem>(call, FailingFileSystem::Fault::once);
    const FailingFileSystem& files = *failing;
    storage().open(folder.path(), std::move(failing));
    const auto record = Record::open("player");
    record->set("stars", 3);
    record->flush();
    // The disk may hold 2 or 3 by now, depending on the step that failed. Comparing with the 2
    // that was read at the start would skip a write that is needed.
    record->set("stars", 2);
    const bool isSaved = record->flush();
    hasFailed = files.hasFailed();
    const int found = stars();
    // If the fault strikes only in the second flush, 3 may stay on the disk; that is allowed as
    // long as the flush said so.
    EXPECT_TRUE(found == 2 || !isSaved) << "call " << call;
  }
}

TEST_F(RecordTest, ADamagedFileGivesTheStateBefore) {
  save(1);
  save(2);
  std::ifstream in(file(), std::ios::binary);
  const std::string sound{std::istreambuf_iterator<char>(in), {}};
  // The first half of the rounds flips one bit in each byte in turn, the second cuts the file to
  // each length from 0 to one byte short of the whole.
  for (std::size_t i = 0; i < 2 * sound.size(); ++i) {
    std::string damaged = sound;
    if (i < sound.size())
      damaged[i] = static_cast<char>(damaged[i] ^ 4);
    else
      damaged.resize(i - sound.size());
    std::ofstream(file(), std::ios::binary) << damaged;
    // Removed each time, so that the check below proves this round's damage was noticed and not an
    // earlier one's.
    fs::remove(file(".bad"));
    ASSERT_EQ(stars(), 1) << i;
    ASSERT_TRUE(fs::exists(file(".bad")));
  }
  save(1);  // not the same as "nothing to do": the file itself is gone
  EXPECT_TRUE(fs::exists(file()));
}

TEST_F(RecordTest, LeavesTheFileOfALaterVersionAlone) {
  // The length is given because the text holds zero bytes, at which a plain character pointer
  // would end.
  const std::string later("RCRD\x74\xF5\x11\x8D\x02\0\0\0more", 16);
  std::ofstream(file(), std::ios::binary) << later;
  const auto record = Record::open("player");
  record->set("stars", 1);
  // The flush has to refuse, since writing would destroy data that this program cannot read. The
  // comparison at the end shows that not a byte has changed.
  EXPECT_FALSE(record->flush());
  EXPECT_THAT(record->lastError(), testing::HasSubstr("later version"));
  std::ifstream in(file(), std::ios::binary);
  EXPECT_EQ(std::string(std::istreambuf_iterator<char>(in), {}), later);
}

TEST_F(RecordTest, StorageTakesOnlyPlainNames) {
  const Bytes bytes{1, 2, 3};
  for (const char* name : {"", ".", "..", ".created", "a/b", "/etc/passwd", "a\\b", "a..b", "a\nb"}) {
    SCOPED_TRACE(name);
    EXPECT_FALSE(storage().write(name, bytes));
    EXPECT_FALSE(storage().exists(name));
    EXPECT_FALSE(storage().read(name));
    EXPECT_FALSE(storage().remove(name));
    // Opening a record by such a name still gives an object to work with; the refusal shows when
    // it is flushed.
    EXPECT_FALSE(Record::open(name)->flush());
  }
  EXPECT_TRUE(storage().write("promo_1.png", bytes));
  EXPECT_EQ(storage().read("promo_1.png"), bytes);
  EXPECT_TRUE(storage().modified("promo_1.png"));
  EXPECT_TRUE(storage().remove("promo_1.png"));
  EXPECT_FALSE(storage().exists("promo_1.png"));

  // The remove above has emptied the folder, so anything found in it afterwards was left by this
  // failed write.
  storage().open(folder.path(), std::make_unique<FailingFileSystem>(1, FailingFileSystem::Fault::once));
  EXPECT_FALSE(storage().write("promo_1.png", bytes));
  EXPECT_TRUE(fs::is_empty(folder.path())) << "half a file is left";
}

TEST_F(RecordTest, StorageRemembersWhenItsFolderWasMade) {
  EXPECT_FALSE(storage().created());  // somebody else made this one
  storage().open(folder.path() + "/own");
  const auto created = storage().created();
  ASSERT_TRUE(created);
  // The folder exists by now, so the time has to be the remembered one and not that of this second
  // opening.
  storage().open(folder.path() + "/own");
  EXPECT_EQ(storage().created(), created);
}

TEST_F(RecordTest, AFailureIsOnTheTerminalOnceWithItsFileAndCause) {
  const bool isFull = true;
  storage().open(folder.path(), std::make_unique<FullDisk>(isFull));
  testing::internal::CaptureStderr();
  Record::open("player")->flush();
  Record::open("player")->flush();
  // Both flushes fail for the same cause. The whole output is compared, so a second line would
  // fail the test.
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "Could not save " + file() + ": disk full\n");
}

TEST_F(RecordTest, ARetryLeavesARecordAloneThatHasNotFailed) {
  save(1);
  // Changed but never flushed, so there is no failure to retry. If the retry wrote it all the
  // same, stars() would find 2.
  Record::open("player")->set("stars", 2);
  Record::retryFailedFlushes();
  EXPECT_EQ(stars(), 1);
}

TEST_F(RecordTest, ADamagedFileIsNamedOnTheTerminal) {
  std::ofstream(file()) << "half a rec";
  testing::internal::CaptureStderr();
  stars();
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "A saved record is damaged: " + file() + "\n");
}

// In a process of its own, which may change its environment and working folder.
TEST_F(RecordTest, WithoutAFolderOfTheSystemNothingIsSavedElsewhere) {
  // /dev/null is no folder, so nothing can be made below it. The working folder is the temporary
  // one, where a file saved by a relative path would be seen. The result of flush() becomes the
  // exit code, so 0 means that it returned false; _Exit skips the destructors of static objects
  // and the exit handlers.
  const auto saveWithoutHome = [this] {
    fs::current_path(folder.path());
    SDL_setenv("XDG_DATA_HOME", "/dev/null/data", 1);
    storage().open("");
    std::_Exit(Record::open("player")->flush());
  };
  EXPECT_EXIT(saveWithoutHome(), testing::ExitedWithCode(0), "no place for saved files");
  EXPECT_TRUE(fs::is_empty(folder.path()));
}

}  // namespace
