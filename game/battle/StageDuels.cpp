/*
 * Runs the clock, the camera frame, the ending and the change of heroes for fights between two
 * teams. OnGameStart arms the clocks and Update advances the one that belongs to the mode. When it
 * runs out, PVP_GAME_ENDING goes out, and OnPVPGameEnding stops the fight and sends the stored
 * result a little later. Between duels the next-fight handlers bring in new heroes, the players
 * through m_fight and the opponents through StartChangeOpponentProcess. Who is on stage is kept in
 * m_roster, which the view reads too.
 */
#include "game/battle/StageDuels.h"

#include <limits>

#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"

using Fighter = StageRoster::Fighter;

bool StageDuels::IsDuel() { return GameGlobalMode::IsDualMode() || GameGlobalMode::IsForceWarMode(); }

// ---- Time

void StageDuels::OnGameStart() {
  // Replacing the whole timer also sets its time back to 0. This one is armed in duels as well,
  // but Update doesn't advance it there.
  m_PvpTimer = {true, 0, 90};
  if (GameGlobalMode::IsDualMode()) m_EscortRobTimer = {true, 0, 60};
  if (GameGlobalMode::IsForceWarMode()) m_ForceWarTimer = {true, 0, 999};
}

void StageDuels::Update() {
  UpdatePvpViewCenter();
  if (GameGlobalMode::IsDualMode()) return UpdateTimer(m_EscortRobTimer, 0);
  if (GameGlobalMode::IsForceWarMode()) return UpdateTimer(m_ForceWarTimer, 0);
  UpdateTimer(m_PvpTimer, GameGlobalMode::IsPvpbMode() ? 0 : 1);  // who holds out wins a tower's fight
}

// Reports the end once: the timer switches itself off, and m_bGameResult keeps it quiet if the
// fight has already been decided. At exactly 90 of 90 the fight still goes on; the first step
// beyond ends it.
void StageDuels::UpdateTimer(Timer& timer, int result) {
  if (!timer.on) return;
  timer.time += Time::delta;
  if (timer.time <= timer.most) return;
  timer.on = false;
  if (std::exchange(GameGlobalVariables::m_bGameResult, true)) return;
  dispatchEvent(Event::PVP_GAME_ENDING, {.iData = result, .bData = false});
}

// ---- The view

void StageDuels::UpdatePvpViewCenter() {
  if (m_roster.m_PlayersOnStage.empty() || m_roster.m_EnemiesOnStage.empty()) return;
  constexpr float kFar = std::numeric_limits<float>::max();
  // The bounds start inside out, so the first fighter sets both of them.
  Vec3 least(kFar), most(-kFar);
  for (const auto* side : {&m_roster.m_PlayersOnStage, &m_roster.m_EnemiesOnStage}) {
    for (const Fighter& fighter : *side) {
      if (!fighter) continue;
      least = glm::min(least, fighter->position());
      most = glm::max(most, fighter->position());
    }
  }
  // Still inside out means the lists held only null entries; the last view is kept.
  if (least.x > most.x) return;
  // Fighters from x -2 to 6 and z 1 to 5 give the centre x 2, z 3 and the range 8. The height y
  // stays as it was.
  m_pvp_view_center.x = (least.x + most.x) * 0.5f;
  m_pvp_view_center.z = (least.z + most.z) * 0.5f;
  m_pvp_view_range = std::max(most.x - least.x, most.z - least.z);
}

// ---- The end

void StageDuels::OnPVPGameEnding(GameEvent& evt) {
  m_iGamePvpResult = evt.iData;
  m_PvpTimer.on = false;
  m_fight.StopFight();
  m_fight.CallLater(2.5f, Callback<>(&m_fight, [this] { SendPVPGameResult(); }));
}

void StageDuels::SendPVPGameResult() {
  if (!IsDuel()) dispatchEvent(Event::FUNCTION_UI_HIDE);  // there is nothing left to pause
  dispatchEvent(Event::PVPB_RESULT, {.id = m_iGamePvpResult});
}

// ---- The next duel

void StageDuels::OnResetGameResultForEscortRob() {
  m_fight.ForgetGameResult();
  m_EscortRobTimer.on = m_ForceWarTimer.on = false;  // until the next one begins
}

void StageDuels::OnEscortRobNextFight(GameEvent& evt) {
  m_fight.m_hero_change.StartChangePlayerProcess(evt.id);
  StartChangeOpponentProcess(evt.id);
  m_roster.StopAllPlayer();
  m_roster.StopAllEnemy();
}

void StageDuels::OnForceWarNextFight(GameEvent& evt) {
  if (evt.iDataArray.size() < 2) return;
  const int won = evt.iDataArray[0], lost = evt.iDataArray[1];
  // A side changes its hero only when its number differs from the last one: after 0 and 0, the
  // pair {1, 0} brings in opponent 1 and leaves the player's hero standing.
  if (std::exchange(m_Win, won) != won) StartChangeOpponentProcess(won);
  if (std::exchange(m_Lose, lost) != lost) m_fight.m_hero_change.StartChangePlayerProcess(lost);
  m_roster.StopAllPlayer();
  m_roster.StopAllEnemy();
}

bool StageDuels::StartChangeOpponentProcess(int index) {
  const Fighter next = m_roster.GetOpponent(index);
  if (!next) return false;
  auto& opponents = m_roster.m_curr_opponents;
  // Read before the swap, since afterwards slot 0 holds the newcomer.
  const Fighter old = opponents[0];
  if (const auto fcom = FightComponentCenter::GetComponent(old)) {
    if (GameGlobalMode::IsDualMode()) fcom->m_bIsEscortRobEnd = true;
    if (GameGlobalMode::IsForceWarMode()) fcom->m_bIsForceEnd = true;
  }
  std::swap(opponents[0], opponents[index]);
  if (m_escort_rob_opponent) {
    next->SetLocalPosition(m_escort_rob_opponent->localPosition());
    next->SetLocalRotation(m_escort_rob_opponent->localRotation());
    next->SetForward(m_escort_rob_opponent->forward());
  }
  dispatchEvent(Event::OPPONENT_CHANGE_CHAR, {.gameObj = next, .gameObj2 = old});
  dispatchEvent(Event::OPPONENT_SKILL_SET, {.iData = 0, .gameObj = next});
  return true;
}

void StageDuels::OnOpponentChangeChar(GameEvent& evt) {
  if (!evt.gameObj || !evt.gameObj2) return;
  m_roster.SetOpponentIntoStage(evt.gameObj, false);
  m_roster.SetOpponentOutOfStage(evt.gameObj2);
}
