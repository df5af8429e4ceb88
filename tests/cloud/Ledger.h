#pragma once
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

// Of one level.
struct Result {
  int stars = 0, score = 0;
  bool operator==(const Result&) const = default;
};
using Results = std::map<int, Result>;  // by level number

// What a player sees on a phone, or the backend keeps.
struct Seen {
  int highestLevel;
  Results results;
  int free, bought;  // diamonds
};

// What one player has earned: the player of an account, or the nameless one of a phone.
struct Earned {
  void win(int level, Result result);
  void addFree(int count);
  void addBought(int count);
  // False when no amount that the rules allow leads to these purses.
  bool spend(int price, int freeAfter, int boughtAfter);
  // Once everything has settled: what is wrong, or nothing. From then on these amounts are the only ones.
  std::string settle(const Seen& seen);

  Results results;
  // Every amount that the rules allow. A spend whose write was lost comes back.
  std::set<int> free{50}, bought{0};
  int freshFree = 0;  // of the free ones, those that the backend may not have confirmed
  bool isRewardDue = true;
};

// Who has earned what. Accounts and phones point to the same player when they share one.
class Ledger {
 public:
  struct Phone {
    std::shared_ptr<Earned> player = std::make_shared<Earned>();
    std::optional<int> account;
    bool isRowTaken = false;  // another phone may have taken over the row that a reinstall would find
  };
  static constexpr int CONNECT_REWARD = 18;

  // Not connected: the phone has the account's player all the same, but its reward is still due.
  void login(int phone, int account, bool isConnected);
  void logout(int phone);
  void beginAnew(int phone) { phones[phone] = {}; }
  bool isOfAnAccount(const std::shared_ptr<Earned>& player) const;

  std::vector<Phone> phones;
  std::vector<std::shared_ptr<Earned>> accounts;  // none: new to the game
};
