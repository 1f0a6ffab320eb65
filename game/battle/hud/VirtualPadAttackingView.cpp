/*
 * Picks the closest living, visible enemy inside a box ahead of this object, or null when pad mode
 * is off or nobody qualifies.
 */
#include "game/battle/hud/VirtualPadAttackingView.h"

#include "game/app/GameGlobalVariables.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/StageCharSystem.h"

REGISTER(VirtualPadAttackingView)

Ref<SceneObject> VirtualPadAttackingView::PickupNearestEnemy() const {
  constexpr float kLength = 5, kHalfWidth = 1.5f;
  if (!GameGlobalVariables::m_bVirtualPadMode) return nullptr;
  Ref<SceneObject> nearest;
  float least = 0;
  for (const auto& enemy : StageCharSystem::instance->m_roster.m_EnemiesOnStage) {
    const auto fighter = FightComponentCenter::GetComponent(enemy);
    if (!fighter || fighter->IsDead() || !fighter->m_looks.IsVisible()) continue;
    // In the object's own space z is the way ahead and x the side: (1, 0, 3) lies in the box, (2,
    // 0, 3) does not.
    const Vec3 place = object().ToLocal(enemy->position());
    const float distance = glm::length(place);
    const bool in_view = place.z >= 0 && place.z <= kLength && std::abs(place.x) <= kHalfWidth;
    if (!in_view || (nearest && distance >= least)) continue;
    nearest = enemy;
    least = distance;
  }
  return nearest;
}
