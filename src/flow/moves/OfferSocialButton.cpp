#include "flow/moves/OfferSocialButton.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/Screen.h"
#include "cloud/VornCloud.h"
#include "cloud/social/FacebookConManager.h"
#include "flow/PreDefeatDialog.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoDisplaysButton.h"
#include "ui/dialogs/FBSuccConnPopUpDialog.h"
#include "ui/faces/FB_ConnectButton.h"
#include "ui/faces/FB_InviteButton.h"

void OfferSocialButton::build() {
  createContent();
  show(cloud()->isFacebookConnected());
}

void OfferSocialButton::show(bool invites) {
  const bool hasReward = invites || !cloud()->isGettedFbReward();
  const auto back = ImageUtil::createStaticMovie(hasReward ? "fb_btn_opt_static" : "fb_btn_prdef_stat",
                                                 app()->menuAnimLib, std::nullopt, true);
  const auto button = ButtonUtil::createDisplayObjectsButton(
      back, invites ? make<FB_InviteButton>()->content : make<FB_ConnectButton>()->content, std::nullopt,
      bind(this, invites ? &OfferSocialButton::onInvite : &OfferSocialButton::onConnect));
  button->alignPivot();
  if (const auto old = content->childAt(0)) old->dispose();
  content->addChild(button);
}

void OfferSocialButton::onInvite() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  app()->facebookMan->inviteFacebookFriends("Predefeat");
}

void OfferSocialButton::onConnect() {
  const auto offer = offer_.lock();
  if (!offer->isAllEnabled() || offer->refusesLockedAccount()) return;
  const auto manager = app()->facebookMan;
  if (manager->tryConnectDisconnect("preDefeat") == "connect") wait_ = app()->gameBlocker->createBlock();
  EventSender::addLis(manager->EVENT_UPDATE, bind(this, &OfferSocialButton::onStatus));
}

// A slow login may end while a purchase waits: that one keeps its overlay, and the gate stays closed.
void OfferSocialButton::onStatus(Object*, const std::string& status) {
  using Status = FacebookConManager;
  EventSender::remLis(app()->facebookMan->EVENT_UPDATE, bind(this, &OfferSocialButton::onStatus));
  app()->gameBlocker->endWait(wait_);
  if (status == Status::SUCCESS_CONNECT || status == Status::SUCCESS_REWARD || status == Status::LOGOUT)
    show(true);
  if (status == Status::SUCCESS_CONNECT) currentScreen()->addDialog(make<FBSuccConnPopUpDialog>());
  if (status == Status::SUCCESS_REWARD) cloud()->tryAddFBReward();
}
