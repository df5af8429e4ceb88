/*
 * Checks when a newer level list is downloaded, stored and handed to the game. An announced
 * levelsVersion is compared with ten times the build number and with the version saved beside the
 * stored file, whose age also limits how often a download may start. The tests announce versions,
 * change the age of the file and restart, then look at the requests sent and at what KV returns.
 */
#include "ServicesTest.h"
#include "support/FailingFileSystem.h"

namespace {

class DownloadsTest : public ServicesTest {
 protected:
  // How many requests the announcement caused.
  std::size_t announce(int version, const std::string& list) {
    // The answer is put in place first, because the configuration can start the download at once.
    serve(list);
    KV::setRemoteConfig(Value::object({{"levelsVersion", version}}));
    return takeRequests().size();
  }
  static std::string stored() {
    return std::string(asText(KV::getCachedFile("levels.xml").value_or(Bytes())));
  }
};

// Build 102 carries list 1020, so 1021 is the first that counts. A stored list younger than a day
// blocks any download, and an older one still needs a higher version: after 1.1 days 1021 is
// refused and 1022 fetched. Reading the list clears the sign that an update is available.
TEST_F(DownloadsTest, OnlyANewerListIsFetchedAndAtMostOneADay) {
  start();
  EXPECT_EQ(announce(1020, "<same/>"), 0u);
  EXPECT_EQ(announce(1021, "<first/>"), 1u);
  EXPECT_TRUE(KV::updatedLevelsAvailable());
  EXPECT_EQ(KV::getLevelsXML()->root().name(), "first");
  EXPECT_FALSE(KV::updatedLevelsAvailable());
  setAge("levels.xml", 0.9);
  EXPECT_EQ(announce(1022, "<second/>"), 0u);
  setAge("levels.xml", 1.1);
  EXPECT_EQ(announce(1021, "<second/>"), 0u);
  EXPECT_EQ(announce(1022, "<second/>"), 1u);
  startAgain();
  EXPECT_EQ(KV::getLevelsXML()->root().name(), "second");
  EXPECT_EQ(saved("levelsversion").toInt(), 1022);
}

TEST_F(DownloadsTest, AListCountsOnlyWhileItIsNewerThanTheOneInTheGame) {
  start();
  announce(1030, "<downloaded/>");
  setAge("levels.xml", 2);
  // The stored list 1030 is newer than 1020 but not than 1030 or 1040, so it is played by build
  // 102 alone.
  for (const auto& [build, isPlayed] : {std::pair{"102", true}, {"103", false}, {"104", false}}) {
    driver.restart();
    start(std::string(R"({"version": )") + build + "}");
    EXPECT_EQ(KV::getLevelsXML().has_value(), isPlayed) << build;
  }
  // Build 104 from the last round is still running, so the version to beat is 1040.
  for (const int older : {1031, 1040}) EXPECT_EQ(announce(older, "<older/>"), 0u);
  EXPECT_EQ(announce(1041, "<newer/>"), 1u);
  EXPECT_EQ(KV::getLevelsXML()->root().name(), "newer");

  // Removes the saved version but leaves the file, which must then be ignored.
  Record::open("kvdata_quenzel3")->clear();
  Record::open("kvdata_quenzel3")->flush();
  startAgain();
  EXPECT_FALSE(KV::getLevelsXML()) << "nothing tells how old it is";
}

// {server} in the address is replaced by serverid if the build has one, else by the game's id.
TEST_F(DownloadsTest, TheServerIsChosenByItsIdOrElseByTheGame) {
  for (const auto& [build, host] : {std::pair{"{}", "quenzel3"}, {R"({"serverid": "files7"})", "files7"}}) {
    driver.restart();
    start(build);
    changeSetting("staticsAddress", "https://{server}.example");
    configure(R"({"levelsVersion": 1021})");
    EXPECT_THAT(takeRequests(), ElementsAre(std::string("https://") + host + ".example/levels.xml"));
  }
}

TEST_F(DownloadsTest, ABrokenOrUnwrittenListLeavesTheOldOneAndIsFetchedAgain) {
  bool isFull = false;
  // The disk looks at isFull through the test, so it can fill up and recover without a restart.
  storage().open(std::string(storage().folder()), std::make_unique<FullDisk>(isFull));
  start();
  announce(1021, "<old/>");
  // Reading the list clears the update sign, so the check below speaks for the two failed attempts
  // only.
  KV::getLevelsXML();
  setAge("levels.xml", 2);
  announce(1022, "<new><level");
  isFull = true;
  announce(1022, "<new/>");
  EXPECT_EQ(stored(), "<old/>");
  EXPECT_EQ(saved("levelsversion").toInt(), 1021);
  EXPECT_FALSE(KV::updatedLevelsAvailable());
  isFull = false;
  announce(1022, "<new/>");
  EXPECT_EQ(stored(), "<new/>");
}

TEST_F(DownloadsTest, AListIsNeverSavedUnderTheVersionOfALaterOne) {
  start();
  int asked = 0;
  driver.http().reply = [&](const HttpRequest&) {
    return HttpStandIn::json("<old/>", ++asked == 1 ? 200 : 503);
  };
  // Both versions are announced before the driver steps, so the first list arrives when 1022 is
  // already the latest known. It must be saved as 1021, or the real 1022 would never be fetched.
  configure(R"({"levelsVersion": 1021})");
  configure(R"({"levelsVersion": 1022})");
  driver.step();
  EXPECT_EQ(saved("levelsversion").toInt(), 1021);
}

}  // namespace
