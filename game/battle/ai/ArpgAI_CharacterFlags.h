// What a fighter's mind remembers: his enemy, what he was told to do, and who hit him.
#pragma once

#include "game/game.h"

// What a command to attack or to cast says.
struct AI_MoveToSpell_Param {
  int index;  // of the spell
  Ref<SceneObject> targetTransform;
};

class ArpgAI_CharacterFlags : public Component {
  COMPONENT(ArpgAI_CharacterFlags, Component)

  Ref<SceneObject> m_current_enemy;
};
