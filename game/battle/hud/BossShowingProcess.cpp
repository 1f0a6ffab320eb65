/*
 * Plays a short scene in three timed steps: the camera goes to the boss, he strikes, and the
 * camera returns to the player. At GAME_START ShowWhoWaits may send BOSS_SHOWING, which comes back
 * to OnBossShowing just as one sent by others would. That keeps the boss in m_boss and starts the
 * steps, which Update then moves along in real time.
 */
#include "game/battle/hud/BossShowingProcess.h"

#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/FightComponent.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/CharacterCamera.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(BossShowingProcess)

void BossShowingProcess::Start() {
  m_RTM_mgr.AddStep(0.01f, [this] { BossShowingStep1(); });
  m_RTM_mgr.AddStep(0.4f, [this] { BossShowingStep2(); });
  m_RTM_mgr.AddStep(2, [this] { BossShowingStep3(); });
  Listen(this, Event::BOSS_SHOWING, &BossShowingProcess::OnBossShowing);
  Listen(this, Event::GAME_START, &BossShowingProcess::ShowWhoWaits);
}

// Not to who has beaten him there, and not in lessons: their hints point at places in the picture.
void BossShowingProcess::ShowWhoWaits() {
  using namespace GameDataSystem;
  if (!GameGlobalMode::IsPveMode() || TeachingManager::IsTutorialRunning()) return;
  const auto log = GetAccountStageLog(m_current_chapter_id, m_current_stage_id, m_current_rank_id);
  // No log counts as not beaten yet, so the boss is shown.
  if (log && log->win_times > 0) return;
  const auto boss = StageCharSystem::instance->m_roster.GetBoss();
  if (boss) dispatchEvent(Event::BOSS_SHOWING, {.gameObj = boss});
}

// Not behind a talk.
void BossShowingProcess::Update() {
  if (!GameGlobalVariables::m_bGamePause) m_RTM_mgr.Update(Time::real_delta);
}

void BossShowingProcess::OnBossShowing(GameEvent& event) {
  if (!event.gameObj) return;
  m_boss = event.gameObj;
  // The steps were added once in Start. Reset makes a second showing begin with the first step,
  // even if the last one is still under way.
  m_RTM_mgr.Reset();
  m_RTM_mgr.StartRunning();
}

void BossShowingProcess::BossShowingStep1() {
  const auto camera = object().GetComponentInChildren<CharacterCamera>();
  if (camera && m_boss) camera->FocusBoss(m_boss);
}

void BossShowingProcess::BossShowingStep2() {
  if (!m_boss) return;
  // Carries the boss but no amount, as no blow has fallen.
  dispatchEvent(Event::BOSS_DAMAGE, {.gameObj = m_boss});
  if (const auto fighter = m_boss->GetComponent<FightComponent>()) fighter->A_Attack7();
}

void BossShowingProcess::BossShowingStep3() {
  // Does not ask for m_boss: the camera must be let go even if he is gone by now.
  if (const auto camera = object().GetComponentInChildren<CharacterCamera>()) camera->FocusPlayer();
}
