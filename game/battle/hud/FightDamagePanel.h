#pragma once

#include "game/app/GameEventManager.h"
#include "game/game.h"

class Enemy_UI;
class FightComponent;
class Player3DUI_Interface;
class Player_UI;

// Gives each fighter who comes onto the stage his display over the head.
class FightDamagePanel : public Component {
  COMPONENT(FightDamagePanel, Component)
  FIELD(Template<Player_UI>, m_Template_PlayerUI);
  FIELD(Template<Enemy_UI>, m_Template_EnemyUI);
  FIELD(Ref<SceneObject>, m_PanelNode);  // holds them

 private:
  void Awake() override;
  void OnDestroy() override;
  void OnPlayerInstantiate(GameEvent& evt);
  void OnEnemyInstantiate(GameEvent& evt);
  Ref<FightComponent> Bind(const Ref<Player3DUI_Interface>& display, const Ref<SceneObject>& fighter);
};
