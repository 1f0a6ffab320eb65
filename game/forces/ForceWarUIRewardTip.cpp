/*
 * Goes through the missions in the order of their index, shows the reward package of those for the
 * war on two objects apiece, and writes the bonus and the number of fights below.
 */
#include "game/forces/ForceWarUIRewardTip.h"

#include "game/cards/ForceConstant.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceRewards.h"

REGISTER(ForceWarUIRewardTip)

void ForceWarUIRewardTip::SetMissionData(int fight_times) {
  std::size_t place = 0;
  for (const auto& id : GameDataSystem::m_force_mission_data_index) {
    const auto mission = Lookup(GameDataSystem::m_force_mission_data, id);
    // With four objects the second mission still fits at 2; a third is passed over.
    if (!mission || mission->type != kWarMission || place + 2 > m_RewardObj.size()) continue;
    ForceRewards::Show({m_RewardObj[place], m_RewardObj[place + 1]}, mission->reward_package_id);
    place += 2;
  }
  m_MaxBattleReward->FindChild("Label - MoneyText")
      ->GetComponent<UILabel>()
      ->SetText(std::to_string(ForceConstant("force_battle_fight_times_bouns")));
  m_MissionTimes->SetText(LanguageStringTable::GetText("FORCE_UI_TEXT_63_TIMES", fight_times));
}
