// Chat, the tournament of all servers and escorts.
#pragma once

#include "game/data/records/team.h"
#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// get_latest is an int like the three numbers before it, so a wrong order of arguments still
// compiles.
void GetChatroomMsg(int chatroom_id, int client_msg_sn, int client_sys_sn, int get_latest,
                    _OnResponseCallback callback = {});
// The message comes before the receiver; both are strings, and swapping them would send the name
// as the text.
void AddChatroomMsg(int chatroom_id, int client_msg_sn, const std::string& msg, const std::string& receiver,
                    _OnResponseCallback callback = {});
// Expects a list of team rows, so even a single team has to be wrapped in a list.
void CA_SignUp(const List<Row<t_account_team>>& all_team_data, _OnResponseCallback callback = {});
void CA_CheckSignUp(_OnResponseCallback callback = {});
void CA_UpdatTeam(const List<Row<t_account_team>>& all_team_data, _OnResponseCallback callback = {});
void CA_GetTeamData(_OnResponseCallback callback = {});
void CA_GetAllMatchRecords(_OnResponseCallback callback = {});
void CA_GetPreMatchRecords(_OnResponseCallback callback = {});
void CA_GetSemiFinalMatchRecords(_OnResponseCallback callback = {});
void CA_GetFinalMatchRecords(_OnResponseCallback callback = {});
void CA_GetChampion(_OnResponseCallback callback = {});
// The order is round, match, position, from the widest to the narrowest.
void CA_Bet(int round_id, int match_id, int pos_id, _OnResponseCallback callback = {});
void CA_CheckBetBonus(_OnResponseCallback callback = {});
void CA_GetBetRecords(_OnResponseCallback callback = {});
void CA_CheckMatchReward(_OnResponseCallback callback = {});
void CA_GetMatchReward(_OnResponseCallback callback = {});
// Server codes and guids travel in separate lists. To ask about two players, pass two codes and
// two guids in matching order.
void CA_GetOthersTeamData(const List<int>& other_server_codes, const List<std::string>& other_guids,
                          _OnResponseCallback callback = {});
void MarketBuyEscortGuardPoints(_OnResponseCallback callback = {});
void MarketBuyEscortRobPoints(_OnResponseCallback callback = {});
void GetEscortTips(_OnResponseCallback callback = {});
// Without a team nothing is sent.
void AccountEscortGuardTeam(int mode, const Row<t_account_team>& now_team_data, _OnResponseCallback callback = {});
void SelectEscortGuardPath(int path_id, _OnResponseCallback callback = {});
// Path first, then price: for path 2 at 50 gold the call is (2, 50). RefreshEscortGuardAugur has
// the same order.
void RefreshEscortGuardCart(int path_id, int cost_gold, _OnResponseCallback callback = {});
void StartEscortGuard(int path_id, _OnResponseCallback callback = {});
void RefreshEscortGuardAugur(int path_id, int cost_gold, _OnResponseCallback callback = {});
// Despite its ending this is a function that sends a request; the handler type of the same name
// lives in the global namespace.
void GetEscortGuardEventHandler(int path_id, _OnResponseCallback callback = {});
void EscortGuardEventHandler(int path_id, int event_sn, _OnResponseCallback callback = {});
void GetEscortGuardFight(int path_id, _OnResponseCallback callback = {});
// Set GameDataSystem::m_escort_npc_robed_succeed_count before calling, since its value is sent
// along.
void EndEscortGuard(int path_id, _OnResponseCallback callback = {});
void GetEscortGaurdRefreshCounts(_OnResponseCallback callback = {});
void GetEscortGaurdRefreshData(_OnResponseCallback callback = {});
// As with the guard team, a null row sends nothing and leaves the callback uncalled.
void AccountEscortRobTeam(int mode, const Row<t_account_team>& now_team_data, _OnResponseCallback callback = {});
void RefreshEscortRobCart(int cost_gold, _OnResponseCallback callback = {});
void StartEscortRob(int path_id, const std::string& guard_guid, _OnResponseCallback callback = {});
// The guid stands between the two ints, so the price comes third here and second in the guard's
// version.
void RefreshEscortRobAugur(int path_id, const std::string& guard_guid, int cost_gold,
                           _OnResponseCallback callback = {});
void GetEscortRobedTeamHandler(int path_id, const std::string& robed_guid, _OnResponseCallback callback = {});
// win_times is the caller's own tally and comes before the guid.
void EndEscortRob(int path_id, int win_times, const std::string& guard_guid, _OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
