/*
 * Sends game requests and wall posts through the phone's social network and tracks which invited
 * friends have yet to join. After an invitation, rememberInvited() adds those who are not players
 * to state.invitedFriendsIds. syncInvites() later looks that list up among the players, and each
 * friend found there leaves the list and adds to one reward event.
 */
#include "cloud/social/FbHelper.h"

#include <algorithm>

#include "cloud/CloudWorkers.h"
#include "cloud/backend/Rows.h"
#include "platform/device/Phone.h"
#include "services/KVMobileUtils.h"

namespace {

using Ids = std::vector<std::string>;

void addOnce(Ids& ids, const std::string& id) {
  if (std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
}

}  // namespace

void FbHelper::inviteFacebookFriends(const std::string& location, const std::string& message,
                                     const std::string& title, int maxDoneLevel, int levelNum) {
  const auto onSent = whileAlive([=, this](const Ids& recipients) {
    KVMobileUtils::logEvent("friendsInvited", Value::object({{"maxDoneLevel", maxDoneLevel}}));
    Ids invited;
    // The network may name somebody twice; from here on each friend counts once.
    for (const auto& id : recipients) addOnce(invited, id);
    workers().parseDB.saveInvitesData(invited, location, levelNum);
    // Raised once per request sent, however many friends it went to.
    workers().player.update(Value::object({{"invitesSent", Rows::increment()}}));
    if (!invited.empty()) rememberInvited(invited);
  });
  phone().social->gameRequest(message, title, onSent);
}

void FbHelper::rememberInvited(const Ids& ids) {
  // Friends who already play are kept off the list, as syncInvites() would otherwise find them at
  // once and reward an invitation that brought nobody new.
  workers().parseDB.findPlayersByFbIds(ids, [this, ids](const Answer& playing) {
    for (const auto& id : ids)
      if (std::ranges::none_of(playing.rows, [&](const Value& row) { return row.text("fbId") == id; }))
        addOnce(state.invitedFriendsIds, id);
    save();
  });
}

void FbHelper::syncInvites() {
  if (!state.isFacebookConnected || state.invitedFriendsIds.empty()) return;
  workers().parseDB.findPlayersByFbIds(state.invitedFriendsIds,
                                       [this](const Answer& answer) { onSyncInvitesReceived(answer.rows); });
}

void FbHelper::onSyncInvitesReceived(const std::vector<Value>& players) {
  InviteReward reward{Value::list()};
  for (const Value& row : players) {
    const std::string id = Rows::text(row, "fbId");
    // Removing the id is also the test for a reward, so two overlapping answers, or two rows for
    // one friend, pay only once.
    if (std::erase(state.invitedFriendsIds, id) == 0) continue;  // an earlier answer was rewarded
    KVMobileUtils::logEvent("friendsInvitedAccepted",
                            Value::object({{"fbId", state.facebookUserId}, {"friendFbId", id}}));
    reward.players.push(Rows::joined(row, Value::object({{"maxDoneLevel", Rows::maxDoneLevel(row)}})));
    // The bonus is paid per friend: at 5 each, two newcomers make 10.
    reward.count += cloud.startData().Invite_bonus_cnt;
  }
  // One event covers the whole answer, and none is sent if no invited friend has joined.
  if (reward.players.size() > 0) tell(cloud.Event_FB_InviteRevard, reward);
}

void FbHelper::postToFacebookWall(const std::string& title, const std::string& text, const std::string& link,
                                  const std::string& picture) {
  const auto onPosted = whileAlive([this] {
    KVMobileUtils::logEvent("postedToFacebook", Value::object({{"maxDoneLevel", state.maxDoneLevel},
                                                               {"id", state.facebookUserId}}));
  });
  phone().social->share(title, text, link, picture, onPosted);
}
