#pragma once

#include "game/game.h"

namespace engine {
class UISprite;
}
class FightComponent;

// The health bar over a fighter's head: its first sprite fills up.
class Target_HP : public Component {
  COMPONENT(Target_HP, Component)

  void SetupHpBar(float hp, float max_hp);
  void CheckHp(const Ref<FightComponent>& fighter);

 private:
  void Awake() override;

  float m_hp = -1;  // last shown
  Ref<UISprite> m_hp_sprite;
};
