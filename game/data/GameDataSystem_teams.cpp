#include "game/data/GameDataSystem_teams.h"

#include "engine/formats/Json.h"
#include "game/app/AppPlayerPrefs.h"

namespace GameDataSystem {

void InitialTeams() {
  m_team_dict.clear();
  for (int type = TEAM_TYPE::STAGE_TEAM; type <= TEAM_TYPE::CROSS_ARENA_TEAM_C; ++type) {
    m_team_dict[type] = MakeRow(t_account_team("", type));
    m_team_dict[type]->BuildTeamSns();
  }
  m_curr_fight_team = m_team_dict[TEAM_TYPE::STAGE_TEAM];
}

void SaveTeam() {
  for (const auto& [type, team] : m_team_dict) {
    team->BuildTeamSns();
    AccountPrefsFile::SetString(Join("-", "TEAM", type), WriteJson(*team));
  }
}

}  // namespace GameDataSystem
