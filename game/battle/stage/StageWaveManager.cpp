/*
 * Gives each wave set that is started a process of its own on this object, so several can run side
 * by side, and stops them all when the fight is won or lost.
 */
#include "game/battle/stage/StageWaveManager.h"

#include "game/app/GameEventManager.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/battle/stage/StageWaveProcess.h"

REGISTER(StageWaveManager)

void StageWaveManager::Awake() {
  instance = this;
  Listen(this, Event::GAME_WIN, &StageWaveManager::WaveEnd);
  Listen(this, Event::GAME_OVER, &StageWaveManager::WaveEnd);
}

void StageWaveManager::StartNewWaveProcess(const std::string& set_id) {
  const auto set = StageJsonManager::GetStageWaveSet(set_id);
  if (!set || !set->m_wave_content) return LogWarning("there is no stage wave set id : " + set_id);
  m_sets.push_back(object().AddComponent<StageWaveProcess>());
  // The process reads its set in Start without asking, so it is handed over right away.
  m_sets.back()->m_curr_stage_wave_set = set;
  m_process_triggered = true;
}

bool StageWaveManager::IsAllEnemyDead() const {
  // Without the first check, an empty list would count as all dead.
  return !m_sets.empty() && std::ranges::all_of(m_sets, [](const auto& set) { return set->IsWaveAllDone(); });
}

void StageWaveManager::WaveEnd() {
  for (const auto& set : m_sets) set->Stop();
}
