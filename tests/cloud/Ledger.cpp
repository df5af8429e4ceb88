/*
 * Works out what each player may own, so that the game can be checked against it. Diamonds are
 * sets of possible amounts: earning shifts them, a spend adds its outcome beside the old ones, and
 * settle() compares them with what is seen and narrows them to that. login() makes a phone and an
 * account share one player, so later changes through either count for both.
 */
#include "Ledger.h"

#include <algorithm>
#include <sstream>
#include <utility>

namespace {

// Adds each of the one to each of the others: {20, 50} and {0, 18} give 20, 38, 50 and 68.
std::set<int> sums(const std::set<int>& some, const std::set<int>& others) {
  std::set<int> all;
  for (const int one : some)
    for (const int other : others) all.insert(one + other);
  return all;
}

std::string text(const std::set<int>& amounts) {
  std::ostringstream out;
  for (const int amount : amounts) out << (amount == *amounts.begin() ? "" : " or ") << amount;
  return out.str();
}

std::string difference(Results seen, Results expected) {
  std::ostringstream out;
  // Levels that are seen but not expected get an empty entry, so the loop below reports them too.
  for (const auto& [level, ignored] : Results(seen)) expected[level];
  for (const auto& [level, best] : expected)
    if (const Result found = seen[level]; found != best)
      out << "level " << level << " has " << found.stars << " stars and " << found.score
          << " points instead of " << best.stars << " and " << best.score << "; ";
  return out.str();
}

}  // namespace

void Earned::win(int level, Result result) {
  Result& best = results[level];
  best = {std::max(best.stars, result.stars), std::max(best.score, result.score)};
}

void Earned::addFree(int count) {
  free = sums(free, {count});
  freshFree += count;
}

void Earned::addBought(int count) { bought = sums(bought, {count}); }

bool Earned::spend(int price, int freeAfter, int boughtAfter) {
  for (const int free : this->free)
    for (const int bought : this->bought) {
      // The free purse pays first: a price of 60 from 50 free and 20 bought leaves 0 and 10.
      const int fromFree = std::min(free, price);
      if (free - fromFree != freeAfter || bought - (price - fromFree) != boughtAfter) continue;
      this->free.insert(freeAfter);
      this->bought.insert(boughtAfter);
      return true;
    }
  return false;
}

std::string Earned::settle(const Seen& seen) {
  std::ostringstream wrong;
  const int highest = results.empty() ? 0 : results.rbegin()->first;
  if (seen.highestLevel != highest)
    wrong << "level " << seen.highestLevel << " instead of " << highest << "; ";
  wrong << difference(seen.results, results);
  if (!free.contains(seen.free)) wrong << seen.free << " free diamonds instead of " << text(free) << "; ";
  if (!bought.contains(seen.bought))
    wrong << seen.bought << " bought diamonds instead of " << text(bought) << "; ";
  // Taken over even when wrong, so that one mistake is not reported again at the next comparison.
  free = {seen.free};
  bought = {seen.bought};
  freshFree = 0;
  return wrong.str();
}

bool Ledger::isOfAnAccount(const std::shared_ptr<Earned>& player) const {
  return std::ranges::count(accounts, player) > 0;
}

void Ledger::login(int phone, int account, bool isConnected) {
  auto& player = phones[phone].player;
  auto& owner = accounts[account];
  // Has to be found out before the owner is set, as from then on the phone's nameless player would
  // count as an account's. A foreign player brings its results along but not its diamonds.
  const bool isForeign = isOfAnAccount(player) && player != owner;
  if (!owner) {
    owner = isForeign ? std::make_shared<Earned>() : player;
    for (const auto& [level, result] : player->results) owner->win(level, result);
  } else if (player != owner) {
    for (const auto& [level, result] : player->results) owner->win(level, result);
    if (!isForeign) {
      owner->bought = sums(owner->bought, player->bought);
      std::set<int> fresh;  // the account's free purse counts; what is still on its way joins it
      // With 3 fresh diamonds, 0 to 3 may still arrive.
      for (int count = 0; count <= player->freshFree; ++count) fresh.insert(count);
      owner->free = sums(owner->free, fresh);
    }
  }
  if (isConnected && std::exchange(owner->isRewardDue, false))
    owner->free = sums(owner->free, {CONNECT_REWARD});
  for (Phone& other : phones)
    if (other.player == owner) other.isRowTaken = true;
  phones[phone] = {owner, isConnected ? std::optional(account) : std::nullopt};
}

void Ledger::logout(int phone) {
  // The phone begins with a new nameless player, who has no reward for connecting due; the account
  // keeps the old one.
  phones[phone] = {};
  phones[phone].player->isRewardDue = false;
}
