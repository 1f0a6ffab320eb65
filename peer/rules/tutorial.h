#pragma once

#include "peer/Account.h"

namespace peer {

void Learn(Account& account, int lesson);  // once, and it pays

}  // namespace peer
