/*
 * Tells whether a team can fight; a team that does not exist is treated like one without a leader
 * and brings up the same message.
 */
#include "game/teams/TeamLeader.h"

#include "game/app/MessageBox.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/LanguageStringTable.h"

bool HasLeader(int team_type) {
  const auto team = GameDataSystem::GetFightTeam(team_type);
  if (team && !team->HasNoLeader()) return true;
  ShowMessageBox(LanguageStringTable::GetText("TEAM_MUST_HAVE_LEADER"));
  return false;
}
