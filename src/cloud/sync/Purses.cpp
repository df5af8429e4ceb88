/*
 * Keeps the player's purses in step with the backend's row, also while earnings wait for the
 * network. An earning is added to the purse and usually to a separate unconfirmed amount, and a
 * merge sets each purse to the row's count plus that amount. Requests that carry the purses are
 * wrapped by confirming, which notes what is being sent. Once such a write is known to have
 * arrived, by its answer or by a later row, confirm takes its earnings off the unconfirmed amount,
 * so that the next merge doesn't count them twice.
 */
#include "cloud/sync/Purses.h"

#include <algorithm>
#include <ranges>

#include "cloud/CloudWorkers.h"
#include "cloud/backend/Rows.h"

namespace {
// Adds in long long, so that two large ints can't overflow before the clamp; 5 + -8 gives 0, not
// -3.
int sum(int a, int b) { return static_cast<int>(std::clamp<long long>(0LL + a + b, 0, Rows::LARGEST)); }
}  // namespace

void Purses::addFree(int count) {
  state.purses.free = sum(state.purses.free, count);
  // Otherwise the row that is created later takes the whole purse along.
  const bool hasRow = cloud.isCloudCreated() || workers().player.isCreating();
  if (hasRow) state.unconfirmed.free = sum(state.unconfirmed.free, count);
  save();
  if (hasRow)
    syncDiamonds();
  else
    tellWhenActive(cloud.Event_DiamondsSynced);
}

void Purses::addBought(int count) {
  state.purses.bought = sum(state.purses.bought, count);
  state.unconfirmed.bought = sum(state.unconfirmed.bought, count);
  save();
  syncDiamonds();
}

bool Purses::spend(int count, const std::string& forWhat, int levelNum) {
  if (cloud.diamonds() < count) return false;
  // With 3 free diamonds and a count of 5, 3 come from the free purse and the other 2 from the
  // bought one.
  const int free = std::min(count, state.purses.free);
  state.purses.free -= free;
  state.purses.bought -= count - free;
  save();
  workers().player.overtake();
  workers().player.updatePurses({}, [this](const Answer&) { tellWhenActive(cloud.Event_DiamondsSynced); });
  workers().logs.saveBoostersPurchasedData(forWhat, levelNum);
  return true;
}

void Purses::syncDiamonds() {
  workers().player.read([this](const Answer& answer) {
    if (answer.rows.empty())
      tellWhenActive(cloud.Event_DiamondsSyncERROR);
    else
      onDiamondsReceived(answer.rows.front());
  });
}

void Purses::onDiamondsReceived(const Value& player) {
  adopt(player);
  if (hasUnconfirmed() || !Rows::count(player, "diamonds") || !Rows::count(player, "realDiamond"))
    workers().player.updatePurses({});
  tellWhenActive(cloud.Event_DiamondsSynced);
}

void Purses::adopt(const Value& player) {
  const auto free = Rows::count(player, "diamonds"), bought = Rows::count(player, "realDiamond");
  // The answer to a write may be lost, or the game may end before it: the row tells whether it arrived.
  if (free && bought) confirm({*free, *bought});
  // Writes that this row doesn't match are forgotten, but their earnings stay unconfirmed: a row
  // of 100 with 7 unconfirmed makes a purse of 107.
  state.unansweredWrites.clear();
  if (free) state.purses.free = sum(*free, state.unconfirmed.free);
  if (bought) state.purses.bought = sum(*bought, state.unconfirmed.bought);
  state.arePursesMerged = true;
  save();
}

void Purses::adoptBought(const Value& player) {
  const int free = state.purses.free;
  adopt(player);
  // adopt has overwritten both purses, so the free one is put back and saved again.
  state.purses.free = free;
  save();
}

OnAnswer Purses::confirming(OnAnswer onAnswer) {
  if (!hasUnconfirmed()) return onAnswer;
  state.unansweredWrites.push_back({state.purses, state.unconfirmed});
  save();
  // `sent` is a copy made now, because the purses may change before the answer comes and confirm
  // looks the write up by these exact amounts.
  return [this, onAnswer, sent = state.purses](const Answer& answer) {
    if (answer.isDone()) confirm(sent);
    onAnswer(answer);
  };
}

void Purses::confirm(const Diamonds& arrived) {
  const auto newestFirst = state.unansweredWrites | std::views::reverse;
  const auto write = std::ranges::find(newestFirst, arrived, &PurseWrite::purses);
  if (write == newestFirst.end()) return;
  // Takes off just what that write carried: with 10 unconfirmed and 7 in the write, the 3 earned
  // since then remain.
  state.unconfirmed = {sum(state.unconfirmed.free, -write->earnings.free),
                       sum(state.unconfirmed.bought, -write->earnings.bought)};
  state.unansweredWrites.clear();
  save();
}
