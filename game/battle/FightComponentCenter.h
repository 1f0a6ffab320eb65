// Finds the battle body of a fighter.
#pragma once

#include "game/game.h"

class FightComponent;

namespace FightComponentCenter {

inline OrderedMap<Ref<SceneObject>, Ref<FightComponent>> m_dict;
inline bool m_bPowerSpellWorking = false;  // somebody's burst runs: this one's
inline Ref<SceneObject> m_PowerSpellWorkingTransform;

void RegisterComponent(const Ref<SceneObject>& target, const Ref<FightComponent>& com);
void ReleaseComponent(const Ref<SceneObject>& target);
Ref<FightComponent> GetComponent(const Ref<SceneObject>& target);
void Clear();

}  // namespace FightComponentCenter
