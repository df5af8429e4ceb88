/*
 * Shows one of two buttons, connect or invite, by the state of the social account. A tap on
 * connect starts a login through the manager, whose answer comes back to onStatus(), and that
 * swaps the button when the status calls for it. The invite button only opens the manager's
 * invitation.
 */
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
  const auto back = ImageUtil::createStaticMovie(invites ? "fb_btn_opt_static" : FB_ConnectButton::back(),
                                                 app()->menuAnimLib, std::nullopt, true);
  const auto button = ButtonUtil::createDisplayObjectsButton(
      back, invites ? make<FB_InviteButton>()->content : make<FB_ConnectButton>()->content, std::nullopt,
      bind(this, invites ? &OfferSocialButton::onInvite : &OfferSocialButton::onConnect));
  button->alignPivot();
  // Content holds one button at a time, so the former one goes before the new one comes in.
  if (const auto old = content->childAt(0)) old->dispose();
  content->addChild(button);
}

void OfferSocialButton::onInvite() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  app()->facebookMan->inviteFacebookFriends("Predefeat");
}

void OfferSocialButton::onConnect() {
  const auto offer = offer_.lock();
  // No login starts while the offer has its controls disabled or refuses a locked account.
  if (!offer->isAllEnabled() || offer->refusesLockedAccount()) return;
  // Keeps the number of this login's overlay, so that onStatus() ends that one and no other.
  wait_ =
      app()->facebookMan->switchAccount("preDefeat", shared(this), bind(this, &OfferSocialButton::onStatus));
}

void OfferSocialButton::onStatus(const std::string& status) {
  const bool isKnown = status == FacebookConManager::SUCCESS_CONNECT;
  const bool isNew = status == FacebookConManager::SUCCESS_REWARD;
  app()->gameBlocker->endWait(wait_);  // a slow login may end while a purchase waits
  if (isNew) cloud()->tryAddFBReward();
  // SUCCESS_REWARD also asks for the reward, SUCCESS_CONNECT also opens a dialog. A status outside
  // the three named leaves the connect button in place for another try.
  if (isKnown || isNew || status == FacebookConManager::LOGOUT) show(true);
  if (isKnown) currentScreen()->addDialog(make<FBSuccConnPopUpDialog>());
}
