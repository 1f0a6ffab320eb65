// Who dies, and who has won.
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/EnemyRemovement.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/PlayerDeadProcess.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_fights.h"

using FightComponentCenter::GetComponent;

namespace {

// The rest follows in the next frame: who called this may be walking through a list of fighters.
template <class Process>
void SetupDeadProcess(const StageCharSystem::Fighter& target, const Ref<FightComponent>& fcom) {
  // Marked dead before anything else, so that SetTargetDead turns away a second call for the same
  // fighter while the steps below run.
  fcom->SetDead();
  target->AddComponent<Process>();
  target->Send("DisableAura");
  GlobalCharGameEventMgr::DispatchMessage(target, "LockMove");
  GlobalCharGameEventMgr::DispatchMessage(target, "A_to_Die");
}

}  // namespace

// False also when another hero has taken over: then nothing is decided.
bool StageCharSystem::SetTargetDead(const Fighter& target) {
  const auto fcom = GetComponent(target);
  if (!fcom || fcom->IsPowerExplosionProcessing() || fcom->IsDead()) return false;
  if (GameGlobalMode::IsForceWarMode() && GameGlobalVariables::m_bGameResult) {
    fcom->GetCharData()->SetHp(1);  // he has won this duel and is wanted in the next
    return false;
  }
  bool nobody_takes_over = false;
  if (fcom->m_bEnemyTeam) {
    // Supporters and friends on the enemy side die like the others, but don't count as kills.
    if (!fcom->m_bIsSupporter && !fcom->m_bIsFriend) {
      GameDataSystem::own::m_fight_stage_total_killed_enemies += 1;
      GameDataSystem::AddFightStageDeadEnemy(fcom->GetCharData()->m_id);
    }
    SetupDeadProcess_Enemy(target, fcom);
  } else if (fcom->m_bPlayerTeam) {
    if (fcom->m_bIsPlayer) {
      GameDataSystem::own::m_fight_stage_total_killed_player += 1;
      // Outside the fights against the game's own fighters nobody is exchanged here; in a duel the
      // hero's death decides at once.
      if (!GameGlobalMode::IsPveMode()) {
        nobody_takes_over = StageDuels::IsDuel();
      } else if (target == m_roster.GetPlayer(0)) {
        // Only the hero in slot 0 can be replaced. If that works, the method leaves before the
        // dying is set up and before the result is checked, though the death has already been
        // counted.
        if (m_hero_change.PVE_CheckChangeTeamPlayer(target, fcom)) return false;
        nobody_takes_over = true;
      }
    }
    // A companion's death also comes here, with nobody_takes_over still false, so the fight goes
    // on while others of the team live.
    SetupDeadProcess_Player(target, fcom);
  }
  CheckGameResult(nobody_takes_over);
  return true;
}

void StageCharSystem::SetupDeadProcess_Enemy(const Fighter& target, const Ref<FightComponent>& fcom) {
  SetupDeadProcess<EnemyRemovement>(target, fcom);
}
void StageCharSystem::SetupDeadProcess_Player(const Fighter& target, const Ref<FightComponent>& fcom) {
  SetupDeadProcess<PlayerDeadProcess>(target, fcom);
}

// ---- Won or lost

void StageCharSystem::SetAllEnemyDead() {
  // Goes by index and reads the size each time, because a death may change the list and would make
  // iterators invalid.
  for (std::size_t i = 0; i < m_roster.m_EnemiesOnStage.size(); ++i) SetTargetDead(m_roster.m_EnemiesOnStage[i]);
}

void StageCharSystem::CheckGameResult(bool bNoMorePlayerCanChange) {
  const bool duel = StageDuels::IsDuel();
  // The flag alone is enough to lose, even with companions alive. In a duel the lists aren't asked
  // at all.
  const bool lost = bNoMorePlayerCanChange || (!duel && m_roster.IsAllPlayerDead());
  // Losing goes first, so both can't be true in one call. In a duel a call without the flag counts
  // as won: when the opponent falls, SetTargetDead passes false, lost is false and won is true. It
  // should therefore only be called after a death.
  const bool won = !lost && !GameGlobalMode::IsPveMode() && (duel || m_roster.IsAllEnemyDead());
  if (lost && !std::exchange(m_GameResult_PlayerGameOver, true)) SendMessage_GameOver();
  if (won && !std::exchange(m_GameResult_PlayerWin, true)) SendMessage_GameWin();
}

void StageCharSystem::SendMessage_GameOver() {
  // Winning and losing share this flag, so whichever is announced first stands and the other is
  // dropped until the result is reset.
  if (std::exchange(GameGlobalVariables::m_bGameResult, true)) return;
  GameGlobalVariables::m_bGameOver = true;
  if (GameGlobalMode::IsPveMode()) {
    LogWarning("The fight is lost");
    dispatchEvent(Event::GAME_OVER);
  } else {
    // If the last of both sides are dead, the ending carries 1 and not -1; bData is false here and
    // true for a win.
    dispatchEvent(Event::PVP_GAME_ENDING, {.iData = m_roster.IsAllEnemyDead() ? 1 : -1, .bData = false});
  }
}

// Against the game's own fighters the win is announced once the stage is cleared.
void StageCharSystem::SendMessage_GameWin() {
  if (std::exchange(GameGlobalVariables::m_bGameResult, true)) return;
  GameGlobalVariables::m_bGameOver = false;
  if (!GameGlobalMode::IsPveMode()) dispatchEvent(Event::PVP_GAME_ENDING, {.iData = 1, .bData = true});
}

// The next duel is undecided again.
void StageCharSystem::ForgetGameResult() {
  GameGlobalVariables::m_bGameResult = GameGlobalVariables::m_bGameOver = false;
  m_GameResult_PlayerGameOver = m_GameResult_PlayerWin = false;
}

// Some come into a block, or out of the last fight of a tower, without any health.
void StageCharSystem::CheckAllCharHP() {
  // The fallen are gathered first, since SetTargetDead can bring in another hero and so change the
  // list being walked.
  Fighters fallen;
  std::ranges::copy_if(m_roster.m_PlayersOnStage, std::back_inserter(fallen), [](const Fighter& player) {
    const auto fcom = GetComponent(player);
    return fcom && !fcom->IsVirtualEnemy() && !fcom->IsDead() && fcom->GetCharData()->HP() <= 0;
  });
  for (const Fighter& player : fallen) SetTargetDead(player);
}

// ---- What the dying announce

void StageCharSystem::OnEnemyDead(GameEvent& evt) {
  if (!evt.gameObj) return;
  // Walks over a copy, so a reaction to the death may change the list of NPCs.
  for (const Fighter& npc : Fighters(m_roster.m_NpcOnStage)) {
    if (const auto fcom = GetComponent(npc)) fcom->WhenSomeBodyDead(evt.gameObj);
  }
  // The fighter is moved to the dead only if its record could be removed, which keeps a repeated
  // report from listing it twice.
  if (m_roster.RemoveCharDataInstance(evt.gameObj)) {
    m_roster.m_EnemiesDead.push_back(evt.gameObj);
    std::erase(m_roster.m_EnemiesOnStage, evt.gameObj);
  }
  // OnUpdateFindNearestTarget doesn't search while a target is set, so a dead one must be let go.
  if (evt.gameObj == m_NearestEnemyOrTarget) ClearNearestTarget();
}

void StageCharSystem::OnPlayerDead(GameEvent& evt) {
  if (evt.gameObj && m_roster.RemoveCharDataInstance(evt.gameObj)) std::erase(m_roster.m_PlayersOnStage, evt.gameObj);
}

void StageCharSystem::OnTargetChanged(GameEvent& evt) {
  // The new enemy is handed on as it comes, also when it is null.
  if (const auto fcom = GetComponent(m_roster.GetPlayer(0))) fcom->Fight_SetCurrentEnemy(evt.gameObj);
}
