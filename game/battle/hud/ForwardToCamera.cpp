/*
 * Lays this object on the ground beneath its target each frame, and hides it once the target is
 * gone or dead.
 */
#include "game/battle/hud/ForwardToCamera.h"

#include "game/battle/GameEventDef_battle.h"

REGISTER(ForwardToCamera)

void ForwardToCamera::Awake() { Listen(this, Event::ENEMY_DEAD, &ForwardToCamera::OnEnemyDead); }

void ForwardToCamera::Show(const Ref<SceneObject>& target) {
  m_target = target;
  object().SetActive(static_cast<bool>(target));
  // Placed at once, so that it does not flash at its old place.
  if (target) Update();
}

void ForwardToCamera::Update() {
  if (!m_target) return object().SetActive(false);
  const Vec3& place = m_target->position();
  object().SetPosition({place.x, 0.02f, place.z});
}

void ForwardToCamera::OnEnemyDead(GameEvent& event) {
  if (event.gameObj && event.gameObj == m_target) Hide();
}
