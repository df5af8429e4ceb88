/*
 * Queues the reads and writes of the Player row in turns_ and keeps the ids of player and device
 * in the state. Requests wrapped by withPlayer() look for the player when their turn comes, not
 * when they are queued. moveTo() switches to another row and drops what belonged to the former
 * one.
 */
#include "cloud/sync/PlayerRow.h"

#include "cloud/CloudWorkers.h"
#include "cloud/backend/Rows.h"

Turns::Request PlayerRow::withPlayer(Turns::Request request) {
  return [this, request](OnAnswer answered) {
    if (cloud.isCloudCreated())
      request(answered);
    else
      later([answered] { answered({Answer::Outcome::missing}); });
  };
}

void PlayerRow::read(OnAnswer onAnswer) {
  turns_.read(
      withPlayer([this](OnAnswer answered) { workers().parseDB.findPlayer(state.playerId, answered); }),
      std::move(onAnswer));
}

void PlayerRow::update(const Value& fields, OnAnswer onAnswer) {
  // Without a player, a write that nobody waits for is dropped. During a creation it is queued,
  // since the new player may be there by its turn.
  if (!cloud.isCloudCreated() && !isCreating() && !onAnswer) return;
  turns_.write(
      withPlayer([this, fields](OnAnswer answered) { workers().parseDB.updatePlayer(fields, answered); }),
      std::move(onAnswer));
}

void PlayerRow::sendPurses(const Value& fields, OnAnswer answered) {
  const Value purses = Value::object({{"diamonds", state.purses.free}, {"realDiamond", state.purses.bought}});
  workers().parseDB.updatePlayer(Rows::joined(fields, purses), workers().purses.confirming(answered));
}

void PlayerRow::updatePurses(const Value& fields, OnAnswer onAnswer) {
  turns_.write(withPlayer([this, fields](OnAnswer answered) { sendPurses(fields, answered); }),
               std::move(onAnswer));
}

void PlayerRow::updateFreePurse(const Value& fields) {
  // Both in one turn: a sync in between would bring back what the fields replace.
  turns_.write(withPlayer([this, fields](OnAnswer answered) {
    // Asks the backend directly: read() would queue a turn behind this one, which could not end
    // before it.
    workers().parseDB.findPlayer(state.playerId, [this, fields, answered](const Answer& own) {
      if (own.rows.empty()) return answered(own);
      workers().purses.adoptBought(own.rows.front());
      sendPurses(fields, answered);
    });
  }));
}

void PlayerRow::create(const Value& profile, OnAnswer onAnswer) {
  ++creations_;
  const auto send = [this, profile](OnAnswer answered) {
    workers().parseDB.createNewPlayer(profile, answered);
  };
  turns_.write(send, [this, onAnswer](const Answer& answer) {
    // Lowered before the callback, so that isCreating() no longer counts this creation while the
    // caller acts on the answer.
    --creations_;
    onAnswer(answer);
  });
}

void PlayerRow::createEmpty(OnAnswer onAnswer) {
  turns_.write([this](OnAnswer answered) { workers().parseDB.createNewEmptyPlayer(answered); },
               std::move(onAnswer));
}

void PlayerRow::moveTo(const std::string& playerId, const std::string& deviceId) {
  if (playerId != state.playerId) {
    state.unansweredWrites.clear();
    state.arePursesMerged = false;
    state.isGettedRewardServer = false;
    state.isRewardDue = false;  // that player's row still says so, to whoever logs in next
    // Once set it stays set here. Going from player A to B sets it; going from none to A, or from
    // A to none, does not.
    state.hasLeftPlayer |= !state.playerId.empty() && !playerId.empty();
    overtake();
    workers().scores.overtake();
  }
  state.playerId = playerId;
  // Applies even if the player stays the same: a call without a device id clears the stored one.
  state.deviceCloudId = deviceId;
  save();
}
