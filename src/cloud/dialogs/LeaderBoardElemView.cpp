/*
 * Draws one cell of the leaderboard: a person with portrait, name and score, or the button that
 * invites friends when the account is connected and connects it when not. A tap on connect starts
 * a LeaderBoardConnect, which calls createButton() again when the account may have changed, so the
 * button can turn into the other kind in place. The movie behind the button runs on the main
 * clock, and releaseButton() has to take it off before a new one is made or the cell goes.
 */
#include "cloud/dialogs/LeaderBoardElemView.h"

#include "animation/Movie.h"
#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "cloud/dialogs/LeaderBoardConnect.h"
#include "cloud/dialogs/Portrait.h"
#include "cloud/social/FacebookConManager.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/TextUtil.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoDisplaysButton.h"

namespace {
// Design units.
constexpr Point PORTRAIT{47, 14};
constexpr int PICTURE = 120, BAND_WIDTH = 193, BAND_HEIGHT = 40, BAND_Y = 134;
constexpr int NAME_Y = 132, NAME_LETTERS = 10, TEXT_SIZE = 36, SCORE_Y = 170, TEXT_WIDTH = 180;
constexpr Colour WHITE = 0xFFFFFF;
}  // namespace

void LeaderBoardElemView::build() {
  createContent();
  data_.isFacebookBtn ? createButton() : createPerson();
}

void LeaderBoardElemView::createPerson() {
  content->addChild(ImageUtil::createStaticMovie("UserBox_bg", app()->menuAnimLib, std::nullopt, true));
  // The portrait gets the stock avatar and, only while the account is connected, the person's own
  // picture as well.
  const auto portrait = Portrait::create({ImageUtil::getTexture(app()->menuAtlas, "avatar"),
                                          cloud()->isFacebookConnected() ? data_.bitmapTexture : nullptr},
                                         data_.number, {PICTURE, 1, 1, data_.isYouIcon});
  portrait->setPosition(adaptSize(PORTRAIT.x), adaptSize(PORTRAIT.y));
  content->addChild(portrait);
  content->addChild(ImageUtil::createSquare(data_.isYouIcon ? "UserBox_e4" : "UserBox_e4_2",
                                            (WIDTH - BAND_WIDTH) / 2, BAND_Y, BAND_WIDTH, BAND_HEIGHT, true,
                                            app()->menuAtlas));
  content->addChild(TextUtil::createTxt(WIDTH / 2, NAME_Y, TextUtil::getCutText(data_.nameUser, NAME_LETTERS),
                                        TextUtil::VIVAVIZER_COMMON, TEXT_SIZE, Align::center, TEXT_WIDTH,
                                        WHITE));
  content->addChild(TextUtil::createTxt(WIDTH / 2, SCORE_Y, std::to_string(data_.scoreUser),
                                        TextUtil::VIVAVIZER_COMMON_DIGIT, TextUtil::TXT_52, Align::center,
                                        TEXT_WIDTH, WHITE));
}

void LeaderBoardElemView::createButton() {
  // On the first call there is nothing to release. On later ones connect_ is left alone, since the
  // call comes from it.
  releaseButton();
  // Asked anew on each call, because the art, the label and the handler all follow from it.
  const bool invites = cloud()->isFacebookConnected();
  buttonMovie_ = ImageUtil::createLoopPlayMovie(invites ? "liderboardImviteBox" : "liderboardFacebookBox",
                                                app()->menuAnimLib, std::nullopt, true);
  mainClock().add(buttonMovie_);
  button_ = ButtonUtil::createDisplayTextButton(
      buttonMovie_, Language::getText(invites ? Language::BTN_Invite : Language::BTN_Connect), std::nullopt,
      bind(this, invites ? &LeaderBoardElemView::onInvite : &LeaderBoardElemView::onConnect), TEXT_SIZE,
      TEXT_WIDTH);
  content->addChild(button_);
}

// Both members are emptied as they are released, so a repeated call is harmless to the movie.
// freeTouchButton() is handed null when there is no button, as in a person's cell.
void LeaderBoardElemView::releaseButton() {
  if (buttonMovie_) std::exchange(buttonMovie_, nullptr)->leaveClock();
  freeTouchButton(std::exchange(button_, nullptr));
}

void LeaderBoardElemView::onInvite() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  app()->facebookMan->inviteFacebookFriends("Leaderboard");
}

void LeaderBoardElemView::onConnect() {
  // Comes before the sound, so a refused tap plays no click here.
  if (app()->facebookMan->refuseLockedAccount()) return;
  app()->snd->playSound(SoundManager::SND_CLICK);
  // Made at the first tap and kept, so a later try starts the same one again.
  if (!connect_) connect_ = make<LeaderBoardConnect>(dialog_, bind(this, &LeaderBoardElemView::createButton));
  connect_->start();
}

void LeaderBoardElemView::destroy() {
  // Lets go of a connect that still waits for its login; one that has got further is held by its
  // own listeners.
  connect_ = nullptr;
  releaseButton();
  View::destroy();
}
