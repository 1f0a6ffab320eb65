// Achievements, missions, privileges, activities and login rewards.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// Takes nothing but the callback, so there is no way to ask about a certain title.
void CheckCelebrityTitle(_OnResponseCallback callback = {});
void GetAchievementData(_OnResponseCallback callback = {});
void GetAccountAchievementValues(_OnResponseCallback callback = {});
// The caller must supply all four values that describe the achievement, because nothing is looked
// up from the group and order.
void ConfirmGetRewardFromAchieve(int achieve_group, int achieve_order, int achieve_condition, int achieve_value,
                                 _OnResponseCallback callback = {});
void GetVipExpData(_OnResponseCallback callback = {});
void BuyVipPackage(int vip_level, _OnResponseCallback callback = {});
void GetDailyMissionData(_OnResponseCallback callback = {});
void GetDailyMissionRecord(_OnResponseCallback callback = {});
// Type comes before order, and both are ints, so the compiler does not notice a swap.
void GetDailyMissionReward(int mission_type, int mission_order, _OnResponseCallback callback = {});
void GetNewbieMissionData(_OnResponseCallback callback = {});
void ConfirmTeamLvReward(int team_level, _OnResponseCallback callback = {});
// Level first, then idx: BuyTeamLevelPackage(20, 1) is idx 1 of level 20.
void BuyTeamLevelPackage(int team_level, int idx, _OnResponseCallback callback = {});
void GetActivityScheduleTable(int tag, _OnResponseCallback callback = {});
// The time sent with this check comes from GameDataSystem and not from the caller.
void CheckAccountActivitySchedule(_OnResponseCallback callback = {});
void CheckAccountActivityRecords(_OnResponseCallback callback = {});
// Only schedule_sn is text; the three ints after it must keep the order type_id, order, is_buy.
void ConfirmActivityReward(const std::string& schedule_sn, int type_id, int order, int is_buy,
                           _OnResponseCallback callback = {});
void ConfirmActiveCodeReward(const std::string& code, _OnResponseCallback callback = {});
// The client's own revision is added to the request, as it is for the preorder and the receipt
// below.
void CheckUpdateReward(_OnResponseCallback callback = {});
void PreorderUpdateReward(_OnResponseCallback callback = {});
void ReceiveUpdateReward(_OnResponseCallback callback = {});
void GetSystemMarqueeList(_OnResponseCallback callback = {});
// In spite of its ending this is a function, not a handler type. A global type of the same name
// exists, so code inside this namespace must write :: to reach the type.
void GetTreasureBowlDataHandler(_OnResponseCallback callback = {});
void GetAccountTreasureBowlRecords(_OnResponseCallback callback = {});
void DrawTreasureBowlHandler(_OnResponseCallback callback = {});
void GetActivityPiecesFusionData(_OnResponseCallback callback = {});
void ActivityPiecesFusion(const std::string& schedule_sn, int fusion_type, _OnResponseCallback callback = {});
void GetCumulativeLoginData(_OnResponseCallback callback = {});
// All three ints are required; expired has no default, so each caller has to decide it.
void ConfirmCumulativeLoginReward(int reward_id, int day, int expired, _OnResponseCallback callback = {});
void GetAccountDailyGift(_OnResponseCallback callback = {});
void ConfirmAccountDailyGift(int gift_id, _OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
