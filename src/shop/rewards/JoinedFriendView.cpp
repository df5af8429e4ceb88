/*
 * Draws one row of the list of joined friends from a backend record. The record supplies the name
 * and level, while the photo comes from the friend data that the cloud already holds under the
 * same Facebook id. Missing text fields become empty strings, so an incomplete record still gives
 * a row.
 */
#include "shop/rewards/JoinedFriendView.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "basics/DeviceAdapt.h"
#include "cloud/VornCloud.h"
#include "cloud/dialogs/Portrait.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"

namespace {

// Design units.
constexpr Point PICTURE{46, 26}, NAME{176, 48}, LEVEL{756, 46};
constexpr Portrait::Look PORTRAIT{.size = 101, .frameScale = 0.8, .badgeScale = 0.875};
constexpr int NAME_SIZE = 48, NAME_WIDTH = 340, LEVEL_SIZE = 52, LEVEL_WIDTH = 220;
constexpr int NAME_LETTERS = 12;

}  // namespace

void JoinedFriendView::build() {
  const auto app = Application::instance();
  addChild(ImageUtil::createStaticMovie("UserBoxLbMc", app->menuAnimLib));

  const auto known = VornCloud::instance()->getFriendDataByFriendFBID(player_["fbId"].toText().value_or(""));
  // A friend the cloud does not know has no photo; the portrait then gets a null texture next to
  // the stock avatar.
  const auto photo = known ? ImageUtil::createTextureFromBitmap(known->bitmap.get()) : nullptr;
  addChild(Portrait::create({app->menuAtlas->texture("avatar"), photo}, indx_, PORTRAIT))
      ->setPosition(DeviceAdapt::adaptSize(PICTURE.x), DeviceAdapt::adaptSize(PICTURE.y));

  const std::string name = TextUtil::getCutText(player_.text("name").value_or(""), NAME_LETTERS);
  addChild(TextUtil::createTxt(NAME.x, NAME.y, name, TextUtil::VIVAVIZER_COMMON, NAME_SIZE, Align::left,
                               NAME_WIDTH, 0xFFFFFF));
  // One is added because the record holds the last level done, and the row shows the one being
  // played: 41 done reads as level 42.
  const std::string level =
      Language::getText(Language::TXT_Level) + " " + std::to_string(player_["maxDoneLevel"].toInt() + 1L);
  addChild(TextUtil::createTxt(LEVEL.x, LEVEL.y, level, TextUtil::VIVAVIZER_COMMON, LEVEL_SIZE, Align::right,
                               LEVEL_WIDTH, GamePlayConfig::TITLE_ORANGE_TEXT_COLOR));
}
