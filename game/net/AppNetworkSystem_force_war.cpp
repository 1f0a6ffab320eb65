/*
 * Sends the requests of the force war, along with those for force rankings, the force shop and
 * force stages. Post does the sending, with a handler type chosen by each function and a lambda
 * where there are values to fill in. The calls around a fight are tied together by a stage key:
 * GVG_FightResult reads it from a static member of GVG_FightStartHandler instead of taking it as
 * an argument. A start therefore has to come before the result it belongs to.
 */
#include "game/net/AppNetworkSystem_force_war.h"

#include "game/net/operations/force_offices.h"
#include "game/net/operations/force_war.h"
#include "game/net/operations/forces.h"

namespace AppNetworkSystem {

void GVG_GetWarehouseCharData(_OnResponseCallback callback) { Post<GVG_GetWarehouseCharData_Handler>(callback); }

void GVG_FightStandby(_OnResponseCallback callback) { Post<GVG_FightStandbyHandler>(callback); }

void GVG_FightMatch(_OnResponseCallback callback) { Post<GVG_FightMatchHandler>(callback); }

// Takes no stage key and returns none; the key is picked up later from the handler's static
// member.
void GVG_FightStart(_OnResponseCallback callback) { Post<GVG_FightStartHandler>(callback); }

// The caller passes three lists of strings and four of ints. Neighbouring lists share a type, so a
// wrong order compiles and sends the wrong data.
void GVG_FightResult(int win_flag, const List<std::string>& char_sns, const List<std::string>& win_sns,
                     const List<std::string>& lose_sns, const List<int>& char_hps, const List<int>& buff_stack_1s,
                     const List<int>& buff_stack_3s, const List<int>& buff_stack_4s, _OnResponseCallback callback) {
  Post<GVG_FightResultHandler>(callback, [&](auto& request) {
    request.win_flag = win_flag;
    request.char_sns = char_sns;
    request.win_sns = win_sns;
    request.lose_sns = lose_sns;
    request.char_hps = char_hps;
    // The buff lists are numbered 1, 3 and 4, so do not count positions when matching them to the
    // arguments.
    request.buff_stack_1s = buff_stack_1s;
    request.buff_stack_3s = buff_stack_3s;
    request.buff_stack_4s = buff_stack_4s;
    // There is a single shared key, read when this request is filled in. If another start has
    // replaced it by then, the result goes out with the newer key.
    request.stage_key = GVG_FightStartHandler::m_stage_key;
  });
}

void GVG_RankCommand(int command_id, _OnResponseCallback callback) {
  Post<GVG_RankCommandHandler>(callback, [&](auto& request) { request.command_id = command_id; });
}

void GVG_Inspire(_OnResponseCallback callback) { Post<GVG_InspireHandler>(callback); }

void GVG_GetRankingReward(_OnResponseCallback callback) { Post<GVG_GetRankingRewardHandler>(callback); }

void GVG_CheckFightTimesReward(_OnResponseCallback callback) { Post<GVG_CheckFightTimesRewardHandler>(callback); }

void GVG_UseGoldPellet(const std::string& char_sn, _OnResponseCallback callback) {
  Post<GVG_UseGoldPelletHandler>(callback, [&](auto& request) { request.char_sn = char_sn; });
}

void GVG_GetRankCommandRecords(_OnResponseCallback callback) { Post<GVG_GetRankCommandRecordsHandler>(callback); }

void GVG_GetRankCommandReleaseRecords(_OnResponseCallback callback) {
  Post<GVG_GetRankCommandReleaseRecordsHandler>(callback);
}

void GVG_GetInspireRecords(_OnResponseCallback callback) { Post<GVG_GetInspireRecordsHandler>(callback); }

void GVG_GetBroadcastRecords(_OnResponseCallback callback) { Post<GVG_GetBroadcastRecordsHandler>(callback); }

// The argument opponent_guid is sent in a field called simply guid.
void GVG_GetOpponentTeadData(const std::string& opponent_guid, _OnResponseCallback callback) {
  Post<GVG_GetOpponentTeamData_Handler>(callback, [&](auto& request) { request.guid = opponent_guid; });
}

void GetForceTopRanking(_OnResponseCallback callback) { Post<GetForceTopRankingHandler>(callback); }

void GetForceRanking(_OnResponseCallback callback) { Post<GetForceRankingHandler>(callback); }

// Refreshing and reading the shop are separate requests: this one uses the refresh handler, and
// GetForceShopData below uses the one that fetches the data.
void RefreshForceShopData(_OnResponseCallback callback) { Post<ForceShopRefreshItemHandler>(callback); }

void GetForceShopData(_OnResponseCallback callback) { Post<GetAccountForceShopDataHandler>(callback); }

// An item is named by both its serial number and its id, in that order; both are ints.
void BuyAccountForceShop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback) {
  Post<BuyForceShopItemHandler>(callback, [&](auto& request) {
    request.shop_item_sn = shop_item_sn;
    request.shop_item_id = shop_item_id;
  });
}

void GetForceStageProgress(int forceID, _OnResponseCallback callback) {
  Post<GetForceStageProgressHandler>(callback, [&](auto& request) { request.force_id = forceID; });
}

// The name differs on the other side: gift_id is sent as treasure_id, through the handler for
// force stage treasure.
void GetAccountDoungeonGift(int gift_id, _OnResponseCallback callback) {
  Post<GetForceStageTreasureHandler>(callback, [&](auto& request) { request.treasure_id = gift_id; });
}

}  // namespace AppNetworkSystem
