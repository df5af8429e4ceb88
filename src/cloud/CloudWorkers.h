/*
 * Builds the whole set of workers around one facade. Each takes the facade's state in its
 * constructor, so that state must exist first. The facade holds the set only once it is complete,
 * so a worker's constructor must not reach for another worker.
 */
#pragma once
#include "cloud/backend/CloudLogs.h"
#include "cloud/backend/ParseDB.h"
#include "cloud/social/FbHelper.h"
#include "cloud/social/FbManager.h"
#include "cloud/social/Friends.h"
#include "cloud/sync/AccountLink.h"
#include "cloud/sync/CloudLocalSave.h"
#include "cloud/sync/CloudManager.h"
#include "cloud/sync/PlayerLookup.h"
#include "cloud/sync/PlayerRow.h"
#include "cloud/sync/Purses.h"
#include "cloud/sync/ScoreRows.h"

// Those who do the work behind VornCloud.
struct CloudWorkers {
  explicit CloudWorkers(VornCloud& facade) : cloud(facade) {}

  // Stays the first member: members are built in the order of declaration, and the workers below
  // are built from it.
  VornCloud& cloud;
  CloudLocalSave dataSave{cloud};
  ParseDB parseDB{cloud};
  CloudLogs logs{cloud};
  PlayerRow player{cloud};
  PlayerLookup lookup{cloud};
  CloudManager cloudManager{cloud};
  Purses purses{cloud};
  ScoreRows scores{cloud};
  AccountLink account{cloud};
  FbManager fbManager{cloud};
  FbHelper fbHelper{cloud};
  Friends friends{cloud};
};
