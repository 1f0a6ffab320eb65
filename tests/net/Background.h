// What the lobby asks by itself, again and again.
#pragma once

#include <set>
#include <string>

// Names the requests whose refusals must not reach the player. The background test goes through
// the set, spoils one name after another with a refusal, and expects a negative code but no
// message box. A name added here is therefore tested at once, and has to be spelled like its
// handler.
inline const std::set<std::string> kBackground{"RefreshMarqueeHandler",
                                               "GetSystemMarqueeListHandler",
                                               "CheckRewardScheduleHandler",
                                               "CheckAccountLatestMail",
                                               "CheckAccountLatestRevengeMail",
                                               "CheckAccountActivityScheduleHandler",
                                               "CheckAccountActivityRecordsHandler",
                                               "CheckGameApHandler",
                                               "CheckSpellPointsHandler",
                                               "CheckBloodBooksHandler",
                                               "CheckFreeGoldDrawApHandler",
                                               "CheckFreeMoneyDrawApHandler",
                                               "GetOnlineRewardDataHandler"};
