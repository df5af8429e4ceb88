/*
 * Checks what lies over the map: the picture promoting another game, the buttons to the settings
 * and the main menu, and the icon of the offers. The first fixture prepares the promotion before
 * it enters the map, then taps at places given in design units and looks at the opened addresses,
 * dialogs and screens. The second runs on several window sizes, scrolls to the last level and
 * compares the icon's bounds with the place of every level.
 */
#include "MapTest.h"
#include "animation/StaticMovie.h"
#include "app/Banner.h"
#include "map/MainMenu.h"
#include "platform/data/Json.h"
#include "platform/display/Image.h"
#include "platform/display/Texture.h"
#include "services/KVMobileUtils.h"
#include "shop/settings/SettingsDialog.h"
#include "support/AllServices.h"
#include "support/Pictures.h"
#include "support/TempFolder.h"

namespace {

using testing::HasSubstr;

// A phone with a banner, on which another game is promoted.
class MapControlsTest : public MapTest {
 protected:
  // The width also serves as the picture's mark, since promo() finds it among the map's images by
  // its texture width.
  static constexpr int PROMO_WIDTH = 62, PROMO_HEIGHT = 31;  // pixels

  MapControlsTest() : MapTest(640, 1136, 326) {}
  void SetUp() override {
    begin(24);
    data()->setNextPushNotShown(1e15);
    // Four bytes a pixel make 7688 bytes. The file and the config naming the game are both in
    // place before the map is entered.
    writePng({PROMO_WIDTH, PROMO_HEIGHT, std::vector<std::uint8_t>(PROMO_WIDTH * PROMO_HEIGHT * 4, 200)},
             storage().folder() + "/promo_other.png");
    KVMobileUtils::setRemoteConfig(parseJson(R"({"promoGames": ["other"], "promoIDs": ["id.other"]})"));
    driver.step(5);
    enter();
    finishOpening();
    closeDialogs();
  }
  // Looks the image up anew at each call and gives null if none has that width, hence the
  // assertion before the first use.
  static Ref<Image> promo() {
    for (const auto& image : all<Image>(*map()->content))
      if (image->texture() && image->texture()->width() == PROMO_WIDTH) return image;
    return nullptr;
  }
  // In design units from the lower left corner.
  void tapAt(double x, double above) {
    // Stage coordinates grow downwards, so the height is taken off the stage's lower edge, and the
    // banner's height with it: 0 above means the banner's upper edge.
    const Point place = map()->content->localToStage(
        {DeviceAdapt::adaptSize(x), Main::stageHeight - bannerHeight() - DeviceAdapt::adaptSize(above)});
    driver.tap(place.x, place.y);
  }

  AllServices services{*this};
};

TEST_F(MapControlsTest, AnotherGamesPictureLeadsToItsPageInTheStore) {
  ASSERT_TRUE(promo());
  Pictures::take(driver, "map_promotion");
  // The picture's middle is near (1266, 127). These points lie 200 to either side and 105 above
  // and below it, just outside; the two taps further down lie 180 and 85 off, just inside opposite
  // corners.
  for (const Point beside : {Point{1066, 127}, {1466, 127}, {1266, 232}, {1266, 22}})
    tapAt(beside.x, beside.y);
  EXPECT_THAT(services.addresses->opened, IsEmpty());
  // A tap beside the picture may have hit a level, whose dialog would then lie over the map.
  closeDialogs();
  tapAt(1086, 212);
  tapAt(1446, 42);
  EXPECT_THAT(services.addresses->opened, ElementsAre(HasSubstr("id.other"), HasSubstr("id.other")));
  EXPECT_EQ(services.analytics->parameters["newCrossPromoClicked"]["maxDonelevel"].toInt(), 24);
}

TEST_F(MapControlsTest, TheyTakeTheBannersPlaceAfterAPurchase) {
  // Read while the banner is still there, as the picture is expected to sink by just this height.
  const int banner = bannerHeight();
  ASSERT_GT(banner, 0);
  const auto promoY = [] { return Node::convert({}, promo()->parent(), map()->content.get()).y; };
  const double before = promoY();
  game()->isBottomAds = false;
  map()->onAnyBuyHandler();
  EXPECT_NEAR(promoY() - before, banner, 1);

  tapAt(290, 100);
  EXPECT_TRUE(screen()->isHaveDialog<SettingsDialog>());
  closeDialogs();
  tapAt(100, 100);
  EXPECT_TRUE(driver.until([] { return std::dynamic_pointer_cast<MainMenu>(screen()) != nullptr; }));
}

class MapEndTest : public MapTest, public testing::WithParamInterface<std::pair<int, int>> {
 protected:
  MapEndTest() : MapTest(GetParam().first, GetParam().second) {}
};

// Further down the player scrolls a level out from under the icon; here the map goes no further.
TEST_P(MapEndTest, TheOffersIconCoversNoLevelAndNoMarker) {
  begin(AppData::LEVEL_COUNT);
  enter();
  finishOpening();
  // The road climbs towards lower scroll positions, so this is its upper end, where level 280
  // stands.
  scroller()->setVerticalScrollPosition(scroller()->lowestVertical());
  Pictures::take(driver, "map_end_" + std::to_string(GetParam().second));
  Rect offers;
  for (const auto& art : all<StaticMovie>(*map()->content))
    if (art->name() == "sale_iconBg" || art->name() == "L_OIcon")
      unite(offers, art->getBounds(map()->content.get()));
  // Without this an empty rectangle could let the comparisons below pass although no icon was
  // found.
  ASSERT_FALSE(offers.isEmpty());

  ASSERT_THAT(player(), ElementsAre(AppData::LEVEL_COUNT));
  const auto last = icon(AppData::LEVEL_COUNT);
  // Taken in the icon's own coordinates and laid around the place of each level in turn, so every
  // level is checked as if the marker stood on it.
  const Rect marked = last->getBounds(last.get());  // a disc with the marker on it
  for (int level = 1; level <= AppData::LEVEL_COUNT; ++level) {
    const Point place = Node::convert({}, icon(level).get(), map()->content.get());
    // Being left of, right of or below the offers is enough; a level above them would count as
    // covered.
    EXPECT_TRUE(place.x + marked.right() < offers.left || place.x + marked.left > offers.right() ||
                place.y + marked.top > offers.bottom())
        << level;
  }
}

// The heights differ because they name the pictures.
INSTANTIATE_TEST_SUITE_P(Screens, MapEndTest,
                         testing::Values(std::pair{450, 800}, std::pair{1280, 720}, std::pair{1080, 2520}));

}  // namespace
