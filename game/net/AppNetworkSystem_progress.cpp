/*
 * Sends the requests for achievements, missions, privileges, activities, update rewards, the
 * treasure bowl, login rewards and daily gifts. A call goes straight to Post with a handler type
 * and the caller's callback, and a lambda fills in the request where it has fields to set. Most
 * values come from the caller, but the activity checks read their times from GameDataSystem and
 * the update rewards read the revision from GameGlobalVariables. This code only reads those shared
 * values, so they must be up to date before the call.
 */
#include "game/net/AppNetworkSystem_progress.h"

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/net/operations/account.h"
#include "game/net/operations/activities.h"
#include "game/net/operations/chat.h"
#include "game/net/operations/gifts.h"
#include "game/net/operations/missions.h"
#include "game/net/operations/teams.h"
#include "game/net/operations/vip.h"

namespace AppNetworkSystem {

void CheckCelebrityTitle(_OnResponseCallback callback) { Post<CheckCelebrityTitleHandler>(callback); }

void GetAchievementData(_OnResponseCallback callback) { Post<GetAchievementData_Handler>(callback); }

void GetAccountAchievementValues(_OnResponseCallback callback) { Post<GetAccountAchievementValues_Handler>(callback); }

// The four ints go into fields of the same names without being checked. As (2, 3, 1, 50) they mean
// group 2, order 3, condition 1 and value 50.
void ConfirmGetRewardFromAchieve(int achieve_group, int achieve_order, int achieve_condition, int achieve_value,
                                 _OnResponseCallback callback) {
  Post<ConfirmGetRewardFromAchievement_Handler>(callback, [&](auto& request) {
    request.achieve_group = achieve_group;
    request.achieve_order = achieve_order;
    request.achieve_condition = achieve_condition;
    request.achieve_value = achieve_value;
  });
}

// The handler is named after the rank and not the experience, so look for
// GetAccountVipRankDataHandler to follow the reply.
void GetVipExpData(_OnResponseCallback callback) { Post<GetAccountVipRankDataHandler>(callback); }

void BuyVipPackage(int vip_level, _OnResponseCallback callback) {
  Post<BuyVipPackageHandler>(callback, [&](auto& request) { request.vip_level = vip_level; });
}

void GetDailyMissionData(_OnResponseCallback callback) { Post<GetDailyMissionDataHandler>(callback); }

void GetDailyMissionRecord(_OnResponseCallback callback) { Post<GetDailyMissionRecordsHandler>(callback); }

// A mission is named by type and order together; the order alone does not say which type it
// belongs to.
void GetDailyMissionReward(int mission_type, int mission_order, _OnResponseCallback callback) {
  Post<GetDailyMissionRewardHandler>(callback, [&](auto& request) {
    request.mission_type = mission_type;
    request.mission_order = mission_order;
  });
}

void GetNewbieMissionData(_OnResponseCallback callback) { Post<GetNewbieMissionDataHandler>(callback); }

void ConfirmTeamLvReward(int team_level, _OnResponseCallback callback) {
  Post<ConfirmTeamLevelRewardHandler>(callback, [&](auto& request) { request.team_level = team_level; });
}

// Both the level and the idx are sent, whereas ConfirmTeamLvReward needs the level alone.
void BuyTeamLevelPackage(int team_level, int idx, _OnResponseCallback callback) {
  Post<BuyTeamLevelPackageHandler>(callback, [&](auto& request) {
    request.team_level = team_level;
    request.idx = idx;
  });
}

// The tag is passed on as it is, so what it selects is not decided here.
void GetActivityScheduleTable(int tag, _OnResponseCallback callback) {
  Post<GetActivityScheduleTableHandler>(callback, [&](auto& request) { request.tag = tag; });
}

void CheckAccountActivitySchedule(_OnResponseCallback callback) {
  // Sends only the create time. The schedule and record times belong to
  // CheckAccountActivityRecords, so the two checks can move forward separately.
  Post<CheckAccountActivityScheduleHandler>(
      callback, [&](auto& request) { request.create_check_time = GameDataSystem::m_activity_create_check_time; });
}

void CheckAccountActivityRecords(_OnResponseCallback callback) {
  // Two separate times go out, one for schedules and one for records. Mixing them up would still
  // compile if their types match, so keep each with the field of its own name.
  Post<CheckAccountActivityRecordsHandler>(callback, [&](auto& request) {
    request.schedule_check_time = GameDataSystem::m_activity_schedule_check_time;
    request.record_check_time = GameDataSystem::m_activity_record_check_time;
  });
}

// The activity is named by its schedule_sn as text, and the entry within it by type_id and order.
void ConfirmActivityReward(const std::string& schedule_sn, int type_id, int order, int is_buy,
                           _OnResponseCallback callback) {
  Post<ConfirmActivityRewardHandler>(callback, [&](auto& request) {
    request.schedule_sn = schedule_sn;
    request.type_id = type_id;
    // The request calls this field c_order, unlike the parameter.
    request.c_order = order;
    request.is_buy = is_buy;
  });
}

// The code is sent just as it was given, with no trimming or change of case, so any tidying of
// typed input has to be done by the caller.
void ConfirmActiveCodeReward(const std::string& code, _OnResponseCallback callback) {
  Post<ConfirmActiveCodeHandler>(callback, [&](auto& request) { request.active_code = code; });
}

void CheckUpdateReward(_OnResponseCallback callback) {
  // The revision is not a parameter, so a caller cannot ask about another one. Checking,
  // preordering and receiving read the same variable and so speak of the same revision as long as
  // it does not change between the calls.
  Post<CheckUpdateRewardHandler>(callback,
                                 [&](auto& request) { request.version = GameGlobalVariables::m_svn_revision; });
}

// Nothing here remembers whether CheckUpdateReward was called before, so the order of the three
// steps is up to the caller.
void PreorderUpdateReward(_OnResponseCallback callback) {
  Post<UpdateRewardPreorderHandler>(callback,
                                    [&](auto& request) { request.version = GameGlobalVariables::m_svn_revision; });
}

void ReceiveUpdateReward(_OnResponseCallback callback) {
  Post<UpdateRewardReceiveHandler>(callback,
                                   [&](auto& request) { request.version = GameGlobalVariables::m_svn_revision; });
}

void GetSystemMarqueeList(_OnResponseCallback callback) { Post<GetSystemMarqueeListHandler>(callback); }

// Function and handler type share one name. Without the leading :: the name would mean this
// function, which cannot serve as the template's type argument.
void GetTreasureBowlDataHandler(_OnResponseCallback callback) { Post<::GetTreasureBowlDataHandler>(callback); }

void GetAccountTreasureBowlRecords(_OnResponseCallback callback) {
  Post<GetAccountTreasureBowlRecordsHandler>(callback);
}

// As with GetTreasureBowlDataHandler, the :: picks the global handler type over this function.
void DrawTreasureBowlHandler(_OnResponseCallback callback) { Post<::DrawTreasureBowlHandler>(callback); }

void GetActivityPiecesFusionData(_OnResponseCallback callback) { Post<GetActivityPiecesFusionDataHandler>(callback); }

// Needs the schedule_sn as well as the fusion_type, so the caller must know which schedule the
// fusion belongs to.
void ActivityPiecesFusion(const std::string& schedule_sn, int fusion_type, _OnResponseCallback callback) {
  Post<ActivityPiecesFusionHandler>(callback, [&](auto& request) {
    request.schedule_sn = schedule_sn;
    request.fusion_type = fusion_type;
  });
}

void GetCumulativeLoginData(_OnResponseCallback callback) { Post<GetCumulativeLoginDataHandler>(callback); }

// The caller states whether the reward has expired; it is not worked out here from the day. For
// example, (4, 7, 0) sends reward_id 4, day 7 and expired 0.
void ConfirmCumulativeLoginReward(int reward_id, int day, int expired, _OnResponseCallback callback) {
  Post<ConfirmCumulativeLoginRewardHandler>(callback, [&](auto& request) {
    request.reward_id = reward_id;
    request.day = day;
    request.expired = expired;
  });
}

void GetAccountDailyGift(_OnResponseCallback callback) { Post<GetAccountDailyGiftHandler>(callback); }

// The gift is named by its id alone, and no account is passed in.
void ConfirmAccountDailyGift(int gift_id, _OnResponseCallback callback) {
  Post<ConfirmAccountDailyGiftHandler>(callback, [&](auto& request) { request.gift_id = gift_id; });
}

}  // namespace AppNetworkSystem
