/*
 * Records where each fighter and the camera stand when the system starts, so that every later
 * reset returns to that first state.
 */
#include "game/battle/AttackEditorSystem.h"

REGISTER(AttackEditorSystem)

void AttackEditorSystem::SaveCharDefaultPos() {
  // A copy, so m_Enemy does not gain the player and the camera.
  auto objects = m_Enemy;
  objects.insert(objects.end(), {m_Player, m_main_camera});
  for (const auto& object : objects) m_places.push_back({object, object->localPosition(), object->localRotation()});
}

void AttackEditorSystem::OnClickResetPosition() {
  for (const auto& [object, position, rotation] : m_places) {
    if (!object) continue;  // dead by now
    object->SetLocalPosition(position);
    object->SetLocalRotation(rotation);
  }
}
