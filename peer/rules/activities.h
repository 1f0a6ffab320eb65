// Activities that other topics count for.
#pragma once

#include "game/data/records/activities.h"
#include "peer/Account.h"

namespace peer {

void CountForActivity(Account& account, int type, int more);  // who has none of it so far takes part from now on

}  // namespace peer
