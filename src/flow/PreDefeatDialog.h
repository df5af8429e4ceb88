#pragma once
#include "ui/dialogs/Dialog.h"

class CurrencyAddMenu;
class DiamondPurchase;
class EffectPreDefeatScreenLaser;
class MoveCreator;
class OfferCast;
class OfferSocialButton;
struct PreDefeatConfig;

// Out of moves: sells five more, dearer and with more boosters every time. Closing it loses the level.
// It has no panel, and the level runs on behind its band.
class PreDefeatDialog : public Dialog {
 public:
  void build() override;
  void destroy() override;
  void setIsAllEnabled(bool enabled) override;

  // For a dialog that brings a diamond counter of its own. The new counter is hidden.
  void predefRemoveCurrency();
  void createCurrency();
  bool refusesLockedAccount();  // opens the dialog that says so

 private:
  void createBanner();
  void createMoves();
  void createBoosters();
  void createButtons();
  Ref<Node> place(const Ref<Node>& element, Point middle);
  void showCounter();

  void onBuy();
  void onTooFew();
  void onPaid();
  void onMovesArrived();
  void useBooster(const Ref<Node>& icon);
  void onGiveUp();
  void startDestroy() override;
  void onRemove() override;

  const PreDefeatConfig* offer_ = nullptr;
  Ref<EffectPreDefeatScreenLaser> band_;
  Ref<OfferCast> cast_;
  Ref<CurrencyAddMenu> counter_;
  Ref<OfferSocialButton> social_;
  Ref<Node> movesIcon_;
  std::vector<Ref<Node>> boosterIcons_;
  Ref<DiamondPurchase> purchase_;
  Ref<MoveCreator> flight_;
  int runningEffects_ = 0;
  bool isGivenUp_ = false;
};
