// Finds what a fighter's mind remembers, and who belongs to his group.
#pragma once

#include "game/game.h"

class ArpgAI_CharacterFlags;

namespace ArpgAI_CharacterFlagsCenter {

Ref<ArpgAI_CharacterFlags> GetComponent(const Ref<SceneObject>& fighter);
void Clear();           // when a stage lets its fighters go
void ResetGroupList();  // when a stage begins

}  // namespace ArpgAI_CharacterFlagsCenter
