// Finds what throws a fighter about.
#pragma once

#include "game/battle/PhysicalAttack_Back.h"

namespace PhysicalAttackCenter {

inline Ref<PhysicalAttack_Back> GetComponent(const Ref<SceneObject>& fighter) {
  return fighter ? fighter->GetComponent<PhysicalAttack_Back>() : nullptr;
}

}  // namespace PhysicalAttackCenter
