// Keeps a piece of the UI over the head of somebody in the world.
#pragma once

#include "engine/world/Camera.h"
#include "game/game.h"

class TransformScreenPointCapture : public Component {
  COMPONENT(TransformScreenPointCapture, Component)

  void SetupFocusTarget(const Ref<SceneObject>& target);
  virtual void ReleaseFocusTarget();
  void UpdateScreenPoint();

 protected:
  void Update() override { UpdateScreenPoint(); }

  Ref<Camera> m_widget_camera;  // the UI's, above
  Ref<SceneObject> m_focus_target;
  Ref<SceneObject> m_head_dummy;
  bool m_focus_target_dead = false;
};
