/*
 * Builds a friend's row from the box art, the numbered portrait and two texts, looking the friend
 * up by id at build time.
 */
#include "cloud/dialogs/OneFriendView.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "cloud/dialogs/Portrait.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"

namespace {
// Design units.
constexpr Point PORTRAIT{64, 24}, NAME{196, 44}, LEVEL{760, 48};
constexpr int NAME_WIDTH = 320, NAME_LETTERS = 9;
constexpr Portrait::Look LOOK{.size = 101, .frameScale = 0.8, .badgeScale = 0.875};
constexpr Colour NAME_COLOUR = 0xFFE27A;
}  // namespace

void OneFriendView::build() {
  createContent();
  content->addChild(ImageUtil::createStaticMovie("UserBoxLbMc", app()->menuAnimLib));
  const auto person = cloud()->getFriendDataByFriendFBID(friendId_);  // none after a progress reset
  // Without a person the default avatar stands in, so the portrait and its number are shown in
  // either case.
  const auto portrait = Portrait::create({person ? ImageUtil::createTextureFromBitmap(person->bitmap.get())
                                                 : ImageUtil::getTexture(commonAtlas(), "avatar")},
                                         number_, LOOK);
  portrait->setPosition(adaptSize(PORTRAIT.x), adaptSize(PORTRAIT.y));
  content->addChild(portrait);
  // A friend without data gets no name and no level; the row ends with the box and the portrait.
  if (!person) return;
  content->addChild(TextUtil::createTxt(NAME.x, NAME.y, TextUtil::getCutText(person->name, NAME_LETTERS),
                                        TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_56, Align::left, NAME_WIDTH,
                                        NAME_COLOUR));
  // The level being played is the one after the last finished: a maxDoneLevel of 41 reads "level
  // 42".
  content->addChild(TextUtil::createTxt(LEVEL.x, LEVEL.y, "level " + std::to_string(person->maxDoneLevel + 1),
                                        TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_48, Align::right, -1,
                                        0xFFFFFF));
}
