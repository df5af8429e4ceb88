/*
 * Puts an offer of moves and boosters on the stage and carries it to one of two ends. build picks
 * the offer and hands the elements to cast_, with cues for coming in and going out. A purchase
 * runs from onBuy through onPaid, the flight of the moves and the effects on the booster icons to
 * startDestroy; giving up goes there at once. The band's onHided then leads to onRemove, where
 * isGivenUp_ decides between defeat and play going on.
 */
#include "flow/PreDefeatDialog.h"

#include "animation/Movie.h"
#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/Screen.h"
#include "cloud/VornCloud.h"
#include "flow/bands/EffectPreDefeatScreenLaser.h"
#include "flow/moves/BoosterButtonView.h"
#include "flow/moves/MoveCreator.h"
#include "flow/moves/OfferCast.h"
#include "flow/moves/OfferSocialButton.h"
#include "flow/moves/PreDefeatConfig.h"
#include "flow/parts/DiamondPurchase.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/TextUtil.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/LevelShower.h"
#include "play/TileChanger.h"
#include "rules/player/Language.h"
#include "shop/packs/CheaterDialog.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/DisplObjTouchButton.h"
#include "ui/buttons/TwoDisplaysButton.h"
#include "ui/buttons/TwoPathTouchButton.h"
#include "ui/currency/CurrencyAddMenu.h"
#include "ui/faces/AddMovesButton.h"

namespace {

// Middles of the elements, in design units from the middle of the stage.
constexpr Point TITLE{0, -156}, CLOSE{660, -160};
constexpr double GOODS_Y = 80;
// The icon stands further left when boosters share the row. COUNT_FROM_ICON runs from the icon's
// middle to the left edge of the count, not to its middle.
constexpr double MOVES_ALONE_X = -200, MOVES_BESIDE_X = -580, COUNT_FROM_ICON = 130, WORD_GAP = 16;
constexpr Point BOOSTERS_TEXT{350, -20}, BOOSTERS{340, 120};
constexpr double BOOSTER_STEP = 240, EFFECT_LEFT = 58;
constexpr Point SOCIAL{-350, 380}, BUY{350, 380};
constexpr int TITLE_WIDTH = 1100, COUNT_SIZE = 150, WORD_WIDTH = 240, BOOSTERS_WIDTH = 700;
constexpr double CLOSE_SCALE = 0.6;

// Seconds.
using Cue = OfferCast::Cue;
constexpr Cue BANNER_IN{0.3, "bg_preDef_eMc"}, BANNER_OUT{0.1, "bg_preDef_eOffMc"};
constexpr Cue TITLE_IN{0.3, "addMoves_txt_open_sample"}, TEXT_IN{0.4, TITLE_IN.sample};
constexpr Cue TEXT_OUT{0.1, "addMoves_txt_hide_sample"};
constexpr Cue BUY_IN{0.3, "inviteForMovesBtn_op_sample"}, BUY_OUT{0.1, "inviteForMovesBtn_hide_sample"};
constexpr Cue SOCIAL_IN{0.38, BUY_IN.sample}, SOCIAL_OUT{0.15, BUY_OUT.sample};
constexpr Cue POP_IN{0.316, "AnimSample"}, CLOSE_OUT{0, "AnimSampleHide"};
constexpr Cue ICON_IN{0.4, "iconMoves_Open_Sample"}, ICON_OUT{0.1, "iconMoves_Hide_Sample"};
constexpr Cue BOOSTER_OUT{0.1, "icon_boomb_predef_lose_Sample"};
constexpr double NEXT_BOOSTER_IN = 0.05, FIRST_USED = 0.1, NEXT_USED = 0.5, BAND_DELAY = 0.2, PURSE_WAIT = 7;

Ref<TextField> whiteText(const std::string& text, int size, int maxWidth = -1) {
  return TextUtil::createLabel({0, 0}, text, size, maxWidth, GamePlayConfig::WHITE_TEXT_COLOR);
}

}  // namespace

void PreDefeatDialog::build() {
  Dialog::build();
  // The count goes up before it is read, so a count of 0 asks for offer 1, as does a dialog
  // without a level.
  offer_ = &PreDefeatConfig::ofOffer(loc() ? ++loc()->preDefeatCount : 1);
  band_ = make<EffectPreDefeatScreenLaser>(content);
  band_->onHided.addListener(bind(this, &PreDefeatDialog::onRemove));
  band_->init();
  cast_ = make<OfferCast>();
  createBanner();
  createMoves();
  createBoosters();
  createButtons();
  createCurrency();
  // createCurrency gives a counter only its cue for leaving, so the entrance of the first one is
  // asked for here; a counter created later gets none.
  cast_->enter(counter_->content, POP_IN);
  app()->snd->playSound(SoundManager::SND_OutMove);
  // 0.38 s is the longest entrance delay in createButtons (buy 0.3, close 0.316), and it is kept
  // even when there is no social button.
  addDelayedCall(mainClock(), SOCIAL_IN.delay, bind(this, &PreDefeatDialog::enable));
}

// The pivot is aligned first, so that the position stands for the element's middle. An element
// needs its final content before it comes here, since the alignment depends on its size.
Ref<Node> PreDefeatDialog::place(const Ref<Node>& element, Point middle) {
  element->alignPivot();
  element->setPosition(Main::stageWidth / 2 + adaptSize(middle.x),
                       Main::stageHeight / 2 + adaptSize(middle.y));
  return content->addChild(element);
}

void PreDefeatDialog::createBanner() {
  cast_->add(place(ImageUtil::createStaticMovie("bg_preDef_eMc_stat", app()->menuAnimLib), {0, 0}), BANNER_IN,
             BANNER_OUT);
  const auto title = whiteText(Language::exclaimed(Language::TXT_Outof), TextUtil::TXT_108, TITLE_WIDTH);
  cast_->add(place(title, TITLE), TITLE_IN, TEXT_OUT);
}

void PreDefeatDialog::createMoves() {
  // x is the icon's middle at first, and from the texts on the left edge of the next part.
  double x = offer_->boosters.empty() ? MOVES_ALONE_X : MOVES_BESIDE_X;
  const auto bowl =
      ImageUtil::createLoopPlayMovie("iconMoves_Static", app()->menuAnimLib, std::nullopt, true);
  movesIcon_ =
      place(ButtonUtil::createDisplObjButton(bowl, "", std::nullopt, bind(this, &PreDefeatDialog::onBuy)),
            {x, GOODS_Y});
  cast_->add(movesIcon_, ICON_IN, ICON_OUT, [bowl] { mainClock().add(bowl); });

  // The cut is made by bytes, so the text in every language must start with two one-byte
  // characters; a text shorter than that makes substr(2) throw.
  const std::string text = Language::getText(Language::TXT_PlusFive);  // "+5", then the word
  x += COUNT_FROM_ICON;
  for (const auto& part :
       {whiteText(text.substr(0, 2), COUNT_SIZE), whiteText(text.substr(2), TextUtil::TXT_70, WORD_WIDTH)}) {
    // Back to design units, because place adapts them again. With boosters the count starts at
    // -580 + 130 = -450; if it is 200 wide, its middle is at -350 and the word starts at -450 +
    // 200 + 16 = -234.
    const double width = deAdaptsize(part->width());
    cast_->add(place(part, {x + width / 2, GOODS_Y}), TEXT_IN, TEXT_OUT);
    x += width + WORD_GAP;
  }
}

void PreDefeatDialog::createBoosters() {
  const auto& boosters = offer_->boosters;
  if (boosters.empty()) return;
  const auto text =
      whiteText(Language::getText(Language::TXT_PlusExtraBoosters), TextUtil::TXT_58, BOOSTERS_WIDTH);
  cast_->add(place(text, BOOSTERS_TEXT), TITLE_IN, TEXT_OUT);
  for (int i = 0; const auto& [type, count] : boosters) {
    const auto icon = ButtonUtil::createDisplObjButton(make<BoosterButtonView>(type, count)->content, "",
                                                       std::nullopt, bind(this, &PreDefeatDialog::onBuy));
    // Centres the row on BOOSTERS.x: two icons stand at 220 and 460, three at 100, 340 and 580.
    // Dividing by 2.0 keeps the half step that an even number needs.
    place(icon, {BOOSTERS.x + (i - (std::ssize(boosters) - 1) / 2.0) * BOOSTER_STEP, BOOSTERS.y});
    // i goes up only here, after the position has used it. The icons come in at 0.4, 0.45, 0.5 s
    // and so on.
    cast_->add(icon, {ICON_IN.delay + NEXT_BOOSTER_IN * i++, ICON_IN.sample}, BOOSTER_OUT);
    boosterIcons_.push_back(icon);
  }
}

void PreDefeatDialog::createButtons() {
  if (VornCloud::isSocialAvailable()) {
    social_ = make<OfferSocialButton>(shared(this));
    cast_->add(place(social_->content, SOCIAL), SOCIAL_IN, SOCIAL_OUT);
  }
  const auto buy =
      make<AddMovesButton>(offer_->price)->createButton(std::nullopt, bind(this, &PreDefeatDialog::onBuy));
  // Needs social_ to be decided already: without that button, this one takes the middle of the
  // row.
  cast_->add(place(buy, {social_ ? BUY.x : 0, BUY.y}), BUY_IN, BUY_OUT);

  const auto close =
      ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_VIOLET, ButtonUtil::ICON_TONE_CLOSE, std::nullopt,
                                      bind(this, &PreDefeatDialog::onGiveUp), 0xFFFFFF, true);
  close->setScale(CLOSE_SCALE);
  cast_->add(place(close, CLOSE), POP_IN, CLOSE_OUT);
}

// --- the diamond counter

void PreDefeatDialog::createCurrency() {
  counter_ = CurrencyAddMenu::open(true, "Predefeat");
  // A counter may be opened while the dialog is locked, and setIsAllEnabled reaches only one that
  // exists at the time.
  counter_->setIsEnabled(isAllEnabled());
  cast_->add(counter_->content, TEXT_OUT);
}

// The cast lets go of the counter's content before the counter is destroyed. counter_ is already
// null when destroy runs, so a repeated call returns at once.
void PreDefeatDialog::predefRemoveCurrency() {
  if (!counter_) return;
  cast_->remove(counter_->content);
  std::exchange(counter_, nullptr)->destroy();
}

void PreDefeatDialog::showCounter() {
  if (counter_) counter_->content->setVisible(true);
}

void PreDefeatDialog::setIsAllEnabled(bool enabled) {
  Dialog::setIsAllEnabled(enabled);
  // There may be no counter: before createCurrency has run, or after predefRemoveCurrency.
  if (counter_) counter_->setIsEnabled(enabled);
}

// --- buying, or giving up

bool PreDefeatDialog::refusesLockedAccount() {
  if (!CheaterDialog::refuses()) return false;
  // By now the refusing dialog is the last one on the screen. The counter stays hidden beneath it,
  // and its removal brings the counter back.
  if (counter_) counter_->content->setVisible(false);
  currentScreen()->lastDialog()->removeEvent.addListener(bind(this, &PreDefeatDialog::showCounter));
  return true;
}

void PreDefeatDialog::onBuy() {
  // The account is asked about second, because a refusal opens a dialog, which a press on a locked
  // dialog must not do.
  if (!isAllEnabled() || refusesLockedAccount()) return;
  if (!loc() || !loc()->_level) return;  // a developer's test screen: there is nothing to sell
  // Input comes back through enable when the payment fails or there are too few diamonds. After
  // onPaid nothing here gives it back, so the offer can't be bought twice while the moves fly.
  takePress();
  purchase_ = make<DiamondPurchase>(DiamondPurchase::Order{.price = offer_->price,
                                                           .reason = "continue:preDefeatDialog",
                                                           .wait = PURSE_WAIT,
                                                           .onPaid = bind(this, &PreDefeatDialog::onPaid),
                                                           .onTooFew = bind(this, &PreDefeatDialog::onTooFew),
                                                           .onFailed = bind(this, &PreDefeatDialog::enable)});
  purchase_->start();
}

void PreDefeatDialog::onTooFew() {
  enable();
  if (!counter_) return;
  cast_->settle(counter_->content);  // it moves out of the shop's way
  counter_->onAddTouched();
}

void PreDefeatDialog::onPaid() {
  const auto level = loc();
  // The level needs no check, since onBuy starts no purchase without one.
  level->isPreDefeated = false;
  ++level->_statisticData.continuesUsed;
  // counter is a pointer to a member of the statistics: each offer names the tally it raises, and
  // no switch over offers is needed.
  ++(level->_statisticData.*offer_->counter);

  cast_->settle(movesIcon_);
  movesIcon_->setVisible(false);
  // The flight starts at the icon's own origin, mapped into its parent. The icon has to be settled
  // before this, or the matrix could be that of a movement still under way.
  flight_ = make<MoveCreator>(movesIcon_->matrix()({0, 0}));
  flight_->finishEvent.addListener(bind(this, &PreDefeatDialog::onMovesArrived));
  flight_->nextFlying();
}

void PreDefeatDialog::onMovesArrived() {
  movesIcon_->setVisible(true);
  // The full number is set before the first effect starts, so the dialog can't close while a later
  // icon is still waiting. With three icons the effects start after 0.1, 0.6 and 1.1 s, and the
  // last ring to end closes the dialog.
  runningEffects_ = static_cast<int>(boosterIcons_.size());
  for (int i = 0; const auto& icon : boosterIcons_)
    addDelayedCall(mainClock(), FIRST_USED + NEXT_USED * i++, [this, icon] { useBooster(icon); });
  // Without icons no ring would ever end, so closing has to start here.
  if (boosterIcons_.empty()) startDestroy();
}

void PreDefeatDialog::useBooster(const Ref<Node>& icon) {
  const auto ring = ImageUtil::createOnePlayMovie("icon_boomb_predef_add_Effect", app()->menuAnimLib,
                                                  std::nullopt, false, [this](const Ref<Movie>& ended) {
                                                    ended->dispose();
                                                    if (--runningEffects_ == 0) startDestroy();
                                                  });
  content->addChild(ring)->setPosition(icon->x() - adaptSize(EFFECT_LEFT), icon->y());
  mainClock().add(ring);
  // A used booster leaves with a sample of its own; BOOSTER_OUT remains for the icons that go
  // without being used.
  cast_->leave(icon, "icon_boomb_predef_add_Sample");
}

void PreDefeatDialog::onGiveUp() {
  if (!takePress()) return;
  // Set before closing starts, because onRemove has only this flag to tell a refusal from a
  // purchase.
  isGivenUp_ = true;
  startDestroy();
}

// Takes the place of the base class's closing and doesn't call it: the band and the elements play
// their exits, and the removal waits for the band's onHided.
void PreDefeatDialog::startDestroy() {
  app()->snd->playSound(SoundManager::SND_DialogAppearingS);
  band_->startEndAnim(BAND_DELAY);
  cast_->leaveAll();
}

void PreDefeatDialog::onRemove() {
  const auto level = loc();
  if (level && isGivenUp_) {
    // The flag comes before the event, so that whoever handles the defeat already finds the level
    // marked.
    level->isDefeated = true;
    level->sendDefeatEvnt();
  } else if (level) {
    // Only now: a game that ended during the flight would otherwise save them for the next level.
    appData()->lastSelBoosters = offer_->boosters;
    // The offer's boosters, or an empty list, have by now replaced those chosen before the level;
    // the level is told to go on only after that.
    level->_level->endPathSetBooster();
    level->levelShower->setPreDefeatBoosters();
    level->tileChanger->onStoneSwapEnded();
  }
  Dialog::onRemove();
}

void PreDefeatDialog::destroy() {
  // A second run must stop here, because cast_ and band_ are destroyed without being cleared.
  if (isDisposed()) return;
  predefRemoveCurrency();
  cast_->destroy();
  band_->destroy();
  // These two exist only after a press on buy and after a payment, and either may still be running
  // when the dialog is taken away.
  if (purchase_) purchase_->destroy();
  if (flight_) flight_->destroy();
  if (social_) std::exchange(social_, nullptr)->destroy();
  content->dispose();  // the screen has taken it off the stage
  Dialog::destroy();
}
