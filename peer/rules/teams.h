// How strong the account's own teams are.
#pragma once

#include "peer/Account.h"

namespace peer {

int MightOf(Account& account, int team_id);
int MightFromHouse(Account& account);  // what master level and magic weapons add to each hero who fights

}  // namespace peer
