/*
 * Handles robbing another player's cart. A refresh brings a new target, whose data lies in a list
 * of strings and a list of ints. Fetching the robbed team then turns the answer into heroes and a
 * team, and takes the team's fight points from that int list, so the target has to be known first.
 */
#include "game/net/operations/escort_rob.h"

#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/Opponents.h"

ENTER_HANDLER(220, RefreshEscortGuardAugurHandler)
ENTER_HANDLER(228, RefreshEscortRobCartHandler)
ENTER_HANDLER(229, StartEscortRobHandler)
ENTER_HANDLER(230, RefreshEscortRobAugurHandler)
ENTER_HANDLER(231, GetEscortRobedTeamHandler)
ENTER_HANDLER(232, EndEscortRobHandler)

// The log tells all of the target but its name.
void RefreshEscortRobCartHandler::OnSuccess() {
  Handler::OnSuccess();
  auto& target = GameDataSystem::own::m_escort_robed_string_data;
  // Must follow the base class, which takes in the log that fills the target. The name belongs in
  // slot 1; a list with fewer than two entries is left alone.
  if (target.size() > 1) target[1] = response().now_player_name;
}

void GetEscortRobedTeamHandler::OnSuccess() {
  // Checked before anything is stored, so a bad answer leaves the previous opponent as it was.
  if (!HasHeroes(*m_current, response().m_chars, "ESCORT_ROBED_TEAM_DATA_ERROR")) return;
  GameDataSystem::SetupKarmaByTeamData(response().m_karma_data);
  TakeHeroes(response());
  // The reference is to the global itself, so what is filled in below shows up there too.
  const auto& team = GameDataSystem::own::m_escort_robed_team = MakeRow(t_account_team(response().opponent_guid, 1));
  TakeTeam(response(), *team);
  constexpr std::size_t kFightPoints = 2;
  const auto& target = GameDataSystem::m_escort_robed_int_data;
  // Slot 2 needs at least three entries; with fewer the team keeps the value it has.
  if (target.size() > kFightPoints) team->fight_points = target[kFightPoints];
  // Last, because team->fight_points is final only now.
  GameDataSystem::SetFightPoints(FightPoint::GetEscortTeamFightPoints(false), team->fight_points);
}
