// Who plays.
#pragma once

#include "peer/Account.h"

namespace peer {

std::string CodeOf(Account& account);  // by which players and their devices know the account

}  // namespace peer
