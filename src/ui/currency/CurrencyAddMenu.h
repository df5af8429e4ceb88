#pragma once
#include <string>

#include "framework/View.h"

class AnimAdd;
class AnimMinus;
class CoinFly;
class Dialog;
class TextField;
class TouchButton;

// The diamond counter. Its owner puts the content on the super-dialog layer, keeps the counter as
// currencyCount of the application, and tells it what came in or was spent.
class CurrencyAddMenu : public View {
 public:
  static constexpr double TIME_TEXT_CHENGE = 0.1;  // seconds a counting step
  static constexpr Point PLACE{1034, 40};          // the usual one, in design units

  // With an add button it leads to the shop. The location says where it is shown.
  explicit CurrencyAddMenu(bool needAdd = true, std::string location = "")
      : needAdd_(needAdd), location_(std::move(location)) {}
  // A new one in its usual place, as currencyCount of the application; the one before it ends.
  static Ref<CurrencyAddMenu> open(bool needAdd, const std::string& location);
  void build() override;
  void destroy() override;

  void hideAddcurrency();
  void showCurrency();
  void onAddTouched();
  std::string countDiamonds() const;
  void updateCurrencyText();  // to the balance: at once, or where a running count ends
  // Counts from newValDiam - diff to newValDiam.
  void setNewCurrencyVal(int newValDiam, int diff);
  void effAfterCoinFly(int diff);  // the diamonds have landed
  bool isOfMovesOffer() const { return location_ == "Predefeat"; }
  bool isEnabled() const { return isEnabled_; }
  void setIsEnabled(bool enabled) { isEnabled_ = enabled; }

 private:
  void createAddButton();
  void show(int value);
  void count();
  void onShopClosed();
  void movePredefeat(double y);  // stage units; elsewhere it stays

  const bool needAdd_;
  const std::string location_;
  Ref<TextField> currencyText_;
  Ref<TouchButton> btnAddCurrency_;
  Ref<Dialog> diamondsDialog_;  // opened here and still open
  Ref<AnimMinus> animMinus_;
  Ref<AnimAdd> animPlus_;
  Ref<CoinFly> coinFly_;
  int currentVal_ = 0, finalVal_ = 0;
  bool isEnabled_ = true;
};
