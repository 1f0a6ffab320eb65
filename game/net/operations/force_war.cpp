/*
 * Runs the client's side of a war between forces: it takes in the state of the heroes, the matched
 * opponent, the orders and the rewards already fetched. The match does the most work, filling the
 * opponent's heroes, team, strength and commands from one answer. Calls that ask for records hand
 * their rows to GameDataSystem, while the start, the result and the two reward calls change one
 * piece of state and then go on to Handler::OnSuccess.
 */
#include "game/net/operations/force_war.h"

#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/Opponents.h"

ENTER_HANDLER(252, GVG_GetWarehouseCharData_Handler)
ENTER_HANDLER(253, GVG_FightStandbyHandler)
ENTER_HANDLER(254, GVG_FightStartHandler)
ENTER_HANDLER(255, GVG_FightMatchHandler)
ENTER_HANDLER(256, GVG_FightResultHandler)
ENTER_HANDLER(257, GVG_RankCommandHandler)
ENTER_HANDLER(258, GVG_InspireHandler)
ENTER_HANDLER(259, GVG_GetRankingRewardHandler)
ENTER_HANDLER(260, GVG_CheckFightTimesRewardHandler)
ENTER_HANDLER(261, GVG_UseGoldPelletHandler)
ENTER_HANDLER(262, GVG_GetRankCommandRecordsHandler)
ENTER_HANDLER(263, GVG_GetRankCommandReleaseRecordsHandler)
ENTER_HANDLER(264, GVG_GetInspireRecordsHandler)
ENTER_HANDLER(265, GVG_GetBroadcastRecordsHandler)
ENTER_HANDLER(266, GVG_GetOpponentTeamData_Handler)

void GVG_FightStartHandler::OnSuccess() {
  // Kept before the base step, so anything that step sets off can already read it.
  m_stage_key = response().stage_key;
  Handler::OnSuccess();
}

// Whoever isn't named any more is well again: an order or a night's rest has got him up.
void GVG_GetWarehouseCharData_Handler::OnSuccess() {
  GameDataSystem::own::m_force_warehouse_char_dict.clear();
  GameDataSystem::Update_GVG_WarehouseCharData(response().force_warehouse_chars);
}

void GVG_FightMatchHandler::OnSuccess() {
  const auto& r = response();
  // Stands before every store below, so an answer that fails the check can't leave half of a new
  // opponent beside half of the old one.
  if (!HasHeroes(*m_current, r.m_chars, "FORCE_FIGHT_OPPONENT_DATA_ERROR")) return;
  GameDataSystem::Update_GVG_WarehouseCharData_Other(r.m_force_chars);
  GameDataSystem::SetupKarmaByTeamData(r.m_karma_data);
  TakeHeroes(r);

  // team is a reference to the stored row, not a copy, so what TakeTeam and the reset do to it
  // lands in GameDataSystem.
  const auto& team = GameDataSystem::own::m_gvg_opponent_team = MakeRow(t_account_team(r.opponent_guid, 1));
  TakeTeam(r, *team);
  team->ResetTeamSns(team->ConvertToTeamSnsArray_NoEmpty());  // they fight one after the other
  // Taken after TakeTeam has worked on the row, as a row fresh from MakeRow knows just the guid
  // and the number 1.
  GameDataSystem::own::m_gvg_opponent_team_index = team->GetTeamCount();
  GameDataSystem::own::m_force_war_string_data = r.team_name;
  GameDataSystem::own::m_gvg_opponent_team_level = r.team_level;
  GameDataSystem::own::m_gvg_opponent_team_force = r.force_id;

  // The master's points count once for each hero. With 200 for the master and heroes of 1000, 1500
  // and 900 the total is 200 * 3 + 3400 = 4000.
  int points = GameDataSystem::GetAccountMasterFightPoints(r.opponent_guid) * static_cast<int>(r.m_chars.size());
  for (const auto& hero : r.m_chars) points += hero->fight_points;
  GameDataSystem::own::m_gvg_opponent_team_fight_point = points;
  // The total is kept in two places, here and in the line above, and both must get the same
  // number.
  GameDataSystem::SetFightPoints(FightPoint::GetGVGTeamFightPoints(), points);
  GameDataSystem::own::m_force_command_others = r.m_rank_commands;
  GameDataSystem::own::m_account_force_command_records_others = r.m_commands;
}

void GVG_FightResultHandler::OnSuccess() {
  // Comes before the base step; after it, the reset would wipe out whatever that step had put in.
  GameDataSystem::m_force_battle_reward->Reset();
  Handler::OnSuccess();
}

void GVG_GetRankingRewardHandler::OnSuccess() {
  // The flag is set on the client as soon as the call succeeds, without asking for the records
  // again. The reward for fight times below has its own flag.
  GameDataSystem::own::m_force_battle_ranking_reward_record = true;
  Handler::OnSuccess();
}
void GVG_CheckFightTimesRewardHandler::OnSuccess() {
  GameDataSystem::own::m_force_battle_win_times_reward_record = true;
  Handler::OnSuccess();
}

void GVG_GetRankCommandRecordsHandler::OnSuccess() { GameDataSystem::SetAllForceRankCommand(response().records); }
void GVG_GetRankCommandReleaseRecordsHandler::OnSuccess() {
  GameDataSystem::own::m_force_command_release_records = response().records;
}
void GVG_GetInspireRecordsHandler::OnSuccess() {
  const auto& records = response().records;
  // Without records an empty row is stored, so readers find a row and not null.
  GameDataSystem::own::m_account_force_command_records = records ? records : MakeRow<t_account_force_command_records>();
}
void GVG_GetBroadcastRecordsHandler::OnSuccess() {
  GameDataSystem::Update_GVG_EventBroadcastRecords(response().records);
}

void GVG_GetOpponentTeamData_Handler::OnSuccess() {
  GameDataSystem::SetupGVGObservedWarehouseChars(response().m_chars);
  // The guid comes from the request here, whereas a match takes it from the answer. The new row
  // must be in place before TakeTeam writes into it.
  GameDataSystem::own::m_gvg_observe_team = MakeRow(t_account_team(sent().guid, 0));
  TakeTeam(response(), *GameDataSystem::m_gvg_observe_team);
}
