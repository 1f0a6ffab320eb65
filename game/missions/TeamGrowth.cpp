/*
 * Packs a comparison of team levels into a callback and sends it off with an event, so a rise is
 * announced only when that callback runs.
 */
#include "game/missions/TeamGrowth.h"

#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameEventDef_data.h"
#include "game/missions/GameEventDef_missions.h"

void ShowTeamGrowth(Component& owner, int level_before) {
  const auto tell = [level_before] {
    // Read when the callback runs, whereas level_before is a copy from before the reward.
    const int level = GameDataSystem::team_level();
    if (level <= level_before) return;
    constexpr int kTeamLevels = 15;  // achievements
    dispatchEvent(Event::FIGHTER_TEAM_LEVEL_UP, {.iDataArray = std::vector{level_before, level}});
    GameDataSystem::RefreshAccountAchievementStatus_ByGroup(kTeamLevels, 0);
    dispatchEvent(Event::REFRESH_ACHIEVEMENT);
  };
  dispatchEvent(Event::REGISTER_CHECK_TEAM_LEVEL_UP, {.event_callback = {&owner, tell}});
}
