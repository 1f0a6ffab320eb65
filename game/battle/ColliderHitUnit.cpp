/*
 * Passes touches on to m_main, whose m_trigger decides whether trigger or collision contacts
 * count; the other kind is dropped.
 */
#include "game/battle/ColliderHitUnit.h"

#include "engine/world/Collider.h"

REGISTER(ColliderHitUnit)

void ColliderHitUnit::OnTriggerEnter(Ref<Collider> other) {
  if (m_main && m_main->m_trigger) m_main->OnHitEvent(other);
}
void ColliderHitUnit::OnCollisionEnter(Ref<Collider> other) {
  if (m_main && !m_main->m_trigger) m_main->OnHitEvent(other);
}
