// Whom a fighter can attack, and with what.
#pragma once

#include "game/game.h"

class ArpgAI_CharacterFlags;

namespace ArpgAI_Targets {

bool CanBeAttacked(const Ref<SceneObject>& target);
bool CanAct(const ArpgAI_CharacterFlags& mind);  // he lives and is to be seen
// The skill that is chosen, else the next blow of his combo. Empty when he has none.
std::string GetNextSpellId(const ArpgAI_CharacterFlags& mind);

// Each answers none when there is nobody.
Ref<SceneObject> FindCurrentPlayer(const ArpgAI_CharacterFlags& mind);
Ref<SceneObject> FindNearestTarget(const ArpgAI_CharacterFlags& mind);
Ref<SceneObject> FindNearestTarget_Tutorial(const ArpgAI_CharacterFlags& mind);  // whom the lesson names, first of all
Ref<SceneObject> FindHpMinimalTarget(const ArpgAI_CharacterFlags& mind);
Ref<SceneObject> RandomSelectTarget(const ArpgAI_CharacterFlags& mind);
// The nearest one against whom he is strong, or who is of his own element.
Ref<SceneObject> FindElementTarget(const ArpgAI_CharacterFlags& mind, bool strong_against);

}  // namespace ArpgAI_Targets
