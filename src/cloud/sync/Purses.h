#pragma once
#include "cloud/CloudHelper.h"
#include "cloud/backend/Answer.h"

// The free and the bought diamonds. The backend's purses count; earnings that it has not confirmed are
// counted apart and added to them at every merge, until a write that carried them has arrived.
class Purses : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  void addFree(int count);
  void addBought(int count);
  bool spend(int count, const std::string& forWhat, int levelNum);  // free ones first
  void syncDiamonds();
  void onDiamondsReceived(const Value& player);  // the merge; writes back what the row lacks
  void adopt(const Value& player);               // the merge alone
  void adoptBought(const Value& player);
  bool hasUnconfirmed() const { return state.unconfirmed != Diamonds{}; }

  // For a request that takes the purses along right now.
  OnAnswer confirming(OnAnswer onAnswer);

 private:
  void confirm(const Diamonds& arrived);
};
