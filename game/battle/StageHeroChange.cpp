/*
 * Swaps the steered hero for another of the team. A request is kept as a place in the team;
 * UpdateCheckChangePlayer serves it once the steered one is dead or free of animation, and
 * StartChangePlayerProcess then puts the newcomer at index 0 of the roster's list. The event sent
 * there carries both heroes, the newcomer first, which is the order OnPlayerChangeChar expects
 * when it moves them on and off the stage. Until m_curr_fcom is set, requests wait. A fallen hero
 * takes the same path, with the request filled in for him.
 */
#include "game/battle/StageHeroChange.h"

#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/TeamManager.h"
#include "game/data/GameDataSystem_fights.h"

using Fighter = StageRoster::Fighter;
using FightComponentCenter::GetComponent;

// ---- The player asks for somebody

bool StageHeroChange::ChangePlayerRequest(int a_iChangeToIndex) {
  if (!m_roster.GetPlayer(a_iChangeToIndex)) return false;
  // A waiting request is not replaced. With 2 waiting, asking for 2 again returns true and asking
  // for 1 returns false. Index 0 is steered already and is refused.
  if (IsChangePlayerRequesting() || a_iChangeToIndex == 0) {
    return IsChangePlayerRequesting() && m_change_player_request_id == a_iChangeToIndex;
  }
  m_change_player_request_id = a_iChangeToIndex;
  return true;
}

bool StageHeroChange::ChangePlayerToNext() {
  if (m_roster.m_curr_players.empty()) return false;
  const int count = static_cast<int>(m_roster.m_curr_players.size());
  // An empty or unknown name counts as index 0, so the first call asks for 1. In a team of three,
  // the last place gives (2 + 1) % 3 = 0, which ChangePlayerRequest refuses, as it does for a team
  // of one.
  return ChangePlayerRequest((m_roster.GetPlayerIndex(m_iLastPlayerId) + 1) % count);
}

bool StageHeroChange::ChangePlayerTeam1() {
  if (m_fight.m_DemoOrderChangePlayer) ChangePlayerToNext();
  return true;
}

// Refuses before anything is stored: while the team changes in a fixed order, during the steered
// one's power explosion, or when the wanted one is dead or still cooling down.
bool StageHeroChange::ChangePlayerTeamToIndex(int index) {
  const auto steered = GetComponent(m_roster.GetPlayer(0)), next = GetComponent(m_roster.GetPlayer(index));
  if (m_fight.m_DemoOrderChangePlayer || !steered || steered->IsPowerExplosionProcessing()) return false;
  if (!next || next->IsDead() || TeamManager::GetCDTime(next->GetCharData()->m_id) > 0.1f) return false;
  return ChangePlayerRequest(index);
}

// Each frame.
void StageHeroChange::UpdateCheckChangePlayer() {
  if (GameGlobalVariables::m_bGameResult || !m_fight.CheckGamePlaying()) return;
  // An early return leaves the request in place, so it is tried again in the next frame.
  if (!IsChangePlayerRequesting() || !m_curr_fcom || m_fight.m_bPowerSpellWorking) return;
  // A dead hero does not wait for his animation; PVE_ForceChangeTeamPlayer relies on this.
  if (!m_curr_fcom->IsDead() && !m_curr_fcom->IsAnimationFree()) return;
  // The request is cleared before the change, so a change that fails is not tried again in each
  // frame.
  StartChangePlayerProcess(std::exchange(m_change_player_request_id, 0));
}

// ---- The steered one has fallen

bool StageHeroChange::CanTakeOver(int index) const {
  const auto record = m_roster.GetCharData(index);
  return record && !record->m_dead_flag && TeamManager::GetCDTime(record->m_id) < 0.1f;
}

// Starts at 1 because 0 is the one who fell. The lowest place that can take over wins.
int StageHeroChange::PVE_CheckOtherPlayerCanChange() const {
  const int count = m_roster.GetTeamPlayerCountMax();
  for (int i = 1; i < count; ++i) {
    if (CanTakeOver(i)) return i;
  }
  return -1;
}

bool StageHeroChange::PVE_CheckChangeTeamPlayer(const Fighter& player, const Ref<FightComponent>& fcom) {
  // Whom the player has asked for already comes before the others.
  const int wanted = m_change_player_request_id;
  const int next = wanted > 0 && CanTakeOver(wanted) ? wanted : PVE_CheckOtherPlayerCanChange();
  // On false nothing has been touched: the fallen one is not yet marked dead and the caller has to
  // deal with him.
  if (next < 1) return false;
  // Written directly, since ChangePlayerRequest would refuse while another request is waiting.
  m_change_player_request_id = next;
  PVE_ForceChangeTeamPlayer(player, fcom);
  return true;
}

void StageHeroChange::PVE_ForceChangeTeamPlayer(const Fighter& player, const Ref<FightComponent>& fcom) {
  // Must come before the update, which would otherwise wait for the fallen one's animation. If the
  // update returns early all the same, the request stays for a later frame.
  fcom->SetDead();
  UpdateCheckChangePlayer();
  TeamManager::SetDead(fcom->GetCharData()->m_id);
  m_fight.SetupDeadProcess_Player(player, fcom);
}

// ---- The change

bool StageHeroChange::StartChangePlayerProcess(int a_iId) {
  auto& team = m_roster.m_curr_players;
  // Both are fetched before the list is reordered, because afterwards the indexes mean other
  // heroes.
  const Fighter old = m_roster.GetPlayer(0), next = m_roster.GetPlayer(a_iId);
  const auto old_fcom = GetComponent(old), next_fcom = GetComponent(next);
  if (!old || !next_fcom || next_fcom->IsDead()) return false;
  const bool rotates = m_fight.m_DemoOrderChangePlayer, duel = StageDuels::IsDuel();
  // For the team A, B, C and index 2, rotating gives C, A, B and keeps the order of turns, while
  // swapping gives C, B, A and moves just two.
  if (rotates) {
    std::ranges::rotate(team, team.begin() + a_iId);
  } else {
    std::swap(team[0], team[a_iId]);
  }

  if (duel) {
    if (old_fcom) (GameGlobalMode::IsDualMode() ? old_fcom->m_bIsEscortRobEnd : old_fcom->m_bIsForceEnd) = true;
  } else {
    // Outside a duel the two trade roles: the one who leaves gives up the front heal aura for the
    // back one, and the newcomer does the reverse.
    AuraSystem::RemoveAllNegativeAura(old);
    AuraSystem::RemoveFrontHealAura(old);
    AuraSystem::AddBackHealAura(old);
    AuraSystem::RemoveBackHealAura(next);
    AuraSystem::AddFrontHealAura(next);
    AuraSystem::AddInvincibleAura_ChangeTeamPlayer(next);
  }
  const auto& duels_at = m_fight.m_duels.GetPlayerStartPoint();
  // The newcomer is placed before the event goes out, because SetPlayerOutOfStage moves the old
  // one far away and his place would be lost.
  const auto& place = duel && duels_at ? duels_at : old;
  next->SetLocalPosition(place->localPosition());
  next->SetLocalRotation(place->localRotation());
  next_fcom->SetTransformForward(place->forward());

  // Kept by name, since places in the team shift with each change.
  m_iLastPlayerId = next->name;
  dispatchEvent(Event::PLAYER_CHANGE_CHAR, {.gameObj = next, .gameObj2 = old});
  if (const auto& spells = SpellSystem::instance) spells->SpellCasting(next, nullptr, "S_ChangeCharPullAway");
  // After a swap the old one cools down, which keeps CanTakeOver from choosing him at once.
  // Rotation starts no cooldown.
  if (!rotates) {
    dispatchEvent(Event::CHAR_ICON_SWAP, {.iDataArray = std::vector{0, a_iId}});
    if (old_fcom) TeamManager::StartCDTime(old_fcom->GetCharData()->m_id);
  }
  if (duel) dispatchEvent(Event::CHAR_SKILL_SET, {.iData = 0, .gameObj = next});
  m_curr_fcom = next_fcom;
  // The flag holds for one change and is reset here.
  RefreshSpellPanelForCurrentPlayer(!std::exchange(m_bChangePlayWithoutGCD, false));
  GameDataSystem::own::m_fight_stage_player_change_member_cnt += 1;
  m_fight.CallLater(0.01f, &StageCharSystem::CheckAllCharHP);
  return true;
}

void StageHeroChange::OnPlayerChangeChar(GameEvent& evt) {
  if (!evt.gameObj || !evt.gameObj2) return;
  // The newcomer enters before the other leaves, so the list of heroes on the stage is not empty
  // in between.
  m_roster.SetPlayerIntoStage(evt.gameObj, !StageDuels::IsDuel());
  m_roster.SetPlayerOutOfStage(evt.gameObj2);
}

void StageHeroChange::CacheCurrentPlayerFightComponent() {
  if (const Fighter player = m_roster.GetPlayer(0)) m_curr_fcom = GetComponent(player);
}

void StageHeroChange::RefreshSpellPanelForCurrentPlayer(bool with_gcd) {
  const Fighter player = m_roster.GetPlayer(0);
  if (player) dispatchEvent(Event::SPELL_SET_NOW_CHAR, {.bFlag = with_gcd, .gameObj = player});
}
