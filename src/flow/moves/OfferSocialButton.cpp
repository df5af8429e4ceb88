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
  EventSender::addLis(manager->EVENT_UPDATE, hold(this, &OfferSocialButton::onStatus));
}

// A slow login may end while a purchase waits, or when the offer is gone: the reward is due all the same.
void OfferSocialButton::onStatus(Object*, const std::string& status) {
  const bool isKnown = status == FacebookConManager::SUCCESS_CONNECT;
  const bool isNew = status == FacebookConManager::SUCCESS_REWARD;
  EventSender::remLis(app()->facebookMan->EVENT_UPDATE, hold(this, &OfferSocialButton::onStatus));
  app()->gameBlocker->endWait(wait_);
  if (isNew) cloud()->tryAddFBReward();
  if (isDisposed()) return;
  if (isKnown || isNew || status == FacebookConManager::LOGOUT) show(true);
  if (isKnown) currentScreen()->addDialog(make<FBSuccConnPopUpDialog>());
}
