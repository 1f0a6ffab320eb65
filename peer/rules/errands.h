// Who is away on an errand.
#pragma once

#include "peer/Account.h"

namespace peer {

int ErrandOf(Account& account, const std::string& hero_sn);  // its order; 0 for who is at home

}  // namespace peer
