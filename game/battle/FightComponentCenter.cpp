/*
 * Keeps a table from object to battle body, filled by the Awake of a fighter or at the first
 * search for him. An entry stays until ReleaseComponent or Clear removes it.
 */
#include "game/battle/FightComponentCenter.h"

#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentParameters.h"

REGISTER(FightComponentParameters)

namespace FightComponentCenter {

void RegisterComponent(const Ref<SceneObject>& target, const Ref<FightComponent>& com) {
  // An entry that is already there is kept, not replaced.
  if (target) m_dict.emplace(target, com);
}

void ReleaseComponent(const Ref<SceneObject>& target) { m_dict.erase(target); }

Ref<FightComponent> GetComponent(const Ref<SceneObject>& target) {
  if (!target) return nullptr;
  if (const auto found = Lookup(m_dict, target)) return found;
  const auto component = target->GetComponent<FightComponent>();
  if (component) m_dict[target] = component;
  return component;
}

void Clear() {
  m_dict.clear();
  m_bPowerSpellWorking = false;
  m_PowerSpellWorkingTransform = nullptr;
}

}  // namespace FightComponentCenter
