// Fights against other players' heroes: their time, their view, and one duel after the other.
#include <limits>

#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/StageCharSystem.h"

// Times duels, keeps the view on both sides and brings in the next opponent. Each mode has its own
// timer, started by its GameStart method and advanced here while it is on. When a timer runs over,
// it is switched off before its timeout method is called, so one run ends once. That method goes
// through EndDuelByTime, which announces the ending unless a result stands already.
// OnPVPGameEnding then stops the fight and sends the stored result later. The view is updated even
// while the timer is off.
void StageCharSystem::UpdateDuel(DuelTimer& timer, void (StageCharSystem::*timeout)()) {
  UpdatePvpViewCenter();
  if (!timer.on) return;
  timer.time += Time::delta;
  if (timer.time <= timer.most) return;
  timer.on = false;
  (this->*timeout)();
}

void StageCharSystem::On_PVP_Update() { UpdateDuel(m_PvpTimer, &StageCharSystem::OnPVPTimeout); }
void StageCharSystem::On_EscortRob_Update() { UpdateDuel(m_EscortRobTimer, &StageCharSystem::OnEscortRobTimeout); }
void StageCharSystem::On_ForceWar_Update() { UpdateDuel(m_ForceWarTimer, &StageCharSystem::OnForceWarTimeout); }
// The three values are on, the time run so far and the most it may reach; a new start drops
// whatever time an earlier duel had used.
void StageCharSystem::On_PVP_GameStart() { m_PvpTimer = {true, 0, 90}; }
void StageCharSystem::On_EscortRob_GameStart() { m_EscortRobTimer = {true, 0, 60}; }
void StageCharSystem::On_ForceWar_GameStart() { m_ForceWarTimer = {true, 0, 999}; }

void StageCharSystem::OnPVPTimeout() {
  m_PvpTimer.on = false;
  EndDuelByTime(GameGlobalMode::IsPvpbMode() ? 0 : 1);  // who holds out wins a tower's fight
}
void StageCharSystem::OnEscortRobTimeout() {
  m_EscortRobTimer.on = false;
  EndDuelByTime(0);
}
void StageCharSystem::OnForceWarTimeout() {
  m_ForceWarTimer.on = false;
  EndDuelByTime(0);
}
void StageCharSystem::EndDuelByTime(int result) {
  if (!GameGlobalVariables::m_bGameResult) dispatchEvent(Event::PVP_GAME_ENDING, {.iData = result, .bData = false});
}

// The middle of all who fight, and how far they are apart.
void StageCharSystem::UpdatePvpViewCenter() {
  // With one side empty the last centre and range stay, so the view doesn't jump to the side that
  // is left.
  if (m_PlayersOnStage.empty() || m_EnemiesOnStage.empty()) return;
  constexpr float kFar = std::numeric_limits<float>::max();
  // Starting with the bounds the wrong way round lets the first fighter set both of them.
  Vec3 least(kFar), most(-kFar);
  for (const Fighters* side : {&m_PlayersOnStage, &m_EnemiesOnStage}) {
    for (const Fighter& fighter : *side) {
      if (!fighter) continue;
      least = glm::min(least, fighter->position());
      most = glm::max(most, fighter->position());
    }
  }
  // The bounds are still the wrong way round if the lists held only null entries; the old view is
  // kept then.
  if (least.x > most.x) return;
  // For fighters at x -2 and 4, z 1 and 3, the centre is (1, 2) and the range is the longer side,
  // 6. The centre's height is left alone.
  m_pvp_view_center.x = (least.x + most.x) * 0.5f;
  m_pvp_view_center.z = (least.z + most.z) * 0.5f;
  m_pvp_view_range = std::max(most.x - least.x, most.z - least.z);
}

void StageCharSystem::OnPVPGameEnding(GameEvent& evt) {
  // Kept in a member because SendPVPGameResult runs 2.5 later and takes no arguments.
  m_iGamePvpResult = evt.iData;
  m_PvpTimer.on = false;
  StopFight();
  CallLater(2.5f, &StageCharSystem::SendPVPGameResult);
}

void StageCharSystem::SendPVPGameResult() { dispatchEvent(Event::PVPB_RESULT, {.id = m_iGamePvpResult}); }

// ---- The next duel

void StageCharSystem::OnResetGameResultForEscortRob(GameEvent&) {
  GameGlobalVariables::m_bGameResult = GameGlobalVariables::m_bGameOver = false;
  m_GameResult_PlayerGameOver = m_GameResult_PlayerWin = false;
  m_EscortRobTimer.on = m_ForceWarTimer.on = false;  // until the next one begins
}

void StageCharSystem::OnEscortRobNextFight(GameEvent& evt) {
  StartChangePlayerProcess(evt.id);
  StartChangeOpponentProcess(evt.id);
  StopAllPlayer();
  StopAllEnemy();
}

void StageCharSystem::OnForceWarNextFight(GameEvent& evt) {
  // Both numbers are needed: the first chooses the opponent, the second the player.
  if (evt.iDataArray.size() < 2) return;
  const int won = evt.iDataArray[0], lost = evt.iDataArray[1];
  // m_Win and m_Lose remember the last numbers, so a side is only exchanged when its number
  // differs from the one before.
  if (std::exchange(m_Win, won) != won) StartChangeOpponentProcess(won);
  if (std::exchange(m_Lose, lost) != lost) StartChangePlayerProcess(lost);
  StopAllPlayer();
  StopAllEnemy();
}

bool StageCharSystem::StartChangeOpponentProcess(int index) {
  const Fighter next = GetOpponent(index);
  if (!next) return false;
  // Slot 0 holds the current opponent. It must be read before the swap, since the flags below and
  // the event both need the one who leaves.
  const Fighter old = m_curr_opponents[0];
  if (const auto fcom = FightComponentCenter::GetComponent(old)) {
    if (GameGlobalMode::IsDualMode()) fcom->m_bIsEscortRobEnd = true;
    if (GameGlobalMode::IsForceWarMode()) fcom->m_bIsForceEnd = true;
  }
  std::swap(m_curr_opponents[0], m_curr_opponents[index]);
  if (m_escort_rob_opponent) {
    next->SetLocalPosition(m_escort_rob_opponent->localPosition());
    next->SetLocalRotation(m_escort_rob_opponent->localRotation());
    next->SetForward(m_escort_rob_opponent->forward());
  }
  dispatchEvent(Event::OPPONENT_CHANGE_CHAR, {.gameObj = next, .gameObj2 = old});
  dispatchEvent(Event::OPPONENT_SKILL_SET, {.iData = 0, .gameObj = next});
  return true;
}
