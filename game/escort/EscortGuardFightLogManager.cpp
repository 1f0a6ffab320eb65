/*
 * Lists the fights of a way in the order of m_escort_guard_fight_logs_index. Each entry says only
 * of which kind the fight was, so the team itself is looked up in one of two tables, one for
 * bandits and one for other robbers. The list appears on its own event and closes on a click or
 * when ESCORT_GUARD_EVENT_SHOW comes.
 */
#include "game/escort/EscortGuardFightLogManager.h"

#include "game/battle/GameEventDef_duels.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/escort/EscortGuardFightTeam.h"
#include "game/net/operations/escort_guard.h"
#include "game/ui/GridCells.h"

REGISTER(EscortGuardFightLogManager)

using namespace GameDataSystem;

void EscortGuardFightLogManager::Awake() {
  Listen(this, Event::ESCORT_GUARD_SHOW_FIGHT_LOGS, &EscortGuardFightLogManager::ShowFightLogs);
  Listen(this, Event::ESCORT_GUARD_EVENT_SHOW, &EscortGuardFightLogManager::OnClick_Hide);
  object().SetActive(false);
}

void EscortGuardFightLogManager::OnClick_Hide() {
  dispatchEvent(Event::ESCORT_GUARD_HIDE_FIGHT_LOGS);
  object().SetActive(false);
}

void EscortGuardFightLogManager::ShowFightLogs() {
  object().SetActive(true);
  // Each kind counts for itself, because each has a list of its own.
  std::size_t bandits = 0, robbers = 0;
  int row = 0;
  for (const auto& [fight, kind] : m_escort_guard_fight_logs_index) {
    const auto cell = GridCells::At(m_Grid, row++, m_templateRobTeam);
    const auto& keys = m_escort_guard_npc_fight_team_list_true;
    // Bandit keys are used in a circle: with three keys, the fourth bandit takes 3 % 3 = 0, the
    // first again.
    const auto team = kind == ESCORT_AREA::BANDIT
                          ? Lookup(m_escort_guard_npc_fight_team_data_dict, keys[bandits++ % keys.size()])
                          : Lookup(m_escort_guard_fight_team_data_dict, m_escort_guard_fight_team_list[robbers++]);
    // A team that isn't found hides its cell, but the row stays counted.
    cell->SetActive(team != nullptr);
    if (team) cell->GetComponentInChildren<EscortGuardFightTeam>()->SetRobTeam(*team);
  }
  GridCells::End(m_Grid, row);
}
