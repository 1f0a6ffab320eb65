// Robbers jump out, and it's over at once: players have fought it out on the server, bandits go by strength.
#include "engine/core/Random.h"
#include "game/app/MenuSoundManager.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/escort/UIEscortGuard.h"
#include "game/net/operations/escort_guard.h"

using namespace GameDataSystem;

// There may be more bandits on a road than teams of them: they take turns.
Row<EscortRobTeamData> UIEscortGuard::NextRobbers(int kind) const {
  const bool bandits = kind == ESCORT_AREA::BANDIT;
  const auto& keys = bandits ? m_escort_guard_npc_fight_team_list_true : m_escort_guard_fight_team_list;
  const int met = bandits ? m_escort_npc_robed_counter : m_escort_robed_counter;
  // Robbers are met once each, and a list that is used up gives none. Bandits start over: with 3
  // teams the fourth meeting has met = 3, and 3 % 3 leads back to entry 0. The check for an empty
  // list also keeps that remainder from dividing by zero.
  if (keys.empty() || (!bandits && met >= std::ssize(keys))) return nullptr;
  return Lookup(bandits ? m_escort_guard_npc_fight_team_data_dict : m_escort_guard_fight_team_data_dict,
                keys[met % keys.size()]);
}

void UIEscortGuard::ShowFightHint(int kind) {
  m_robbers = NextRobbers(kind);
  if (!m_robbers) return;
  m_robbers_kind = kind;
  // Counted only once a team was found, as NextRobbers takes this number as the place of the next
  // one.
  ++(kind == ESCORT_AREA::BANDIT ? own::m_escort_npc_robed_counter : own::m_escort_robed_counter);
  StageCharSystem::instance->m_roster.StopAllPlayer();
  MenuSoundManager::PlaySound("UI_UB_rob");
  m_objFightHint->SetActive(true);
}

void UIEscortGuard::OnFightHintEnd() {
  // With no robber to show there is nothing to wait for, and the fight is settled at once.
  // Otherwise ESCORT_BLACKMAN_SHOW leads to the same method.
  if (!StageCharSystem::instance->Show_Robber()) BlackManShowEnd();
}

// Close matches are a matter of luck.
static bool Robs(float bandits, float guards) {
  // Against guards of 1000, bandits above 1050 succeed and those below 950 fail; between them the
  // draw decides.
  if (bandits > guards * 1.05f) return true;
  if (bandits < guards * 0.95f) return false;
  return Random::Int(0, 2) == 0;
}

void UIEscortGuard::BlackManShowEnd() {
  if (!m_robbers) return;
  // Taking the team out makes a second call return above, so one fight is never recorded twice.
  const auto robbers = std::exchange(m_robbers, nullptr);
  if (m_robbers_kind == ESCORT_AREA::BANDIT) {
    const bool robbed =
        Robs(static_cast<float>(robbers->fight_points), static_cast<float>(m_escort_guard_team->fight_points));
    robbers->match_result = robbed ? 1 : -1;
    // Has to come before ShowGoods, since this count lowers or keeps the percentage shown. It also
    // stops further bandits in OnShowGuardEvent.
    if (robbed) ++own::m_escort_npc_robed_succeed_count;
  }
  const bool kept = robbers->match_result < 0;
  // The size before the push is the new entry's index. Type, place and log kind must all go in
  // under it, because PlaceFlag reads the first two by the same number.
  const int fight = static_cast<int>(m_escort_fight_type.size());
  own::m_escort_fight_type.push_back(kept ? -1 : 1);
  own::m_escort_fight_percents.push_back(m_fNowAllPercent);
  own::m_escort_guard_fight_logs_index[fight] = m_robbers_kind;
  MenuSoundManager::PlaySound(kept ? "UI_UB_rob_Defense_success" : "UI_UB_rob_Defense_fall");
  (kept ? m_objFightWin : m_objFightLose)->SetActive(true);
  ShowGoods();
  PlaceFlag(fight);
}

void UIEscortGuard::OnWinHintEnd() {
  m_objFightLogs->SetActive(true);
  StageCharSystem::instance->m_roster.StartAllPlayer();
}
