// How strong the account's own teams are, and what its heroes have drunk.
#pragma once

#include "peer/Account.h"

namespace peer {

int MightOf(Account& account, int team_id);
int MightFromHouse(Account& account);  // what master level and magic weapons add to each hero who fights
int DewOf(Account& account, const std::string& hero_sn);  // that his slots of waking have taken

}  // namespace peer
