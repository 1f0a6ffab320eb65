/*
 * Shows one task of the war and collects its reward. Refresh joins the task with the player's
 * record and remembers the type that the button sends; a successful answer announces the change
 * and opens the reward window.
 */
#include "game/forces/ForceWarMissionInterface.h"

#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/forces/ForceRewards.h"
#include "game/forces/GameEventDef_forces.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/rewards/RewardUIManager.h"

REGISTER(ForceWarMissionInterface)

void ForceWarMissionInterface::Refresh(const Row<t_force_mission_data>& mission) {
  m_labelName->SetText(mission->title);
  m_labelContent->SetText(mission->content);
  if (!mission->mission_icon.empty()) m_textureIcon->Load(mission->mission_icon);
  ForceRewards::Show(m_RewardObj, mission->reward_package_id);

  const auto record = Lookup(GameDataSystem::m_account_force_mission_records, mission->target_type);
  // Taken requires done, so exactly one of the three shows: progress, button or collected.
  const bool done = record && record->cur_value >= record->condition, taken = done && record->flag == 1;
  // Rows can be refreshed with another task, so a missing record must put this back to 0, or the
  // button would ask for the old one.
  m_Mission_type = record ? record->mission_type : 0;
  m_Now_Num->SetActive(!done);
  m_Btn_Get->SetActive(done && !taken);
  m_GetEnd->SetActive(taken);
  // Without a record the goal comes from the task itself, such as 0/5.
  m_labelCount->SetText(record ? Join("/", record->cur_value, record->condition)
                               : Join("/", 0, mission->target_amount));
}

void ForceWarMissionInterface::OnClickGetReward() {
  if (m_Mission_type == 0) return;
  AppNetworkSystem::GetAccountForceMissionReward(m_Mission_type,
                                                 {this, &ForceWarMissionInterface::MissionDataRewardCallback});
}
void ForceWarMissionInterface::MissionDataRewardCallback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  dispatchEvent(Event::FORCE_WAR_MISSION_REWARD);  // the list is asked for anew
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
}
