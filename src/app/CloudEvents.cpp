/*
 * Connects the cloud client with the saved state and the screens. initCloud() hands the client its
 * parameters, subscribes to its events and starts the first sync; the handlers then merge scores,
 * flags and grants into the saved state. Rewards need a screen to be shown on. Without one,
 * boosters wait in the saved record and other rewards in waitingRewards_, each until a one-shot
 * listener on the screen manager fires. destroy() pays what is still waiting before it ends the
 * client.
 */
#include "app/CloudEvents.h"

#include <algorithm>
#include <map>
#include <set>

#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/Screen.h"
#include "app/screens/ScreenManager.h"
#include "basics/Build.h"
#include "basics/MMath.h"
#include "cloud/VornCloud.h"
#include "flow/BoosterItemData.h"
#include "map/LevelPackCloud.h"
#include "platform/data/Log.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "shop/Goods.h"
#include "shop/rewards/BatchDialog.h"
#include "shop/rewards/InviteRewardDialog.h"
#include "shop/rewards/OwedPrize.h"
#include "ui/dialogs/OkInformationDialog.h"

namespace {

// Keys of the saved state.
constexpr const char *WAITING = "waitingFreeBoosters", *IS_PRICE_DRAWN = "isCheapIAPDrawn";

// needAdd tells the dialog whether the goods still have to be credited; it stays false when the
// caller has already raised the stock.
void openBonus(Screen& screen, const char* item, int count, const char* message, bool needAdd = false) {
  // The map opens no dialog of its own over a reward.
  if (auto* map = dynamic_cast<LevelPackCloud*>(&screen)) map->setDialogOn();
  screen.addDialog(make<BatchDialog>(item, count, Language::getText(message), needAdd));
}

}  // namespace

void CloudEvents::initCloud() {
  logStep("Init Cloud");
  VornCloud::init({.gameName = "Quenzel",
                   .gameVersion = Build::version,
                   .parseURL = Main::PARSE_URL(),
                   .parsePathURL = Main::PARCE_PathURL,
                   .parseSecretKey = Main::PARSE_API_KEY(),
                   .Facebook_AppID = GamePlayConfig::Facebook_AppID(),
                   .deviceId = KVMobileUtils::getDeviceID().value_or(""),
                   .maxDoneLevel = appData()->maxDoneLevel(),
                   .start_diamond_count = GamePlayConfig::DEF_CURRENCY_CNT,
                   .Facebook_bonus_count = GamePlayConfig::FB_BONUS_COUNT,
                   .Invite_bonus_cnt = GamePlayConfig::INVITE_COST,
                   .isCheapIAP = appData()->isCheapIAP,
                   .devicePlatform = Main::isIOS       ? "iOS"
                                     : Main::isAndroid ? "Android"
                                                       : "otherOS"});
  // All listeners are attached before startSync(), so no event of the first sync is missed.
  const auto client = cloud();
  client->Event_AddSomeBatch.addListener(bind(this, &CloudEvents::onRewardUserWithBonus));
  client->Event_SET_ScoreData.addListener(bind(this, &CloudEvents::onGetScoreFromServer));
  client->Event_GET_ScoreData.addListener(bind(this, &CloudEvents::onNeedUpdateScoreData));
  client->Event_update_maxDoneLvl.addListener(bind(this, &CloudEvents::onUpdateMaxDoneLevel));
  client->Event_FB_InviteRevard.addListener(bind(this, &CloudEvents::onRevardByInvite));
  client->Event_FB_ConnReward.addListener(bind(this, &CloudEvents::onRevardByFBConnect));
  client->Event_FB_ConnectFailed.addListener(bind(this, &CloudEvents::onFBConnectFailed));
  client->Event_FB_ProfilePictureLoaded.addListener(bind(this, &CloudEvents::onFBProfIconLoaded));
  client->Event_CHEATER.addListener(bind(this, &CloudEvents::onSetUserIsCheeter));
  client->Event_DisableAds.addListener(bind(this, &CloudEvents::onOffADSHandler));
  client->Event_CheapIAPUpdate.addListener(bind(this, &CloudEvents::onSetUserCheapIAP));
  client->Event_CheapIAPGenerate.addListener(bind(this, &CloudEvents::onTryGenerateCheapIAP));
  client->startSync(true);
}

void CloudEvents::destroy() {
  // Must run before the client is destroyed, because a grant may credit diamonds through it.
  for (const WaitingReward& reward : std::exchange(waitingRewards_, {})) reward.owed->pay();
  if (VornCloud::exists()) VornCloud::destroyInst();
  Controller::destroy();
}

void CloudEvents::onRewardUserWithBonus(Object*, const FreeBoosters& boosters) {
  // With a ready screen the boosters are credited and shown at once; otherwise they go into the
  // saved record and wait for the next screen change.
  if (const auto screen = currentScreen(); screen && screen->isScreenReady()) {
    addFreeBonusToUser(boosters, *screen);
    return;
  }
  // Saved at once: the server has already forgotten them.
  const auto record = appData()->sharedObject;
  const Value before = record->get(WAITING);
  // Adds to what is already waiting: [1, 0, 0, 2] plus one designer and one ice cream boost
  // becomes [2, 0, 0, 3]. grantWaitingBoosters() reads the same order of positions, so the two
  // must change together.
  record->set(WAITING, Value::list({before.at(0).toInt() + boosters.designerBoostCount,
                                    before.at(1).toInt() + boosters.colorBoostCount,
                                    before.at(2).toInt() + boosters.painterBoostCount,
                                    before.at(3).toInt() + boosters.icecreamBoostCount}));
  appData()->write();
  resumeWaitingBoosters();
}

void CloudEvents::resumeWaitingBoosters() {
  // Does nothing before the screen manager exists. Application::initialize() calls this again at
  // its end, which picks up boosters left from an earlier run.
  if (const auto manager = app()->screenManager; manager && appData()->sharedObject->has(WAITING))
    EventSender::addLis(manager->onChangeEvent, bind(this, &CloudEvents::grantWaitingBoosters));
}

void CloudEvents::grantWaitingBoosters(Object* manager, const Ref<Screen>& screen) {
  // One screen change is enough, so the listener takes itself off. The cast relies on the screen
  // manager being the sender of this event.
  EventSender::remLis(static_cast<ScreenManager*>(manager)->onChangeEvent,
                      bind(this, &CloudEvents::grantWaitingBoosters));
  const Value counts = appData()->sharedObject->get(WAITING);
  appData()->sharedObject->remove(WAITING);  // leaves the device with the stocks that grow
  addFreeBonusToUser({counts.at(0).toInt(), counts.at(1).toInt(), counts.at(2).toInt(), counts.at(3).toInt()},
                     *screen);
}

void CloudEvents::addFreeBonusToUser(const FreeBoosters& boosters, Screen& screen) {
  const auto data = appData();
  const struct {
    const char* item;
    int count;
    // A reference into the saved state: adding to it in the loop raises the player's real stock.
    int& stock;
  } grants[] = {
      {BoosterItemData::ItemDesignerBoost, boosters.designerBoostCount, data->designerBoostCount},
      {BoosterItemData::ItemColorBoost, boosters.colorBoostCount, data->colorBoostCount},
      {BoosterItemData::ItemPainterBoost, boosters.painterBoostCount, data->painterBoostCount},
      {BoosterItemData::ItemIceCreamBoost, boosters.icecreamBoostCount, data->icecreamBoostCount},
  };
  for (const auto& grant : grants) {
    // Each kind with a positive count gets its own dialog: counts of 2, 0, 1, 0 open two.
    if (grant.count <= 0) continue;
    Goods::logReward(grant.item, grant.count, "FreeBonusToUser");
    grant.stock += grant.count;
    openBonus(screen, grant.item, grant.count, Language::FREE_BONUS_DESC);
  }
  // One write after the loop stores all the raised stocks, and for waiting boosters also the
  // removal of their record.
  data->write();
  Goods::showStocks();
}

// Merges the cloud's results with the local ones, taking the better value of scores and stars
// separately, and then sends back what the cloud lacks. Local 500 points with 2 stars against 400
// with 3 in the cloud gives 500 with 3, and the cloud's row is marked for raising.
void CloudEvents::onGetScoreFromServer(Object*, const std::vector<LevelScoreData>& results) {
  const auto data = appData();
  // These are copies, so comparing them after the merge shows whether anything changed and a write
  // is needed.
  const auto before = std::pair(data->scores, data->stars);
  std::set<int> inCloud;
  std::map<int, std::string> behind;  // levels whose row in the cloud is to be raised
  for (const LevelScoreData& result : results) {
    const int level = result.levelNum;
    // The level number indexes the score arrays, so rows outside 0 to LEVEL_COUNT - 1 are skipped.
    if (level < 0 || level >= AppData::LEVEL_COUNT) continue;
    inCloud.insert(level);
    if (result.scores < data->scores[level] || result.stars < data->stars[level])
      behind[level] = result.lvlID;
    data->scores[level] = std::max(data->scores[level], result.scores);
    data->stars[level] = std::max(data->stars[level], result.stars);
  }
  if (before != std::pair(data->scores, data->stars)) data->write();
  cloud()->updateScoreDataToCloud(Util::createLvlScoreData(data->scores, data->stars, &behind));
  // inCloud goes along so that levels which already have a row can be told from those that need a
  // new one.
  cloud()->createNewScoreData(Util::createLvlScoreData(data->scores, data->stars, nullptr, inCloud));
}

void CloudEvents::onNeedUpdateScoreData() {
  cloud()->createNewScoreData(Util::createLvlScoreData(appData()->scores, appData()->stars));
}

// Only ever up: the cloud's record may have been lost.
void CloudEvents::onUpdateMaxDoneLevel() {
  if (const int level = cloud()->getMaxDoneLevel(); level > appData()->maxDoneLevel())
    appData()->setMaxDoneLevel(level);
}

void CloudEvents::showReward(Callback grant, std::function<void(Screen&, bool needAdd)> show) {
  if (const auto screen = currentScreen()) {
    // With a screen at hand nothing is owed: the dialog is told to credit the reward itself.
    show(*screen, true);
    return;
  }
  // Wrapped in OwedPrize because two ways can settle it: pay() in destroy(), or handOver() when a
  // screen becomes ready.
  waitingRewards_.push_back({make<OwedPrize>(std::move(grant)), std::move(show)});
  EventSender::addLis(app()->screenManager->onScreenReadyEvent, bind(this, &CloudEvents::onScreenReady));
}

void CloudEvents::onScreenReady(Object* manager, const Ref<Screen>& screen) {
  // Taken off before the loop, so that a listener which showReward() adds during it is not lost.
  EventSender::remLis(static_cast<ScreenManager*>(manager)->onScreenReadyEvent,
                      bind(this, &CloudEvents::onScreenReady));
  // The list is emptied before the loop: a reward queued by one of these calls lands in a fresh
  // list and does not disturb the iteration. handOver() tells the dialog whether it still has to
  // credit the goods.
  for (const auto& [owed, show] : std::exchange(waitingRewards_, {})) show(*screen, owed->handOver());
}

void CloudEvents::onRevardByFBConnect() {
  // Used only if the reward has to wait; with a screen present, showReward() drops it and the
  // dialog gets needAdd instead.
  const auto grant = [] {
    cloud()->fixReward();
    cloud()->addDiamondsToUser(GamePlayConfig::FB_BONUS_COUNT);
  };
  showReward(grant, [](Screen& screen, bool needAdd) {
    Goods::logReward(BoosterItemData::ItemDiamonds, GamePlayConfig::FB_BONUS_COUNT, "rewByFB");
    openBonus(screen, BoosterItemData::ItemDiamonds, GamePlayConfig::FB_BONUS_COUNT,
              Language::FREE_BONUS_DESC_2, needAdd);
  });
}

void CloudEvents::onRevardByInvite(Object*, const InviteReward& reward) {
  Goods::logReward(BoosterItemData::ItemDiamonds, reward.count, "invReward");
  // Both lambdas copy the reward, since they may run long after this event has ended.
  showReward([reward] { InviteRewardDialog::grantUnseen(reward); },
             [reward](Screen& screen, bool needAdd) {
               screen.addDialog(make<InviteRewardDialog>(reward, needAdd));
             });
}

void CloudEvents::onFBConnectFailed() {
  // Without a screen the message is dropped, not queued as rewards are.
  if (const auto screen = currentScreen())
    screen->addDialog(make<OkInformationDialog>(Language::getText(Language::TITLE_Warning),
                                                Language::getText(Language::CON_FB_DESC_2)));
}

void CloudEvents::onFBProfIconLoaded(Object*, const std::vector<Ref<FriendData>>& own) {
  if (!own.empty() && own.front()) appData()->profilePictureBitmap = own.front()->bitmap;
}

void CloudEvents::onSetUserIsCheeter(Object*, bool cheater) {
  if (cheater) {
    cloud()->setWasAnyPurchase(false);
    appData()->setIsCheater(true);
  } else if (appData()->isCheater()) {
    // Reached only when the mark is set, so repeated answers of false change nothing.
    appData()->setIsCheater(false);
  }
}

void CloudEvents::onOffADSHandler() {
  app()->disableAds();
  // The free strip for the banner depends on isBottomAds, which disableAds() has just cleared.
  if (const auto screen = currentScreen()) screen->alignToBanner();
}

void CloudEvents::onSetUserCheapIAP() {
  // Spares a write when the cloud reports what is already stored.
  if (appData()->isCheapIAP == cloud()->isCheapIAP()) return;
  appData()->isCheapIAP = cloud()->isCheapIAP();
  appData()->write();
}

// Asked before each try to create a player; the first answer stays. An account that follows another on this
// phone gets the same packs: a draw would still be written into the row of the other.
void CloudEvents::onTryGenerateCheapIAP() {
  const auto data = appData();
  // No draw once the player exists in the cloud or once a draw has been made on this device.
  if (cloud()->isCloudCreated() || data->sharedObject->has(IS_PRICE_DRAWN)) return;
  data->sharedObject->set(IS_PRICE_DRAWN, true);
  // Draws 0 or 1. The write below stores the result together with the mark, and the cloud client
  // receives the same value.
  data->isCheapIAP = MMath::randomInt(0, 1) != 0;
  cloud()->setIsCheapIAP(data->isCheapIAP);
  data->write();
}
