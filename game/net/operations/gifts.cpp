#include "game/net/operations/gifts.h"

#include "game/data/GameDataSystem_activities.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(174, GetAccountDailyGiftHandler)
ENTER_HANDLER(175, ConfirmAccountDailyGiftHandler)
ENTER_HANDLER(176, GetCumulativeLoginDataHandler)
ENTER_HANDLER(177, ConfirmCumulativeLoginRewardHandler)
ENTER_HANDLER(191, GetOnlineRewardDataHandler)
ENTER_HANDLER(192, ConfirmOnlineRewardHandler)
ENTER_HANDLER(278, CheckUpdateRewardHandler)
ENTER_HANDLER(279, UpdateRewardPreorderHandler)
ENTER_HANDLER(280, UpdateRewardReceiveHandler)

using namespace GameDataSystem;

void GetOnlineRewardDataHandler::OnSuccess() {
  m_online_reward_schedule_dict.clear();
  m_online_reward_data_dict.clear();
  m_account_online_reward_data_dict.clear();
  AddOnlineRewardDef(response().online_reward_def);
  AddOnlineRewardData(response().online_reward_data);
  AddAccountOnlineRewardRecords(response().records_rows);
}

void ConfirmOnlineRewardHandler::OnSuccess() {
  Handler::OnSuccess();
  AddAccountOnlineRewardRecords(response().records_rows);
}
