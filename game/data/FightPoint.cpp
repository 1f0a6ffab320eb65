/*
 * Adds up the strength of a team from its three main heroes and two supporters. The functions for
 * the kinds of team fetch the account's own team and hand it to GetTeamFinalFightPoint, which asks
 * GetCharFinalFightPointsByTeamPos about each slot. A flag decides whether supporters count like
 * main heroes.
 */
#include "game/data/FightPoint.h"

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace FightPoint {

namespace {
int OfTeam(int kind, bool full) { return GetTeamFinalFightPoint(GameDataSystem::GetFightTeam(kind), full); }
}  // namespace

int GetStageTeamFightPoints() { return OfTeam(TEAM_TYPE::STAGE_TEAM, false); }
int GetPvpbTeamFightPoints() { return OfTeam(TEAM_TYPE::PVPB_TEAM, false); }
int GetPvpcTeamFightPoints() { return OfTeam(TEAM_TYPE::PVPC_TEAM, false); }
int GetEscortTeamFightPoints(bool guard) {
  return OfTeam(guard ? TEAM_TYPE::ESCORT_GUARD_TEAM : TEAM_TYPE::ESCORT_ROB_TEAM, true);
}
int GetGVGTeamFightPoints() { return OfTeam(TEAM_TYPE::FORCE_WAR_TEAM, true); }

int GetTeamFinalFightPoint(const Row<t_account_team>& a_now_team, bool a_b_full_point) {
  if (!a_now_team) return 0;
  const auto& team = *a_now_team;
  // A team that was never saved has no owner yet.
  const auto& owner = team.guid.empty() ? GameGlobalVariables::account_guid : team.guid;
  // The bonus is the account's but goes into each hero that counts in full: with a bonus of 100,
  // five heroes bring 500 more when a_b_full_point is set and 300 otherwise.
  const int bonus =
      GameDataSystem::GetAccountMasterFightPoints(owner) + GameDataSystem::GetAccountMagicWeaponFightPoints(owner);
  int sum = 0;
  for (const auto& sn : {team.main_sn_1, team.main_sn_2, team.main_sn_3}) {
    sum += GetCharFinalFightPointsByTeamPos(1, sn, bonus);
  }
  for (const auto& sn : {team.sub_sn_1, team.sub_sn_2}) {
    // The flag serves as the position: true turns into 1, a main hero, and false into 0, a
    // supporter.
    sum += GetCharFinalFightPointsByTeamPos(a_b_full_point, sn, bonus);
  }
  return sum;
}

int GetCharFinalFightPoints(const std::string& a_char_sn) { return GetCharFinalFightPointsByTeamPos(1, a_char_sn, 0); }
int GetCharFinalFightPointsByTeamPos(int main_pos, const std::string& a_char_sn, int plus_fight_points) {
  const auto hero = GameDataSystem::GetChar(a_char_sn);
  // A slot without a known hero ends here, before the bonus is added.
  if (!hero) return 0;
  return main_pos == 1 ? hero->fight_points + plus_fight_points : hero->skill_fight_points;
}

}  // namespace FightPoint
