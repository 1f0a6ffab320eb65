// Which activities the player has looked at, in a small file for each server and account.
#pragma once

#include "game/game.h"

namespace SpecialActiveityChatchSystem {

List<std::string> GetSNs();  // the schedules, by their sn
void WriteSNs(const List<std::string>& sns);

}  // namespace SpecialActiveityChatchSystem
