#include "game/data/GameDataSystem_missions.h"

#include "game/app/GameEventManager.h"
#include "game/missing/data.h"

namespace GameDataSystem {

void CheckVipDailyMission() {
  for (const auto& mission : m_vip_daily_mission_data) {
    if (mission->mission_type == MISSION_TYPE::VIP_DAILY_REWARD) FixedVipDailyMissionData(mission);
  }
  GameEventManager::dispatchEventByName(GameEventDef::REFRESH_DAILY_MISSION);
}

}  // namespace GameDataSystem
