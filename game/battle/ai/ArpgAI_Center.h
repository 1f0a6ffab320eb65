// The minds of a fight: gives each fighter his own, and knows whom the player leads.
#pragma once

#include "game/game.h"

class ArpgAI_CharacterFlags;

class ArpgAI_Center : public Component {
  COMPONENT(ArpgAI_Center, Component)
  static inline Ref<ArpgAI_Center> Instance;

  void BindArpgAIProcess(const Ref<SceneObject>& fighter, const std::string& road_map);
  void SetupCurrPlayer(const Ref<SceneObject>& player);  // goes on against the enemy of the hero before him

  bool m_auto_search = false;  // heroes look for enemies by themselves
  bool m_auto_spell = false;   // and cast

 private:
  void Awake() override { Instance = this; }

  Ref<ArpgAI_CharacterFlags> m_curr_char_flags;
};
