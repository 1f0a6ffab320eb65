// Finds what a fighter's mind remembers, and who belongs to his group.
#pragma once

#include "game/game.h"

class ArpgAI_CharacterFlags;

namespace ArpgAI_CharacterFlagsCenter {

Ref<ArpgAI_CharacterFlags> GetComponent(const Ref<SceneObject>& fighter);
void ResetGroupList();                                                   // when a stage begins
void AddToGroupList(int group, const Ref<ArpgAI_CharacterFlags>& mind);  // groups begin at 1
// All of a group know who attacks, but for the one who is attacked himself.
void AlarmGroup(int group, const Ref<SceneObject>& attacker, const Ref<ArpgAI_CharacterFlags>& attacked = nullptr);
void Alarm(const Ref<SceneObject>& fighter, const Ref<SceneObject>& attacker);

}  // namespace ArpgAI_CharacterFlagsCenter
