/*
 * Turns calls about chat, the CA_ tournament and escorts into requests to the server. Nearly all
 * of it is a thin layer: Post gets a handler type and the callback, and where there are arguments
 * a lambda copies them into the request. Two kinds of call do more. Those that save an escort team
 * stop early when there is no team and otherwise send it as JSON, and EndEscortGuard adds a count
 * kept in GameDataSystem. No function here returns anything, so a caller learns the outcome
 * through its callback or through state changed elsewhere.
 */
#include "game/net/AppNetworkSystem_contests.h"

#include "game/data/GameDataSystem_escort.h"
#include "game/net/operations/chat.h"
#include "game/net/operations/cross_arena.h"
#include "game/net/operations/escort.h"
#include "game/net/operations/escort_guard.h"
#include "game/net/operations/escort_rob.h"

namespace AppNetworkSystem {

// The caller supplies both serial numbers, one for messages and one for system entries; nothing
// here remembers how far an earlier call got.
void GetChatroomMsg(int chatroom_id, int client_msg_sn, int client_sys_sn, int get_latest,
                    _OnResponseCallback callback) {
  // The lambda captures the arguments by reference, so it is valid only while this function runs
  // and must not be stored for later. The same holds for the other lambdas below.
  Post<ChatroomGetMessageHandler>(callback, [&](auto& request) {
    request.chatroom_id = chatroom_id;
    request.client_msg_sn = client_msg_sn;
    request.client_sys_sn = client_sys_sn;
    request.get_latest = get_latest;
  });
}

// Two names change on the way: msg becomes message and receiver becomes receiver_name in the
// request.
void AddChatroomMsg(int chatroom_id, int client_msg_sn, const std::string& msg, const std::string& receiver,
                    _OnResponseCallback callback) {
  Post<ChatroomAddMessageHandler>(callback, [&](auto& request) {
    request.chatroom_id = chatroom_id;
    request.client_msg_sn = client_msg_sn;
    request.message = msg;
    request.receiver_name = receiver;
  });
}

// The teams go into the request as a list of rows, unlike the escort calls, which turn a single
// team into JSON text first.
void CA_SignUp(const List<Row<t_account_team>>& all_team_data, _OnResponseCallback callback) {
  Post<CA_SignUpHandler>(callback, [&](auto& request) { request.all_team_data = all_team_data; });
}

void CA_CheckSignUp(_OnResponseCallback callback) { Post<CA_CheckSignUpHandler>(callback); }

// Takes the same full list as CA_SignUp, not just the team that changed.
void CA_UpdatTeam(const List<Row<t_account_team>>& all_team_data, _OnResponseCallback callback) {
  Post<CA_UpdatTeamHandler>(callback, [&](auto& request) { request.all_team_data = all_team_data; });
}

void CA_GetTeamData(_OnResponseCallback callback) { Post<CA_GetTeamDataHandler>(callback); }

void CA_GetAllMatchRecords(_OnResponseCallback callback) { Post<CA_GetAllMatchRecordsHandler>(callback); }

void CA_GetPreMatchRecords(_OnResponseCallback callback) { Post<CA_GetPreMatchRecordsHandler>(callback); }

void CA_GetSemiFinalMatchRecords(_OnResponseCallback callback) { Post<CA_GetSemiFinalMatchRecordsHandler>(callback); }

void CA_GetFinalMatchRecords(_OnResponseCallback callback) { Post<CA_GetFinalMatchRecordsHandler>(callback); }

void CA_GetChampion(_OnResponseCallback callback) { Post<CA_GetChampionHandler>(callback); }

// A bet is named by three numbers together: round, match and position. No stake is passed.
void CA_Bet(int round_id, int match_id, int pos_id, _OnResponseCallback callback) {
  Post<CA_BetHandler>(callback, [&](auto& request) {
    request.round_id = round_id;
    request.match_id = match_id;
    request.pos_id = pos_id;
  });
}

void CA_CheckBetBonus(_OnResponseCallback callback) { Post<CA_CheckBetBonusHandler>(callback); }

void CA_GetBetRecords(_OnResponseCallback callback) { Post<CA_GetBetRecordsHandler>(callback); }

void CA_CheckMatchReward(_OnResponseCallback callback) { Post<CA_CheckMatchRewardHandler>(callback); }

void CA_GetMatchReward(_OnResponseCallback callback) { Post<CA_GetMatchRewardHandler>(callback); }

// The two lists are copied as they stand and their lengths are not compared here, so the caller
// has to keep them in step.
void CA_GetOthersTeamData(const List<int>& other_server_codes, const List<std::string>& other_guids,
                          _OnResponseCallback callback) {
  Post<CA_GetOthersTeamDataHandler>(callback, [&](auto& request) {
    request.other_server_codes = other_server_codes;
    request.other_guids = other_guids;
  });
}

void MarketBuyEscortGuardPoints(_OnResponseCallback callback) { Post<MarketBuyEscortGuardPointsHandler>(callback); }

void MarketBuyEscortRobPoints(_OnResponseCallback callback) { Post<MarketBuyEscortRobPointsHandler>(callback); }

void GetEscortTips(_OnResponseCallback callback) { Post<GetEscortTipsHandler>(callback); }

void AccountEscortGuardTeam(int mode, const Row<t_account_team>& now_team_data, _OnResponseCallback callback) {
  // The row is dereferenced below, so a null one must stop here. The callback is not called in
  // that case, and a caller waiting for it would wait forever.
  if (!now_team_data) return;
  Post<AccountEscortGuardTeamHandler>(callback, [&](auto& request) {
    request.mode = mode;
    request.account_team_data = WriteJson(*now_team_data);
  });
}

void SelectEscortGuardPath(int path_id, _OnResponseCallback callback) {
  Post<SelectEscortGuardPathHandler>(callback, [&](auto& request) { request.path_id = path_id; });
}

// The price comes from the caller and is passed on unchanged; it is not worked out or compared
// with the player's gold here.
void RefreshEscortGuardCart(int path_id, int cost_gold, _OnResponseCallback callback) {
  Post<RefreshEscortGuardCartHandler>(callback, [&](auto& request) {
    request.path_id = path_id;
    request.cost_gold = cost_gold;
  });
}

void StartEscortGuard(int path_id, _OnResponseCallback callback) {
  Post<StartEscortGuardHandler>(callback, [&](auto& request) { request.path_id = path_id; });
}

void RefreshEscortGuardAugur(int path_id, int cost_gold, _OnResponseCallback callback) {
  Post<RefreshEscortGuardAugurHandler>(callback, [&](auto& request) {
    request.path_id = path_id;
    request.cost_gold = cost_gold;
  });
}

void GetEscortGuardEventHandler(int path_id, _OnResponseCallback callback) {
  // The leading :: is needed. Inside this namespace the plain name means this very function, which
  // hides the global handler type of the same name.
  Post<::GetEscortGuardEventHandler>(callback, [&](auto& request) { request.path_id = path_id; });
}

// event_sn says which event on the path is meant, so it has to be known before this call.
void EscortGuardEventHandler(int path_id, int event_sn, _OnResponseCallback callback) {
  // Again the :: picks the global handler type over the function being defined.
  Post<::EscortGuardEventHandler>(callback, [&](auto& request) {
    request.path_id = path_id;
    request.event_sn = event_sn;
  });
}

void GetEscortGuardFight(int path_id, _OnResponseCallback callback) {
  Post<GetEscortGuardFightHandler>(callback, [&](auto& request) { request.path_id = path_id; });
}

void EndEscortGuard(int path_id, _OnResponseCallback callback) {
  Post<EndEscortGuardHandler>(callback, [&](auto& request) {
    request.path_id = path_id;
    // The caller does not pass this count. It is read from GameDataSystem when the request is
    // filled in, so it must be up to date before the call.
    request.npc_robed_count = GameDataSystem::m_escort_npc_robed_succeed_count;
  });
}

// The function and its handler spell the middle of the name differently, so a search for one
// spelling misses the other. The next function is the same.
void GetEscortGaurdRefreshCounts(_OnResponseCallback callback) { Post<GetEscortGuardRefreshCountsHandler>(callback); }

void GetEscortGaurdRefreshData(_OnResponseCallback callback) { Post<GetEscortGuardRefreshDataHandler>(callback); }

void AccountEscortRobTeam(int mode, const Row<t_account_team>& now_team_data, _OnResponseCallback callback) {
  // Same rule as for the guard team: a null row means no request and no callback.
  if (!now_team_data) return;
  Post<AccountEscortRobTeamHandler>(callback, [&](auto& request) {
    request.mode = mode;
    request.account_team_data = WriteJson(*now_team_data);
  });
}

// Unlike RefreshEscortGuardCart this takes no path, only the price.
void RefreshEscortRobCart(int cost_gold, _OnResponseCallback callback) {
  Post<RefreshEscortRobCartHandler>(callback, [&](auto& request) { request.cost_gold = cost_gold; });
}

// Robbing needs the guard's guid as well as the path, where StartEscortGuard manages with the path
// alone.
void StartEscortRob(int path_id, const std::string& guard_guid, _OnResponseCallback callback) {
  Post<StartEscortRobHandler>(callback, [&](auto& request) {
    request.path_id = path_id;
    request.guard_guid = guard_guid;
  });
}

void RefreshEscortRobAugur(int path_id, const std::string& guard_guid, int cost_gold, _OnResponseCallback callback) {
  Post<RefreshEscortRobAugurHandler>(callback, [&](auto& request) {
    request.path_id = path_id;
    request.guard_guid = guard_guid;
    request.cost_gold = cost_gold;
  });
}

void GetEscortRobedTeamHandler(int path_id, const std::string& robed_guid, _OnResponseCallback callback) {
  // The :: is needed here for the same reason as in GetEscortGuardEventHandler.
  Post<::GetEscortRobedTeamHandler>(callback, [&](auto& request) {
    request.path_id = path_id;
    request.robed_guid = robed_guid;
  });
}

// The number of wins is an argument, in contrast to EndEscortGuard, which reads its count from
// shared state.
void EndEscortRob(int path_id, int win_times, const std::string& guard_guid, _OnResponseCallback callback) {
  Post<EndEscortRobHandler>(callback, [&](auto& request) {
    request.path_id = path_id;
    request.win_times = win_times;
    request.guard_guid = guard_guid;
  });
}

}  // namespace AppNetworkSystem
