/*
 * Takes answers about the account into the client's store. The handlers for data override
 * OnSuccess and pass the rows of their response on to GameDataSystem, RichDataSystem and the
 * timers. The two that set a name override HandleResponse instead, because they choose their own
 * message boxes, and they finish with the callback in every case.
 */
#include "game/net/operations/account.h"

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/RichDataSystem.h"
#include "game/data/StringTable.h"
#include "game/data/TeachingManager_learnt.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(17, GetGameTipsHandler)
ENTER_HANDLER(22, GetAccountDataHandler)
ENTER_HANDLER(25, GetAccountResourceHandler)
ENTER_HANDLER(26, ChangeUsernameHandler)
ENTER_HANDLER(27, RandomUsernameHandler)
ENTER_HANDLER(28, ApplyUsernameHandler)
ENTER_HANDLER(281, CheckCelebrityTitleHandler)

void GetGameTipsHandler::OnSuccess() { GameDataSystem::SetGameTips(response().game_tips); }

// Fills the account's part of the store from one large answer. The order counts where a step works
// on what an earlier one has stored, as with the stage logs and the achievement status.
void GetAccountDataHandler::OnSuccess() {
  const auto& account = response();
  GameDataSystem::own::m_account_info = account.account_info_row;
  // A missing level row leaves the former level in place, whereas the account info above is
  // replaced in any case.
  if (account.account_level) GameDataSystem::own::m_account_level = account.account_level;
  if (account.account_master_level) GameDataSystem::own::m_account_master_level = account.account_master_level;
  GameDataSystem::Rebuild_Account_Resource_Dict(account.account_warehouse_resources);
  AppNetworkSystem::InitialAllTimer(account.account_warehouse_timer);
  GameDataSystem::own::m_account_stage_logs = account.account_stage_logs;
  // Takes no argument: it works on the list that was assigned just before.
  GameDataSystem::Rebuild_Account_Stage_Logs_Dict();
  GameDataSystem::UpdateAccountChapterReward(account.account_chapter_reward);
  GameDataSystem::RebuildAccountFirstClearRewardRecords(account.account_first_clear_reward_records);
  GameDataSystem::BuildAccountAchievementRecords(account.achievement_records);
  GameDataSystem::BuildAccountAchievementValues(account.achievement_values);
  GameDataSystem::RefreshAccountAchievementStatus();  // goes by levels, stages and counters
  for (const auto& log : account.account_tutorial_logs) {
    // Rows in another state are skipped, so those tutorials are not marked as passed here.
    if (log->pass_state == 1) TeachingManager::Pass(log->tutorial_id);
  }
  GameDataSystem::BuildAccountVipPackageRecords(account.vip_package_records_rows);
  GameDataSystem::BuildAccountBuyMoneyRecord(account.account_buy_money_records);
  GameDataSystem::own::m_account_monthly_card_data = account.account_monthly_card_data;
  // Emptied first, since the next call adds rows: without this, records from an earlier answer
  // would remain.
  GameDataSystem::own::m_team_lv_reward_records_dict.clear();
  GameDataSystem::AddTeamLvRewardRecords(account.account_team_lv_reward_records);
  GameDataSystem::AddTeamLvPackageRecords(account.account_team_lv_package_records);
  GameDataSystem::SetupAccountChangeMissionData(account.account_xiatravel_change_mission_rows);
  GameDataSystem::BuildAccountNewbieRewardRecords(account.account_newbie_mission_records);
  RichDataSystem::BuildRichMissionRecordList(account.account_rich_mission_records);
  RichDataSystem::BuildRichMissionValueDict(account.account_rich_mission_value);
  RichDataSystem::BuildRichMissionRewardList(account.account_rich_mission_reward_logs);
}

void GetAccountResourceHandler::OnSuccess() {
  GameDataSystem::Rebuild_Account_Resource_Dict(response().account_warehouse_resources);
  // Announced after the rebuild, so that listeners find the new amounts.
  GameDataSystem::DispatchGameApUpdate();
}

// ---- Names

void RandomUsernameHandler::OnSuccess() { GameDataSystem::own::username_array = response().username_array; }

// Tells three cases apart: no readable response, a refusal by the server, and success. The null
// check must come first, since response() is used in the second case.
void ApplyUsernameHandler::HandleResponse() {
  if (!m_current->response) {
    ShowResponseErrorCode();
  } else if (!Succeeded()) {
    AppNetworkSystem::ShowMsgBox(StringTable::GetStringByCode(response().err_code));
  } else {
    // The name comes from the request that was sent, as the response carries logs but no name. It
    // is set before OnSuccess, so that whatever runs there sees the new one.
    GameGlobalVariables::account_username = sent().account_username;
    OnSuccess();
  }
  ExecuteCallback();
}

// Like ApplyUsernameHandler, but a refusal shows one fixed text whatever its code, and success is
// confirmed with a box as well.
void ChangeUsernameHandler::HandleResponse() {
  if (!m_current->response) {
    ShowResponseErrorCode();
  } else if (!Succeeded()) {
    AppNetworkSystem::ShowMsgBox(StringTable::GetStringByKey("CHANGE_USENAME_FAILED"));
  } else {
    GameGlobalVariables::account_username = sent().account_username;
    OnSuccess();
    AppNetworkSystem::ShowMsgBox(StringTable::GetStringByKey("CHANGE_USENAME_SUCCESS"));
  }
  // Runs after a failure too, so that whoever asked is not left waiting.
  ExecuteCallback();
}
