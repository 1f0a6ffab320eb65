// The war of the forces, their dungeon and shop.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// Declares the client calls for the war between forces: fights and their results, rank commands,
// inspiration and rewards, the records of these, and the rankings, shop, stage progress and
// dungeon gift of a force. The functions return void, so an outcome can reach the caller through
// the callback, which stands last and defaults to {} so that a call may leave it out.
void GVG_GetWarehouseCharData(_OnResponseCallback callback = {});
void GVG_FightStandby(_OnResponseCallback callback = {});
void GVG_FightMatch(_OnResponseCallback callback = {});
void GVG_FightStart(_OnResponseCallback callback = {});
// The three string lists share one type, as do the four int lists, so swapping win_sns with
// lose_sns, or two of the stack lists, still compiles. Check the order of arguments at each call.
void GVG_FightResult(int win_flag, const List<std::string>& char_sns, const List<std::string>& win_sns,
                     const List<std::string>& lose_sns, const List<int>& char_hps, const List<int>& buff_stack_1s,
                     const List<int>& buff_stack_3s, const List<int>& buff_stack_4s, _OnResponseCallback callback = {});
void GVG_RankCommand(int command_id, _OnResponseCallback callback = {});
void GVG_Inspire(_OnResponseCallback callback = {});
void GVG_GetRankingReward(_OnResponseCallback callback = {});
void GVG_CheckFightTimesReward(_OnResponseCallback callback = {});
void GVG_UseGoldPellet(const std::string& char_sn, _OnResponseCallback callback = {});
void GVG_GetRankCommandRecords(_OnResponseCallback callback = {});
void GVG_GetRankCommandReleaseRecords(_OnResponseCallback callback = {});
void GVG_GetInspireRecords(_OnResponseCallback callback = {});
void GVG_GetBroadcastRecords(_OnResponseCallback callback = {});
void GVG_GetOpponentTeadData(const std::string& opponent_guid, _OnResponseCallback callback = {});
void GetForceTopRanking(_OnResponseCallback callback = {});
void GetForceRanking(_OnResponseCallback callback = {});
void RefreshForceShopData(_OnResponseCallback callback = {});
void GetForceShopData(_OnResponseCallback callback = {});
// Both shop arguments are ints, the sn first and the id second; the compiler won't notice them
// reversed.
void BuyAccountForceShop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback = {});
void GetForceStageProgress(int forceID, _OnResponseCallback callback = {});
void GetAccountDoungeonGift(int gift_id, _OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
