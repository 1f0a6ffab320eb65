// Who sits on the chapters' doorsteps.
#pragma once

#include "game/data/records/stages.h"
#include "peer/Rule.h"

namespace peer {

std::vector<t_chapter_lords_records> Lords(Account& account, int stage);  // three, the best first

}  // namespace peer
