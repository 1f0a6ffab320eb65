/*
 * Stores the friends, teams and level package records that the server's answers bring. A saved
 * team is taken over only if it still matches the one that was sent, and a bought package is
 * recorded from the request.
 */
#include "game/net/operations/teams.h"

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(101, PlayTutorialFriendHandler)
ENTER_HANDLER(113, AccountTeamHandler)
ENTER_HANDLER(210, ConfirmTeamLevelRewardHandler)
ENTER_HANDLER(211, BuyTeamLevelPackageHandler)

void PlayTutorialFriendHandler::OnSuccess() { GameDataSystem::own::m_stage_friends = response().m_friends; }

void AccountTeamHandler::OnSuccess() {
  if (const auto& team = response().account_new_team) {
    // The sent team is read back from its JSON to be compared with the present one, so an answer
    // that comes late doesn't undo a newer change.
    const auto asked = MakeRow(ReadJson<t_account_team>(sent().account_team_data));
    asked->BuildTeamSns();
    const bool changed_since = !GameDataSystem::CheckNowFightTeam(asked, team->team_id);
    // Teams with ids above FORCE_WAR_TEAM are never synced here, but the sns are rebuilt either
    // way.
    if (team->team_id <= TEAM_TYPE::FORCE_WAR_TEAM && !changed_since) GameDataSystem::SyncTeam(team->team_id, team);
    GameDataSystem::RebuildAllTeamSns();
  }
  Handler::OnSuccess();
}

void BuyTeamLevelPackageHandler::OnSuccess() {
  Handler::OnSuccess();
  GameDataSystem::AddTeamLvPackageRecords(
      MakeRow(t_account_team_lv_package_records{GameGlobalVariables::account_guid, sent().team_level, sent().idx}));
}
