/*
 * Steers how the backend inside the program answers, and reads or changes its tables directly. The
 * reply hook chooses a mode for each request, while the static functions go past the network to
 * LocalTables, where a change has to be saved to last.
 */
#include "support/TestBackend.h"

#include "cloud/CloudState.h"
#include "cloud/VornCloud.h"
#include "cloud/backend/LocalTables.h"
#include "platform/device/Driver.h"

TestBackend::TestBackend(Driver& driver) : driver_(driver) {
  driver.http().ownReply = [this](const HttpRequest& request) -> HttpStandIn::Reply {
    const Mode chosen = modeOf ? modeOf(request) : mode;
    if (chosen == answers) return request.ownServer(request);
    if (chosen == silent) return HttpStandIn::Later{};
    if (chosen == refuses) return HttpStandIn::json("{}", 500);
    // The server does its work and its rows change, yet the game hears of a lost connection.
    if (chosen == losesAnswer) request.ownServer(request);
    return HttpFailure{"No connection", {}};
  };
}

// The hook holds this object's address, so it must not outlive it.
TestBackend::~TestBackend() { driver_.http().ownReply = nullptr; }

void TestBackend::settle() {
  constexpr int QUIET = 5;  // frames; a picture takes some
  // Starts at the largest number, so at least one round runs; ends once 5 frames bring no new
  // request.
  for (std::size_t sent = -1; sent != driver_.http().requests.size(); driver_.step(QUIET))
    sent = driver_.http().requests.size();
}

void TestBackend::setDiamonds(int free, int bought) {
  // An answer still under way could otherwise overwrite the new purse.
  settle();
  const auto cloud = VornCloud::instance();
  cloud->state().purses = {free, bought};
  cloud->state().unconfirmed = {};
  cloud->saveLockalData();
  changePlayer(Value::object({{"diamonds", free}, {"realDiamond", bought}}));
}

std::vector<Value> TestBackend::rows(const std::string& className, const Value& where) {
  return LocalTables().find(className, {.where = where, .limit = SIZE_MAX});
}

Value TestBackend::player() {
  const auto found = rows("Player", Value::object({{"objectId", VornCloud::instance()->state().playerId}}));
  return found.empty() ? Value() : found.front();
}

std::string TestBackend::add(const std::string& className, const Value& fields) {
  LocalTables tables;
  const std::string id = tables.create(className, fields);
  tables.save();
  return id;
}

void TestBackend::changePlayer(const Value& fields) {
  LocalTables tables;
  tables.update("Player", VornCloud::instance()->state().playerId, fields);
  tables.save();
}
