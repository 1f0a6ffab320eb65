/*
 * Each frame counts the living, visible enemies within a distance of 2 and gives the camera that
 * count and a view range taken from their offsets.
 */
#include "game/battle/hud/PlayerAttackingViewDummy.h"

#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/StageCameraSystem.h"

REGISTER(PlayerAttackingViewDummy)

void PlayerAttackingViewDummy::LateUpdate() {
  constexpr float kReach = 2;
  const auto& camera = StageCameraSystem::instance;
  if (!camera || !StageCharSystem::instance) return;
  int count = 0;
  float farthest = 0;
  for (const auto& enemy : StageCharSystem::instance->m_roster.m_EnemiesOnStage) {
    const auto fighter = FightComponentCenter::GetComponent(enemy);
    if (!fighter || fighter->IsDead() || !fighter->m_looks.IsVisible()) continue;
    const Vec3 way = enemy->position() - object().position();
    if (glm::length(way) > kReach) continue;
    ++count;
    farthest = std::max({farthest, way.x, way.z});
  }
  camera->m_AttackingEnemyCnt = count;
  // A largest offset of 1.5 gives a range of 3.1. With nobody near, the range is 4, twice the
  // reach.
  camera->m_AttackingViewRange = count > 0 ? 2 * farthest + 0.1f : 4;
}
