#pragma once
#include "cloud/CloudRecords.h"

// Made-up records, to see dialogs and logs without waiting for the real thing.
namespace Samples {

Value deal();
Value pushSale();
InviteReward joinedFriends();
ErrorRecord touchError();
ErrorRecord drawError();
LevelStatsData victory();

}  // namespace Samples
