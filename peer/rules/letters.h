// What the account finds in its mail box.
#pragma once

#include "game/data/records/social.h"
#include "peer/Rule.h"

namespace peer {

void Deliver(Account& account, t_account_mail_info letter);  // now
void DeliverParcel(Account& account, int package_id);        // that was won, and lay there when its time was over
void Postpone(Account& account, long seconds);               // all that lies there
void WriteAfterChapter(Account& account, const t_stage_data& stage);  // for who has won it for the first time
void ThankForHelp(Account& account);                                  // from a stranger whose trouble is over
bool IsFriend(Account& account, const std::string& guid);
int CountFriends(Account& account);
bool IsLentByAFriend(Account& account, const std::string& hero_sn);
Rows<t_account_friends_info> FriendsOf(Account& account);  // as they are now

}  // namespace peer
