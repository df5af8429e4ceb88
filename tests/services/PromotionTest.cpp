/*
 * Checks the promotion of other games: which pictures are requested and kept, which image and
 * store address belong together, and how the fullscreen picture behaves over the game. promote()
 * delivers a configuration without any ad network, so a fullscreen request can be met by a
 * promotion picture alone. Requests are compared by file name, with the server's address cut off.
 */
#include "ServicesTest.h"
#include "platform/display/Texture.h"
#include "support/TempFolder.h"

namespace {

class PromotionTest : public ServicesTest {
 protected:
  void SetUp() override {
    start();
    serve(picture());
  }
  // The files that were asked for.
  std::vector<std::string> promote(const std::string& games, const std::string& ids = "[]") {
    configure(R"({"promoGames": )" + games + R"(, "promoIDs": )" + ids +
              R"(, "fsAds": {"gameover": {"interval": 0, "networks": [[]]}}})");
    auto addresses = takeRequests();
    for (std::string& address : addresses) address.erase(0, std::string("https://files.example/").size());
    return addresses;
  }
  // Reads the answer without stepping the driver, so an answer counts only if it is given within
  // the call.
  bool showsFullScreen() {
    bool answer = false;
    KV::showFullscreenAd("gameover", [&](bool wasShown) { answer = wasShown; });
    return answer;
  }
  std::vector<std::string>& opened = all.addresses->opened;
};

TEST_F(PromotionTest, PicturesAreFetchedOnceAndKeptForAWeek) {
  // A name listed twice is requested once, and each game needs two files: a fullscreen picture and
  // a small one.
  EXPECT_THAT(promote(R"(["a", "a", "b"])"),
              ElementsAre("a_phone_portrait.jpg", "b_phone_portrait.jpg", "a.png", "b.png"));
  // Eight days are past the week and six are not. Even so nothing is requested until the restart,
  // and then just the small picture.
  setAge("promo_a.png", 8);
  setAge("promo_a_fs.png", 6);
  EXPECT_THAT(promote(R"(["a"])"), IsEmpty());
  startAgain();
  EXPECT_THAT(promote(R"(["a"])"), ElementsAre("a.png"));
  EXPECT_TRUE(showsFullScreen()) << "from the file";
}

TEST_F(PromotionTest, AShippedImageServesUntilThereIsAStoredOne) {
  const TempFolder folder;
  std::filesystem::create_directory(folder.path() + "/assets");
  writePng({1, 1, {0, 0, 0, 255}}, folder.path() + "/assets/a.png");
  const std::string own = installed::folder();
  installed::setFolder(folder.path());
  EXPECT_THAT(promote(R"(["a"])"), ElementsAre("a_phone_portrait.jpg"));
  // Put back before the image is read, so the texture must have been loaded during promote(). Its
  // width of 1 is that of the file written above.
  installed::setFolder(own);
  EXPECT_THAT(KV::getPromoImage(), Pointee(Property(&Texture::width, 1)));
}

TEST_F(PromotionTest, NamesStayInTheirFolderAndIdsAtTheirPlaces) {
  // Before any configuration there is nothing to open, and the single address expected below shows
  // that this call did nothing.
  KV::showPromoGame();
  // The path, the empty name and the null are dropped, but the ids are not moved up: the game at
  // the fourth place keeps the fourth id. Special characters are escaped in both addresses, while
  // analytics receives the plain name.
  EXPECT_THAT(promote(R"(["../x", "", null, "my game?"])", R"(["1", "2", "3", "a.b&c=d"])"),
              ElementsAre("my%20game%3F_phone_portrait.jpg", "my%20game%3F.png"));
  for (int i = 0; i < 10; ++i) EXPECT_TRUE(KV::getPromoImage());
  KV::showPromoGame();
  EXPECT_THAT(opened, ElementsAre("market://details?id=a.b%26c%3Dd"));
  EXPECT_EQ(all.analytics->parameters["promoImageClicked"].text("game"), "my game?");
}

TEST_F(PromotionTest, AnErrorPageIsNeitherShownNorKept) {
  serve("<html>Sorry</html>");
  promote(R"(["a"])");
  EXPECT_FALSE(KV::getPromoImage());
  EXPECT_FALSE(showsFullScreen());
  EXPECT_THAT(all.analytics->events, ElementsAre("fsAdXPNotShown", "fsAdNonAvailable"));
  // Both files are requested again, so the page was not stored as if it were a picture.
  EXPECT_THAT(promote(R"(["a"])"), SizeIs(2));
}

TEST_F(PromotionTest, TheFullScreenPictureTakesTheBannersPlaceUntilItIsTapped) {
  promote(R"(["a"])", R"(["id.a"])");
  KV::showNativeBannerAd({0, 910, 540, 50});
  ASSERT_TRUE(showsFullScreen());
  driver.step();
  // Asking again while the picture is up succeeds but must not lay a second one over it.
  ASSERT_TRUE(showsFullScreen());
  EXPECT_FALSE(all.advertising->banner);
  EXPECT_EQ(program().overlay().childCount(), 1);
  EXPECT_EQ(program().overlay().childAt(0)->getBounds(&program().overlay()), (Rect{0, 0, 540, 960}));
  // A tap in this corner closes the picture without opening the store, and the banner returns.
  driver.tap(25, 25);
  EXPECT_THAT(opened, IsEmpty());
  EXPECT_EQ(program().overlay().childCount(), 0);
  EXPECT_EQ(all.advertising->banner, Advertising::Edge::bottom);

  ASSERT_TRUE(showsFullScreen());
  // Switched off while the picture covers it, the banner must not come back when the picture
  // closes.
  KV::disableBannerAds();
  driver.tap(300, 500);
  EXPECT_THAT(opened, ElementsAre("market://details?id=id.a"));
  EXPECT_FALSE(all.advertising->banner);

  promote(R"(["a"])");
  ASSERT_TRUE(showsFullScreen());
  driver.tap(300, 500);
  EXPECT_THAT(opened, SizeIs(1)) << "without an id a tap only closes it";
  EXPECT_EQ(program().overlay().childCount(), 0);
}

}  // namespace
