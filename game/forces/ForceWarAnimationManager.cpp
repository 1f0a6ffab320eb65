/*
 * Introduces both sides of a war fight. It waits hidden for the quick-show event, then fills
 * leaders, levels, fight points and force icons from GameDataSystem, where the opponent's values
 * must already be.
 */
#include "game/forces/ForceWarAnimationManager.h"

#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_forces.h"

REGISTER(ForceWarAnimationManager)

void ForceWarAnimationManager::Awake() {
  Listen(this, Event::ARTIFACT_FIGHT_QUICK_SHOW, &ForceWarAnimationManager::QuickFightShow);
  object().SetActive(false);
}

void ForceWarAnimationManager::QuickFightShow(GameEvent& evt) {
  // The event is shared, and without bFlag it is meant for another view.
  if (!evt.bFlag) return;  // an artifact's
  ShowLeaders(evt, "force_battle");
  m_labelAtkInfo->SetText(Info(GameDataSystem::team_level(), FightPoint::GetGVGTeamFightPoints()));
  m_labelDefInfo->SetText(
      Info(GameDataSystem::m_gvg_opponent_team_level, GameDataSystem::m_gvg_opponent_team_fight_point));
  m_SelfForceIcon->SetSprite("FORCE_ICON" + std::to_string(GameDataSystem::m_account_force->force_id));
  m_OtherForceIcon->SetSprite("FORCE_ICON" + std::to_string(GameDataSystem::m_gvg_opponent_team_force));
}
