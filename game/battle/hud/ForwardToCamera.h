// The ring around the enemy whom the player has chosen.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/game.h"

class ForwardToCamera : public Component {
  COMPONENT(ForwardToCamera, Component)
  void Show(const Ref<SceneObject>& target);  // none hides it
  void Hide() { Show(nullptr); }

 private:
  void Awake() override;
  void Update() override;
  void OnEnemyDead(GameEvent& event);

  Ref<SceneObject> m_target;
};
